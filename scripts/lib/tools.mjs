// What the commands share. Plain Node: it must run before anything is installed.
import { spawn, spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, readFileSync, readdirSync, rmSync, statSync, writeFileSync } from 'node:fs'
import path from 'node:path'
import { fileURLToPath } from 'node:url'

export const root = path.resolve(path.dirname(fileURLToPath(import.meta.url)), '../..')
process.chdir(root)

export function stop(sentence) {
  console.error(sentence)
  process.exit(1)
}

const [major, minor] = process.versions.node.split('.').map(Number)
if (major < 20 || (major === 20 && minor < 19))
  stop(`Brevano needs Node 20.19 or newer; this is ${process.versions.node}.`)

export const read = (file) => (existsSync(file) ? readFileSync(file, 'utf8') : '')

/** Expo's commands ask nobody anything and look for nothing on the network. */
export const quietExpo = { CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' }

/** Runs one command of the project, its packages' commands included; ends this one when it fails. */
export function run(command, args = [], { env = {}, quiet = false } = {}) {
  const bin = path.join(root, 'node_modules', '.bin')
  const result = spawnSync(command, args, {
    stdio: quiet ? ['ignore', 'pipe', 'pipe'] : ['ignore', 'inherit', 'inherit'],
    env: { ...process.env, ...env, PATH: `${bin}${path.delimiter}${process.env.PATH}` },
    shell: process.platform === 'win32',
    encoding: 'utf8',
    maxBuffer: 1 << 28,
  })
  if (result.status === 0) return
  if (quiet) console.error(`${result.stdout}\n${result.stderr}`)
  stop(`"${[command, ...args].join(' ')}" failed.`)
}

/** The same in the background: gives what it printed when it ends. */
export function start(command, args = [], env = {}) {
  const bin = path.join(root, 'node_modules', '.bin')
  return new Promise((resolve) => {
    const child = spawn(command, args, {
      stdio: ['ignore', 'pipe', 'pipe'],
      env: { ...process.env, ...env, PATH: `${bin}${path.delimiter}${process.env.PATH}` },
      shell: process.platform === 'win32',
    })
    let [output, stdout] = ['', '']
    child.stdout.on('data', (text) => (stdout += text))
    for (const stream of [child.stdout, child.stderr]) stream.on('data', (text) => (output += text))
    child.on('close', (status) => resolve({ ok: status === 0, output, stdout }))
  })
}

const packagesOf = (lock) => JSON.parse(read(lock) || '{"packages":{}}').packages

/** Installs the packages of the lock file when what is there differs from it. */
export function install() {
  const installed = packagesOf('node_modules/.package-lock.json')
  const missing = Object.entries(packagesOf('package-lock.json')).some(
    ([place, { version, optional, devOptional }]) =>
      place && !optional && !devOptional && installed[place]?.version !== version,
  )
  if (!missing) return
  console.log('Installing the packages …')
  run('npm', ['ci', '--no-audit', '--no-fund'], { quiet: true })
}

/** Everything that the app is built from. */
export const SOURCES = [
  'app.config.ts',
  'babel.config.js',
  'index.ts',
  'metro.config.js',
  'package-lock.json',
  'public',
  'tsconfig.json',
  'src',
]

/** One text for the state of these files and folders, and of the app's settings. */
function sourceState(sources) {
  const sum = createHash('sha256')
  const add = (file) => {
    if (!existsSync(file)) return
    if (statSync(file).isDirectory()) for (const name of readdirSync(file).sort()) add(path.join(file, name))
    else if (!/\.test\.tsx?$/.test(file)) sum.update(file).update(readFileSync(file))
  }
  for (const source of sources) add(source)
  for (const [name, value] of Object.entries(process.env).sort())
    if (name.startsWith('BREVANO_') || name.startsWith('EXPO_PUBLIC_')) sum.update(`${name}=${value}`)
  return sum.digest('hex')
}

/** Fills a folder unless it stands already for these very sources. */
export async function buildOnce(folder, fill, sources = SOURCES) {
  const state = sourceState(sources)
  const mark = path.join(folder, '.built')
  if (read(mark) === state) return { ok: true, output: 'unchanged' }
  rmSync(folder, { recursive: true, force: true })
  const result = await fill()
  if (result.ok) writeFileSync(mark, state)
  return result
}

export const buildWeb = (folder = 'dist', env = {}) =>
  buildOnce(folder, () =>
    start('expo', ['export', '--platform', 'web', '--output-dir', folder], { ...quietExpo, ...env }),
  )

export const GALLERY = 'src/shell/Gallery'

/** The gallery as a browser app of its own. It shares nearly all its modules with the app, and so the bundler's cache. */
export const buildGallery = () => buildWeb('dist-gallery', { BREVANO_APP: GALLERY })
