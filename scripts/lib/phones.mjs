// The phones' bundles, made in the two steps of a native build: first JavaScript, which the journeys run, then bytecode.
import { mkdirSync, writeFileSync } from 'node:fs'
import { buildOnce, quietExpo, root, SOURCES, start } from './tools.mjs'

/** A folder with the release bundle, its pictures, and the config that a native build would embed. */
async function bundle(platform, folder, entry) {
  const config = await start('expo', ['config', '--type', 'public', '--json'], quietExpo)
  if (!config.ok) return config
  mkdirSync(folder)
  writeFileSync(`${folder}/app.json`, config.stdout)
  const release = ['--platform', platform, '--dev', 'false', '--minify', 'false']
  const output = ['--bundle-output', `${folder}/index.js`, '--assets-dest', folder]
  return start('expo', ['export:embed', '--entry-file', entry, ...release, ...output], quietExpo)
}

export const bundleApp = (platform) =>
  buildOnce(`dist-${platform}`, () => bundle(platform, `dist-${platform}`, 'index.ts'))

const FAULTY_APP = 'phone/journeys/FaultyApp.tsx'

/** The small app on which the journeys' own checks are tried. */
export const bundleFaultyApp = () =>
  buildOnce('dist-faulty', () => bundle('android', 'dist-faulty', FAULTY_APP), [...SOURCES, FAULTY_APP])

const HERMES = { darwin: 'osx-bin/hermesc', linux: 'linux64-bin/hermesc', win32: 'win64-bin/hermesc.exe' }

/** Compiles the file that `bundleApp` has made. */
export function compileApp(platform) {
  const compiler = `${root}/node_modules/hermes-compiler/hermesc/${HERMES[process.platform]}`
  const file = `dist-${platform}/index`
  return start(compiler, ['-emit-binary', '-O', '-w', '-out', `${file}.hbc`, `${file}.js`])
}
