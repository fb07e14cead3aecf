import { readFileSync } from 'node:fs'
import path from 'node:path'
import vm from 'node:vm'
import type { Yoga } from 'yoga-layout/load'
import { Clock } from './clock'
import type { SystemDialog } from './dialogs'
import { createExpo } from './expoModules'
import { createFabric } from './fabric'
import { Keyboard } from './keyboard'
import { lenient } from './modules'
import { createNativeModules } from './nativeModules'
import { Screen } from './screen'
import { Touch } from './touch'
import type { Box } from './views'

const MODELS = {
  android: { width: 360, height: 780, bars: { top: 24, bottom: 48 }, keyboardHeight: 300 },
  ios: { width: 393, height: 852, bars: { top: 59, bottom: 34 }, keyboardHeight: 336 },
}

export type Platform = keyof typeof MODELS

/** What outlives a restart of the app. */
export interface Installation {
  platform: Platform
  /** With the bundle, its pictures and its config: see `scripts/lib/phones.mjs`. */
  appFolder: string
  dataFolder: string
  serviceAddress: string
  values: Map<string, string>
  secrets: Map<string, string>
  /** Whatever has gone wrong, in words. */
  faults: Set<string>
}

/** What becomes of a request on its way. */
export interface Course {
  /** Until the answer is back. */
  ms?: number
  /** Which half of the exchange gets lost. */
  lost?: 'request' | 'answer'
  /** Something on the way answers in the service's place. */
  answer?: Response
}

/** Fewer than a phone draws: each is a render and a layout. */
const FRAME_MS = 50
const REPLY_MS = 40
/** Longer than the app takes two presses for a double one. */
const REST_MS = 700
/** What still moves by then never stops. */
const LONGEST_MOTION_MS = 3000

/** Takes away what Node has and Hermes is not known to have, and sets `Date` by the phone's clock. */
const PREPARE_ENGINE = `(now) => {
  delete Array.prototype.toSorted
  delete Object.groupBy
  delete Map.groupBy
  delete Intl.NumberFormat.prototype.formatToParts
  delete globalThis.WebAssembly
  for (const name of ['PluralRules', 'RelativeTimeFormat', 'ListFormat', 'DisplayNames', 'Segmenter', 'Locale'])
    delete Intl[name]

  Date.now = now
  Date = new Proxy(Date, { construct: (real, args, made) => Reflect.construct(real, args.length ? args : [now()], made) })
}`

const scripts = new Map<string, vm.Script>()

/** The one change to a bundle: Animated runs in JavaScript, or screens would never slide in. */
function loadBundle(filename: string) {
  if (!scripts.has(filename)) {
    const start = /function shouldUseNativeDriver\(\w+\) \{/
    const code = readFileSync(filename, 'utf8')
    if (!start.test(code)) throw new Error(`${filename} has no shouldUseNativeDriver to switch off`)
    scripts.set(filename, new vm.Script(code.replace(start, '$& return false;'), { filename }))
  }
  return scripts.get(filename)!
}

type Task = (...args: unknown[]) => void

/** One run of the app: its bundle in a JavaScript context of its own, with what a phone's native side would give it. */
export class Phone {
  readonly platform
  readonly model
  readonly faults
  readonly bundle
  readonly screen
  readonly fabric
  readonly clock = new Clock()
  readonly touch = new Touch(this)
  readonly keyboard = new Keyboard(this)
  readonly global = vm.createContext(vm.constants.DONT_CONTEXTIFY)
  /** What the system shows over the app. The last one is in front. */
  readonly dialogs: SystemDialog[] = []
  isOnline = true
  /** A journey's own, where the line is to make trouble. */
  line: (url: string, options?: RequestInit) => Course = () => ({})
  /** Told of each state of a phone call. */
  reportCall: (report: { state: string }) => void = () => {}
  private readonly appModules = new Map<string, () => { emit: Task }>()
  private openRequests = 0
  private lastChange = 0

  constructor(
    readonly installation: Installation,
    yoga: Yoga,
  ) {
    this.platform = installation.platform
    this.model = MODELS[this.platform]
    this.faults = installation.faults
    this.bundle = path.join(installation.appFolder, 'index.js')
    this.screen = new Screen(this, yoga)
    this.fabric = createFabric(this)
  }

  start() {
    const { global, clock } = this
    const setTimer = (task: Task, ms = 0, ...args: unknown[]) => clock.after(ms, () => this.enter(() => task(...args)))
    Object.assign(global, {
      RN$Bridgeless: true,
      RN$LegacyInterop_UIManager_getConstants: () => ({}),
      RN$LegacyInterop_UIManager_getConstantsForViewManager: () => undefined,
      RN$registerCallableModule: this.appModules.set.bind(this.appModules),
      // With this, React Native keeps the engine's own promises.
      HermesInternal: { hasPromise: () => true, enablePromiseRejectionTracker() {}, getRuntimeProperties: () => ({}) },
      TextEncoder,
      atob,
      btoa,
      setTimeout: setTimer,
      setInterval: (task: Task, ms = 0) => clock.every(ms, () => this.enter(task)),
      requestAnimationFrame: (task: Task) => setTimer(() => task(clock.now), FRAME_MS - (clock.now % FRAME_MS)),
      clearTimeout: clock.cancel,
      clearInterval: clock.cancel,
      cancelAnimationFrame: clock.cancel,
      nativePerformanceNow: () => clock.now,
      // The bundle makes its own console, over the hook. Level 3 is that of errors.
      console: undefined,
      nativeLoggingHook: (line: string, level: number) => level >= 3 && this.faults.add(`an error in the log: ${line}`),
      __nativeComponentRegistry__hasComponent: () => true,
      nativeFabricUIManager: lenient(this.fabric.uiManager),
      nativeModuleProxy: createNativeModules(this),
      expo: createExpo(this),
    })
    vm.runInContext(PREPARE_ENGINE, global)(clock.date)
    loadBundle(this.bundle).runInContext(global, { displayErrors: false })
    global.RN$AppRegistry.runApplication('main', { rootTag: this.screen.root.tag, initialProps: {}, fabric: true })
  }

  /** For every call into the app: what it throws would end it on a phone. */
  enter(task: () => unknown) {
    try {
      task()
    } catch (error) {
      // The app's errors are no instances of our `Error`.
      this.faults.add(`a thrown error: ${(error as Error | undefined)?.stack ?? String(error)}`)
    }
  }

  later = (task: () => unknown) => void this.clock.after(0, () => this.enter(task))

  emit(event: string, details?: unknown) {
    this.enter(() => this.appModules.get('RCTDeviceEventEmitter')?.().emit(event, details))
  }

  /** By the phone's clock, which stands still while the service is at work: it gets one request after the other. */
  async fetch(url: string, options?: RequestInit) {
    if (new URL(url).origin !== this.installation.serviceAddress) throw new Error(`${url} is not the journey's service`)
    if (!this.isOnline) throw new Error('Network request failed')
    const { ms = REPLY_MS, lost, answer } = this.line(url, options)
    async function exchange() {
      const reply = answer ?? (await fetch(url, options))
      return { reply, body: Buffer.from(await reply.arrayBuffer()) }
    }
    this.openRequests++
    try {
      const result = await this.clock.wait(REPLY_MS / 2, async () => (lost === 'request' ? undefined : exchange()))
      await this.clock.wait(ms - REPLY_MS / 2, async () => {})
      if (!result || lost) throw new Error('Network request failed')
      return result
    } finally {
      this.openRequests--
      this.noteChange()
    }
  }

  noteChange() {
    this.lastChange = this.clock.now
  }

  /** Lets time pass until no request is open and nothing has been drawn for a while. */
  async comeToRest() {
    const { clock } = this
    const end = clock.now + LONGEST_MOTION_MS
    this.noteChange()
    while ((this.openRequests > 0 || clock.now - this.lastChange < REST_MS) && clock.now < end)
      await clock.pass(FRAME_MS)
  }

  /** The part of the screen that the bars and the keyboard leave free. */
  freeArea(): Box {
    const { width, height, bars } = this.model
    const bottom = this.keyboard.isUp ? this.keyboard.top : height - bars.bottom
    return { x: 0, y: bars.top, width, height: bottom - bars.top }
  }
}
