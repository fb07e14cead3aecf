// Chromium for the journeys: the one that is there, or Debian's package where it can be installed.
import { spawnSync } from 'node:child_process'
import { accessSync, constants, existsSync } from 'node:fs'
import path from 'node:path'
import { stop } from './tools.mjs'

// The shell without windows comes first: it needs half the time.
const NAMES = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']
const PLACES = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
]

/**
 * `accessSync` throws for a missing file as well as for one that may not be executed, so both give
 * false.
 */
function runnable(file) {
  try {
    accessSync(file, constants.X_OK)
    return true
  } catch {
    return false
  }
}

function find() {
  const folders = (process.env.PATH ?? '').split(path.delimiter)
  // The order decides: CHROMIUM goes first, then each name is tried in all folders of PATH before
  // the next name, so `chromium` in the last folder beats `google-chrome` in the first. `filter`
  // drops an unset CHROMIUM.
  return [process.env.CHROMIUM, ...NAMES.flatMap((name) => folders.map((folder) => path.join(folder, name))), ...PLACES]
    .filter(Boolean)
    .find(runnable)
}

export function findChromium() {
  const found = find()
  if (found) return found
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium …')
    const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' }
    spawnSync('apt-get', ['update'], { env, stdio: 'ignore' })
    spawnSync('apt-get', ['install', '-y', '--no-install-recommends', 'chromium-headless-shell'], {
      env,
      stdio: 'ignore',
    })
  }
  // The results of apt-get are not looked at: this second search tells whether a browser is there
  // now, and `stop` ends the process if not.
  return (
    find() ??
    stop('The journeys need Chromium or Chrome. Install one of them, or name it in the environment variable CHROMIUM.')
  )
}
