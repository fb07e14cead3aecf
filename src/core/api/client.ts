import { noteWrite } from '@/core/kit/writes'
import type { transfer } from '@/platform/transfer'
import { contract } from './contract'
import { ApiError, type ErrorBody, isForbidden, isMissing } from './error'
import { type Api, isWrite, type Shape } from './method'
import { changesOf, createOvertaking } from './overtaking'
import { readReply } from './shape'

const DEFAULT_VERSION = '2020-01-01'

/** It can take minutes, and changes nothing that another screen shows or sends back: none waits for it. */
const PICTURE_UPLOAD = 'workOrders.attachImage'

interface Connection {
  /** Where the service is, without a slash at the end. */
  origin: string
  /** It may take until the user has signed in again. */
  getAccessToken: () => Promise<string>
  /** Another token for a call whose token was refused. One refresh serves all calls that wait for it. */
  refreshSession: (refused: string) => Promise<string>
  /** Ends a request that has stalled. */
  fetch: typeof transfer
}

interface CallOptions {
  version?: string
  plugins?: { response?: readonly ((reply: never, group: string) => unknown)[] }
}

export function createApi({ origin, getAccessToken, refreshSession, fetch }: Connection): Api<typeof contract> {
  async function send(name: string, fields: object, version: string, token: string): Promise<unknown> {
    try {
      const response = await fetch(`${origin}/api/${name}`, {
        method: 'POST',
        headers: {
          'Content-Type': 'application/json',
          'X-Api-Version': version,
          Authorization: `Bearer ${token}`,
        },
        body: JSON.stringify(fields),
      })
      const text = await response.text()
      // A refused token is none of the user's business: there may be nothing to sign in to.
      const body = response.status === 401 ? undefined : parseErrorBody(text)
      if (!response.ok) throw new ApiError(name, response.status, body)
      // A page that is no JSON comes from something in between, such as a hotel's sign-in page: no reply at all.
      return text ? JSON.parse(text) : undefined
    } catch (error) {
      throw error instanceof ApiError ? error : new ApiError(name)
    }
  }

  async function sendWithToken(name: string, fields: object, version: string): Promise<unknown> {
    // Without a token nothing is sent: the connection was lost already when it was to be renewed.
    const orLost = (token: Promise<string>) => token.catch(() => Promise.reject(new ApiError(name)))
    const token = await orLost(getAccessToken())
    try {
      return await send(name, fields, version, token)
    } catch (error) {
      if (!(error instanceof ApiError) || error.status !== 401) throw error
      return send(name, fields, version, await orLost(refreshSession(token)))
    }
  }

  const overtaking = createOvertaking()

  const method =
    (group: string, name: string, shape: Shape) =>
    (fields: object = {}, { version = DEFAULT_VERSION, plugins }: CallOptions = {}) => {
      const call = `${group}.${name}`
      async function ask() {
        try {
          return checked(call, await sendWithToken(call, fields, version), { isList: name === 'list', ...shape })
        } catch (error) {
          // An earlier try, whose answer was lost, has deleted it, or somebody else has.
          if (shape.isDeletion && isMissing(error)) return {}
          // Whoever may see none of the records has an empty list.
          if (name === 'list' && isForbidden(error)) return { data: [] }
          throw error
        }
      }
      const finish = (reply: object) =>
        (plugins?.response ?? []).reduce<unknown>((result, plugin) => plugin(result as never, group), reply)
      if (!isWrite(name)) return overtaking.read(group, ask, finish)
      const changes = changesOf(group, name, fields)
      const sent = ask()
      if (call !== PICTURE_UPLOAD) {
        const endWrite = noteWrite(fields)
        sent.then(() => endWrite(), endWrite)
      }
      return sent.finally(() => overtaking.outdateReads(changes)).then(finish)
    }

  const groups = Object.entries(contract).map(([group, methods]) => [
    group,
    Object.fromEntries(Object.entries(methods).map(([name, entry]) => [name, method(group, name, entry)])),
  ])
  return Object.fromEntries(groups) as Api<typeof contract>
}

/** A reply that makes no sense is as good as none: its failure has no status. */
function checked(call: string, reply: unknown, shape: Shape): object {
  try {
    return readReply(reply, shape)
  } catch {
    throw new ApiError(call)
  }
}

function parseErrorBody(text: string): ErrorBody | undefined {
  try {
    return JSON.parse(text) as ErrorBody
  } catch {
    return undefined
  }
}
