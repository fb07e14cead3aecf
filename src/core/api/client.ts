import { contract } from './contract'
import { ApiError, type ErrorBody } from './error'
import type { Api, Entry } from './method'

const DEFAULT_VERSION = '2020-01-01'
const TIME_OUT = 30_000

type Token = string | null

type AnyEntry = Entry<unknown, unknown, unknown, unknown>

interface Connection {
  /** Where the service is, without a slash at the end. */
  origin: string
  getAccessToken: () => Promise<Token>
  /** Another token for a call whose token was refused, or null. One refresh serves all calls that wait for it. */
  refreshSession: (refused: Token) => Promise<Token>
  fetch: typeof fetch
}

interface CallOptions {
  version?: string
  plugins?: { response?: readonly ((reply: never, group: string) => unknown)[] }
}

export function createApi({ origin, getAccessToken, refreshSession, fetch }: Connection): Api<typeof contract> {
  async function send(name: string, fields: object, version: string, token: Token): Promise<unknown> {
    const stop = new AbortController()
    const timer = setTimeout(() => stop.abort(), TIME_OUT)
    try {
      const response = await fetch(`${origin}/api/${name}`, {
        method: 'POST',
        headers: {
          'Content-Type': 'application/json',
          'X-Api-Version': version,
          ...(token && { Authorization: `Bearer ${token}` }),
        },
        body: JSON.stringify(fields),
        signal: stop.signal,
      })
      const text = await response.text()
      if (!response.ok) throw new ApiError(name, response.status, parseErrorBody(text))
      // A page that is no JSON comes from something in between, such as a hotel's sign-in page: no reply at all.
      return text ? JSON.parse(text) : undefined
    } catch (error) {
      throw error instanceof ApiError ? error : new ApiError(name)
    } finally {
      clearTimeout(timer)
    }
  }

  async function sendWithToken(name: string, fields: object, version: string): Promise<unknown> {
    const token = await getAccessToken()
    try {
      return await send(name, fields, version, token)
    } catch (error) {
      if (!(error instanceof ApiError) || error.status !== 401) throw error
      const renewed = await refreshSession(token)
      if (!renewed) throw error
      return send(name, fields, version, renewed)
    }
  }

  const method =
    (group: string, name: string, { isUnread = false }: AnyEntry) =>
    async (fields: object = {}, { version = DEFAULT_VERSION, plugins }: CallOptions = {}) => {
      const call = `${group}.${name}`
      const reply = await sendWithToken(call, fields, version)
      // Nothing where an answer is due: it was cut off on its way, which Android doesn't report.
      if (reply === undefined && !isUnread) throw new ApiError(call)
      return (plugins?.response ?? []).reduce<unknown>((result, plugin) => plugin(result as never, group), reply ?? {})
    }

  const groups = Object.entries(contract).map(([group, methods]) => [
    group,
    Object.fromEntries(Object.entries(methods).map(([name, entry]) => [name, method(group, name, entry)])),
  ])
  return Object.fromEntries(groups) as Api<typeof contract>
}

function parseErrorBody(text: string): ErrorBody | undefined {
  try {
    return JSON.parse(text) as ErrorBody
  } catch {
    return undefined
  }
}
