import type { Action } from 'redux'
import { actionCreators as connectionActions } from '@/core/connection/actions'

/**
 * The whole app without its screens, for tests: real store, real flows, real session and client. Only the phone and the
 * service are made up. Import this file before anything else of the app.
 */
const phone = {
  secrets: new Map<string, string>(),
  signIn: jest.fn<Promise<{ accessToken?: string; refreshToken?: string }>, []>(),
  errors: [] as unknown[],
}

jest.mock('@/platform/settings', () => ({
  settings: new Proxy({ version: '2.5.0', versionCode: 282 } as Record<string, unknown>, {
    get: (known, name: string) => known[name] ?? (name.endsWith('Origin') ? 'https://service' : name),
  }),
}))
jest.mock('@/platform/secureStore', () => ({
  readSecret: async (key: string) => phone.secrets.get(key) ?? null,
  writeSecret: async (key: string, value: string) => void phone.secrets.set(key, value),
  removeSecret: async (key: string) => void phone.secrets.delete(key),
}))
jest.mock('@/platform/transfer', () => ({ transfer: (address: string, sent: RequestInit) => fetch(address, sent) }))
jest.mock('@/platform/signIn', () => ({ authorize: () => phone.signIn() }))
jest.mock('@/platform/crashReports', () => ({
  reportError: (error: unknown) => phone.errors.push(error),
  setCrashReportUser: jest.fn(),
}))
jest.mock('@/platform/analytics', () => ({ analytics: { identify: jest.fn(), track: jest.fn() } }))
jest.mock('@/platform/updates', () => ({ syncUpdates: jest.fn() }))
jest.mock('@/platform/locale', () => ({ getDeviceLanguage: () => 'nl-BE' }))
jest.mock('@/platform/splash', () => ({ hideSplash: jest.fn() }))
jest.mock('@/platform/links', () => ({ openAddress: jest.fn() }))
jest.mock('@/platform/statusBar', () => ({ setStatusBar: jest.fn() }))
jest.mock('@/platform/device', () => ({ isAndroidLook: true }))

/** A token that the app can read: for this user, good for so many seconds. */
let made = 0
export function makeToken(userId: string, lifetime = 3600): string {
  const claims = { sub: `7:${userId}`, exp: Math.floor(Date.now() / 1000) + lifetime, jti: (made += 1) }
  return `e30.${btoa(JSON.stringify(claims)).replaceAll('=', '')}.sign`
}

export interface Answer {
  status?: number
  body?: unknown
}

/** Answers by the end of the address ("users.me"). A promise holds the answer back; a throw is a lost connection. */
type Answers = { [address: string]: Answer | ((request: { token: string; body: never }) => Answer | Promise<Answer>) }

export function startApp({ answers = {}, isConnected = true }: { answers?: Answers; isConnected?: boolean } = {}) {
  const asked: string[] = []
  const opened: unknown[] = []
  const service: Answers = {
    'versions.info': { body: { data: { minimal: '2.5.0' } } },
    access_token: () => ({ body: { access_token: makeToken('ann'), refresh_token: `refresh-${(made += 1)}` } }),
    'users.me': { body: { data: { id: 'ann', first_name: 'Ann', language: 'fr', permissions: ['dashboard'] } } },
    ...answers,
  }
  globalThis.fetch = (async (address: string, init: RequestInit = {}) => {
    const name = address.includes('/sdk/') ? 'flags' : address.slice(address.lastIndexOf('/') + 1)
    asked.push(name)
    const known = service[name] ?? { body: name === 'flags' ? { 'mobile.codepush-staging-build': {} } : { data: [] } }
    const token = new Headers(init.headers).get('Authorization')?.replace('Bearer ', '') ?? ''
    const answer =
      typeof known === 'function'
        ? await known({ token, body: JSON.parse((init.body as string) ?? '{}') as never })
        : known
    return Response.json(answer.body ?? {}, { status: answer.status ?? 200 })
  }) as typeof fetch

  // Every app starts in a process of its own.
  jest.resetModules()
  const load = <M extends object>(module: string) => jest.requireActual<M>(module)
  const { store, runRootFlow } = load<typeof import('@/core/root/store')>('@/core/root/store')
  const { navigationRef } = load<typeof import('@/core/navigation/navigationService')>(
    '@/core/navigation/navigationService',
  )
  navigationRef.current = {
    isReady: () => false,
    dispatch: ({ payload }: { payload: { name: string; params?: object } }) =>
      opened.push(payload.params ? [payload.name, payload.params] : payload.name),
  } as never
  const report = (value: boolean) => store.dispatch(connectionActions.handleConnectionChange(value))
  report(isConnected)
  runRootFlow()
  return {
    store,
    service,
    report,
    runRootFlow,
    session: load<typeof import('@/core/session/session')>('@/core/session/session'),
    dispatch: (action: Action) => store.dispatch(action),
    /** The calls that the service got. */
    asked,
    /** The screens that were opened. */
    opened,
  }
}

export { phone }

/** Lets everything run that waits for nothing but the service. */
export async function settle(): Promise<void> {
  let turns = 0
  await until(() => (turns += 1) > 20)
}

/** Waits until this holds. */
export async function until(holds: () => unknown): Promise<void> {
  for (let turn = 0; turn < 500; turn += 1) {
    if (holds()) return
    await new Promise((resolve) => setImmediate(resolve))
  }
  throw new Error('It never came')
}
