// Android merges the manifests of all libraries into the app's. This tells when one of them brings a permission along.
import assert from 'node:assert/strict'
import { quietExpo, read, start, stop } from './lib/tools.mjs'

const NEEDED = [
  'ACCESS_NETWORK_STATE', // to tell that the connection is gone
  'CAMERA',
  'INTERNET',
  'WRITE_EXTERNAL_STORAGE', // to save a PDF, up to Android 9
]

const { ok, output } = await start('expo', ['config', '--type', 'introspect', '--json'], quietExpo)
if (!ok) stop(output)
const config = JSON.parse(output.split('\n').find((line) => line.startsWith('{')))
const own = config._internal.modResults.android.manifest.manifest['uses-permission'].map(({ $ }) => $)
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
