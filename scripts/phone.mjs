// `npm run android` and `npm run ios`: builds the app for a phone or emulator and starts it there.
import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { homedir } from 'node:os'
import path from 'node:path'
import { buildOnce, install, quietExpo, run, start, stop } from './lib/tools.mjs'

const [platform, ...options] = process.argv.slice(2)

/**
 * `home` puts the user's folder in front of a path, so `home('Android/Sdk')` is a folder of
 * whoever runs the script.
 */
const home = (...names) => path.join(homedir(), ...names)
const { LOCALAPPDATA = '', ProgramFiles = '' } = process.env

const SDK_PLACES = [home('Android/Sdk'), home('Library/Android/sdk'), path.join(LOCALAPPDATA, 'Android/Sdk')]

/** Android Studio brings a Java of its own along. */
const STUDIO_PLACES = [
  '/Applications/Android Studio.app/Contents',
  home('Applications/Android Studio.app/Contents'),
  path.join(ProgramFiles, 'Android/Android Studio'),
  ...['/opt', '/usr/local', homedir()].map((folder) => path.join(folder, 'android-studio')),
  '/snap/android-studio/current',
]
const JAVA_PLACES = STUDIO_PLACES.flatMap((studio) => [
  path.join(studio, 'jbr'),
  path.join(studio, 'jbr/Contents/Home'),
])
/**
 * Looks for the program inside `bin`, with and without `.exe`, so one test serves Windows as well
 * as the other systems.
 */
const holdsJava = (folder) => ['java', 'java.exe'].some((name) => existsSync(path.join(folder, 'bin', name)))

/**
 * A command that cannot be started does not throw here: `spawnSync` then gives a status of null,
 * which counts as no answer, just like an exit code other than 0.
 */
const answers = (command, ...args) => spawnSync(command, args, { stdio: 'ignore' }).status === 0

function findAndroidTools() {
  const { ANDROID_HOME, ANDROID_SDK_ROOT, JAVA_HOME } = process.env
  // The two variables go before the usual folders, and the first path that exists wins. A variable
  // that is unset or names a missing folder is passed over.
  const sdk = [ANDROID_HOME, ANDROID_SDK_ROOT, ...SDK_PLACES].filter(Boolean).find(existsSync)
  if (!sdk) stop("Building for Android needs Android's tools: install Android Studio, or set ANDROID_HOME to its SDK.")
  // A JAVA_HOME that is set is judged by its own folder, without a look at the `java` on the PATH.
  // If the Java at hand will do, none is handed on.
  if (JAVA_HOME ? holdsJava(JAVA_HOME) : answers('java', '-version')) return { ANDROID_HOME: sdk }
  const java = JAVA_PLACES.find(holdsJava)
  if (!java) stop('Building for Android needs Java 17: install Android Studio, or set JAVA_HOME to a Java of yours.')
  return { ANDROID_HOME: sdk, JAVA_HOME: java }
}

function findIosTools() {
  if (!answers('xcodebuild', '-version')) stop('Building for iOS needs a Mac with Xcode.')
  return {}
}

/**
 * Any platform but `ios` is treated as Android. This check comes first, so missing tools are
 * reported before the installation and the long build.
 */
const env = platform === 'ios' ? findIosTools() : findAndroidTools()
install()

// The settings and the configuration are written into the native project: it is made anew whenever they have changed.
const sources = ['app.config.ts', 'modules', 'package-lock.json', 'plugins', 'src/common/assets/fonts']
/**
 * When set, this path joins the watched sources below, so that another certificate also leads to a
 * new native project.
 */
const certificate = process.env.BREVANO_UPDATES_CERTIFICATE
const project = await buildOnce(
  platform,
  () => start('expo', ['prebuild', '--platform', platform, '--no-install'], quietExpo),
  [...sources, 'src/common/assets/images/logos', ...(certificate ? [certificate] : [])],
)
if (!project.ok) stop(project.output)
run('expo', [`run:${platform}`, ...options], { env })
