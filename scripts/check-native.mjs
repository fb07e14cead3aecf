// What the phones' native projects would hold, read from the config that makes them, for a desk and for a release.
import assert from 'node:assert/strict'
import { readdirSync } from 'node:fs'
import { quietExpo, read, start, stop } from './lib/tools.mjs'

async function introspect(settings) {
  const { ok, output } = await start('expo', ['config', '--type', 'introspect', '--json'], {
    ...quietExpo,
    ...settings,
  })
  if (!ok) stop(output)
  const config = JSON.parse(output.split('\n').find((line) => line.startsWith('{')))
  const { android, ios } = config._internal.modResults
  const { manifest } = android.manifest
  return { config, manifest, application: manifest.application[0], infoPlist: ios.infoPlist, updates: ios.expoPlist }
}

const [desk, release] = await Promise.all([
  introspect({ BREVANO_ORIGIN: '', BREVANO_UPDATES_URL: '' }),
  introspect({
    BREVANO_ORIGIN: 'https://app.example.com',
    BREVANO_UPDATES_URL: 'https://updates.example.com',
    // Any text will do: nothing is signed here.
    BREVANO_UPDATES_CERTIFICATE: './.npmrc',
  }),
])

// Android merges the manifests of all libraries into the app's. This tells when one of them brings a permission along.
const NEEDED = [
  'ACCESS_NETWORK_STATE', // to tell that the connection is gone
  'CAMERA',
  'INTERNET',
  'WRITE_EXTERNAL_STORAGE', // to save a PDF, up to Android 9
]
const own = desk.manifest['uses-permission'].map(({ $ }) => $)
const removed = own.filter((entry) => entry['tools:node'] === 'remove').map((entry) => entry['android:name'])
const ofLibraries = Object.keys(JSON.parse(read('package-lock.json')).packages)
  .filter(Boolean)
  .map((place) => read(`${place}/android/src/main/AndroidManifest.xml`))
  .flatMap((manifest) => [...manifest.matchAll(/<uses-permission[^>]*?android:name="([^"]+)"/g)])
  .map(([, name]) => name)
const asked = [...new Set([...own.map((entry) => entry['android:name']), ...ofLibraries])]
  .filter((name) => !removed.includes(name))
  .map((name) => name.replace('android.permission.', ''))
assert.deepEqual(asked.sort(), NEEDED, `Name each under NEEDED here, or block it in app.config.ts: ${asked.join(', ')}`)

// A changed size of texts or of the display must not start Android's screen anew.
const [activity] = desk.application.activity
const followed = activity.$['android:configChanges'].split('|')
for (const change of ['fontScale', 'density']) assert.ok(followed.includes(change), `Android restarts for ${change}`)

// A release talks to encrypted addresses only, and takes signed updates only.
const isPlainAllowed = ({ application }) => application.$['android:usesCleartextTraffic'] === 'true'
assert.deepEqual([desk, release].map(isPlainAllowed), [true, false], 'plain http')
const areUpdatesOn = ({ updates }) => updates.EXUpdatesEnabled && Boolean(updates.EXUpdatesCodeSigningCertificate)
assert.deepEqual([desk, release].map(areUpdatesOn), [false, true], 'updates')

// iOS speaks all languages of the app, also where it asks for something.
const languages = readdirSync('src/localisation/catalogues')
  .map((file) => file.replace('.ts', ''))
  // English in older words.
  .filter((language) => language !== 'kl')
const { CFBundleLocalizations: named, ...infoPlist } = desk.infoPlist
const reasons = Object.keys(infoPlist).filter((key) => key.endsWith('UsageDescription'))
assert.deepEqual([...named].sort(), languages.sort(), 'languages of iOS')
for (const [language, { ios }] of Object.entries(desk.config.locales))
  assert.deepEqual(Object.keys(ios).sort(), [...reasons].sort(), `what iOS says in "${language}"`)
