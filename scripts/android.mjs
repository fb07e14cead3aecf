// `npm run android`: builds the app for a phone or emulator and starts it there. Needs Android's tools.
import { existsSync } from 'node:fs'
import { homedir } from 'node:os'
import path from 'node:path'
import { install, run, stop } from './lib/tools.mjs'

const sdk =
  process.env.ANDROID_HOME ??
  process.env.ANDROID_SDK_ROOT ??
  [path.join(homedir(), 'Android/Sdk'), path.join(homedir(), 'Library/Android/sdk')].find(existsSync)
if (!sdk || !existsSync(sdk))
  stop("Building for a phone needs Android's tools: install Android Studio, or set ANDROID_HOME to its SDK.")

install()
run('expo', ['run:android', ...process.argv.slice(2)], { env: { ANDROID_HOME: sdk } })
