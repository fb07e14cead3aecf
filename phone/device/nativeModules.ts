/*
 * Answers the app when it asks for a native module by name. Each part function builds plain
 * objects around one `Phone`, and `createNativeModules` merges them and hands them to `registry`,
 * which fills in whatever a part leaves out. Calls from the app end in the phone's clock, network,
 * fabric or stored values. Answers go back through `phone.emit`, `later` or a promise, so app code
 * runs inside `phone.enter` and on the phone's time.
 */
import { pathToFileURL } from 'node:url'
import { dialogModules } from './dialogs'
import { PICTURE } from './files'
import { constants, registry } from './modules'
import type { Phone } from './phone'

/** Stand-ins for the native modules of React Native, and of the libraries that use its module system. */

const ABSENT = new RegExp(
  `^(${[
    'NativePerformance|NativeIntersection|NativeMutation|UIManager|Timing',
    'ReactDevTools|DevLoadingView|LogBox|RedBox|JSCHeap|Sampling|PlatformLocalStorage|RNSentry',
    'ExponentConstants|ExponentKernel|NativeUnimodule|EXDev|EXReact|ExpoGo|ExpoModulesCore',
  ].join('|')})`,
)

/**
 * Read from the installed package, so that the native half reports the same version as the
 * JavaScript half bundled from it.
 */
const versionOf = (name: string) => (require(`${name}/package.json`) as { version: string }).version

/**
 * Both the answer to `getCurrentState` and the change event are made here, so the two agree in
 * shape. It reads the flag anew at each call.
 */
const connectionOf = ({ isOnline }: Phone) => ({
  type: isOnline ? 'wifi' : 'none',
  isConnected: isOnline,
  isInternetReachable: isOnline,
})

export function setOnline(phone: Phone, isOnline: boolean) {
  // The flag comes before the event, because `connectionOf` reads it from the phone. While it is
  // false, `phone.fetch` throws too.
  phone.isOnline = isOnline
  phone.emit('netInfo.networkStatusDidChange', connectionOf(phone))
}

function device(phone: Phone) {
  const { width, height, bars } = phone.model
  const [major, minor, patch] = versionOf('react-native').split('.').map(Number)
  // Serves as window and as screen. The scale of 3 matches the point scale factor that `Screen`
  // gives Yoga, so both round to the same pixels.
  const window = { width, height, scale: 3, fontScale: 1 }
  const links = { getInitialURL: async () => null, canOpenURL: async () => true }
  const system =
    phone.platform === 'android'
      ? { Version: 35, Release: '15', uiMode: 'normal' }
      : { systemName: 'iOS', osVersion: '18.0', interfaceIdiom: 'phone' }
  return {
    PlatformConstants: constants({ ...system, isTesting: false, reactNativeVersion: { major, minor, patch } }),
    DeviceInfo: constants({ Dimensions: { window, screen: window } }),
    // With a file's address, pictures are looked for beside the bundle.
    SourceCode: constants({ scriptURL: pathToFileURL(phone.bundle).href }),
    AppState: constants({ initialAppState: 'active' }),
    Appearance: { getColorScheme: () => 'light' },
    I18nManager: constants({ isRTL: false, localeIdentifier: 'en_US' }),
    StatusBarManager: constants({ HEIGHT: bars.top, DEFAULT_BACKGROUND_COLOR: 0 }),
    SettingsManager: constants({ settings: {} }),
    PermissionsAndroid: { requestPermission: async () => 'granted' },
    IntentAndroid: links,
    LinkingManager: links,
    RNCNetInfo: { getCurrentState: async () => connectionOf(phone) },
    RNCSafeAreaContext: constants({
      initialWindowMetrics: { insets: { ...bars, left: 0, right: 0 }, frame: { x: 0, y: 0, width, height } },
    }),
  }
}

const runtime = (phone: Phone) => ({
  // Without an answer a flag has its default.
  NativeReactNativeFeatureFlagsCxx: new Proxy({}, { has: () => true, get: () => () => undefined }),
  NativeDOMCxx: phone.fabric.dom,
  NativeMicrotasksCxx: { queueMicrotask: (task: () => void) => queueMicrotask(() => phone.enter(task)) },
  NativeIdleCallbacksCxx: {
    // Runs 1 ms later by the phone's clock, not Node's. What `clock.after` returns goes back to
    // the app as the handle for `cancelIdleCallback`.
    requestIdleCallback: (task: (deadline: object) => void) =>
      phone.clock.after(1, () => phone.enter(() => task({ timeRemaining: () => 10 }))),
    cancelIdleCallback: phone.clock.cancel,
  },
  ExceptionsManager: {
    // The others are in the log too.
    reportException: ({ isFatal, message }: { isFatal: boolean; message: string }) =>
      isFatal && phone.faults.add(`a thrown error: ${message}`),
  },
})

/**
 * What either platform's call is brought to before sending. The body is taken from `data.string`
 * alone; without it the request goes out with no body.
 */
interface Sent {
  method: string
  url: string
  headers: HeadersInit
  data?: { string?: string }
}

/** Behind `XMLHttpRequest`. A reply comes in one piece. */
function network(phone: Phone) {
  // Does not reject: a failed fetch becomes a completion with an error text. That is why both
  // callers may drop the promise with `void`. The id ties each event to its request.
  async function send(id: number, { method, url, headers, data }: Sent) {
    try {
      const { reply, body } = await phone.fetch(url, { method, headers, body: data?.string })
      // Status and headers must come first, then the body, then the completion that closes the
      // request. `Headers` is turned into a plain object for the app.
      phone.emit('didReceiveNetworkResponse', [id, reply.status, Object.fromEntries(reply.headers), url])
      phone.emit('didReceiveNetworkData', [id, String(body)])
      phone.emit('didCompleteNetworkResponse', [id, null])
    } catch (error) {
      // Offline, for example, `phone.fetch` throws before any reply, so this is the sole event:
      // the id with 'Error: Network request failed'.
      phone.emit('didCompleteNetworkResponse', [id, String(error)])
    }
  }
  // Counts iOS requests only, starting at 1; on Android the app brings its own id.
  let lastId = 0
  const ways = {
    android: (method: string, url: string, id: number, headers: HeadersInit, data: Sent['data']) =>
      void send(id, { method, url, headers, data }),
    ios(request: Sent, tellId: (id: number) => void) {
      // The app must know the id before an event bears it, so it is told before the request
      // starts.
      tellId(++lastId)
      void send(lastId, request)
    },
  }
  // The two platforms call `sendRequest` with different arguments: five separate ones on Android,
  // a request object and a callback on iOS.
  return { Networking: { sendRequest: ways[phone.platform] } }
}

/**
 * `values` belongs to the installation, not to this run, so a later `Phone` on the same
 * installation finds what was stored. `later` can be taken off the phone because it is an arrow
 * function bound to it.
 */
function storage({ later, installation: { values } }: Phone) {
  type Done = (error: null, result?: unknown) => void
  return {
    RNCAsyncStorage: {
      multiGet(keys: string[], done: Done) {
        // Read at the call, not when `done` runs. With only a = '1' stored, asking for a and b
        // gives [['a', '1'], ['b', null]].
        const pairs = keys.map((key) => [key, values.get(key) ?? null])
        later(() => done(null, pairs))
      },
      multiSet(pairs: [string, string][], done: Done) {
        // Written at once, though `done` comes later: a `multiGet` right after this call already
        // sees the new values. Of a key given twice, the last value stays.
        for (const [key, value] of pairs) values.set(key, value)
        later(() => done(null))
      },
      multiRemove(keys: string[], done: Done) {
        for (const key of keys) values.delete(key)
        later(() => done(null))
      },
    },
  }
}

const drawing = ({ later }: Phone) => ({
  RNSVGSvgViewModule: {
    // Whatever the view or the options, the answer is the same picture.
    toDataURL: (_tag: number, _options: unknown, done: (data: string) => void) =>
      later(() => done(PICTURE.toString('base64'))),
  },
})

/** Reanimated and Worklets start and then do nothing: no worklet runs, and a view has React's style at once. */
function motion({ global }: Phone) {
  // Has a function under every name. `String` is needed because a symbol can be asked for too, and
  // a pattern's `test` would throw on one.
  const answering = (methodOf: (name: string) => unknown) =>
    new Proxy({}, { get: (_, name) => (name === 'getStaticFeatureFlag' ? () => false : methodOf(String(name))) })
  // Keeps the value itself, without a copy.
  const serialise = (value: unknown) => ({ __serializableRef: true, value })
  // The globals appear only when the app calls `installTurboModule`. `Object.assign` returns an
  // object, so the answer is true.
  const installing = (globals: object) => ({ installTurboModule: () => Boolean(Object.assign(global, globals)) })
  return {
    RNGestureHandlerModule: { install: () => true },
    WorkletsModule: installing({
      __workletsModuleProxy: answering((name) => (/^(create|make)/.test(name) ? serialise : () => ({}))),
      _WORKLETS_VERSION_CPP: versionOf('react-native-worklets'),
      __RUNTIME_KIND: 1,
    }),
    ReanimatedModule: installing({
      __reanimatedModuleProxy: answering((name) => (name === 'getSettledUpdates' ? () => ({}) : () => {})),
      _REANIMATED_VERSION_CPP: versionOf('react-native-reanimated'),
    }),
  }
}

/** The global `nativeModuleProxy`. */
export function createNativeModules(phone: Phone) {
  const parts = [device, runtime, network, dialogModules, storage, drawing, motion]
  // Were two parts to share a module name, the later part in the list would win whole; members are
  // not merged.
  const written: Record<string, object> = Object.assign({}, ...parts.map((part) => part(phone)))
  // `registry` tests `ABSENT` first, so a module written above under such a name would stay
  // hidden. An unwritten name gets an empty object, whose methods `lenient` supplies.
  return registry(ABSENT, (name) => written[name] ?? {})
}
