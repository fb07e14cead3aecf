import { createApi } from '@/core/api/client'

/**
 * For tests of flows: the real client before a made-up service. Import this file before anything else of the app.
 *
 * A call is answered by its name ("events.list"), with what its function makes of the fields: a reply, a promise that
 * holds it back, `refuse()`, or a whole `Response`. Unknown calls get an empty list.
 */
jest.mock('@/core/api/api', () => jest.requireActual('@/core/kit/testService'))
jest.mock('@/platform/crashReports', () => ({ reportError: (error: unknown) => console.error(error) }))

type Answer = (fields: never) => object | Promise<object>

const newToken = async () => 'token'

export const service = {
  answers: {} as Record<string, Answer>,
  /** Every call waits for it, as for a sign-in when the session has ended. */
  getToken: newToken,
  /** The calls that it got, in order. */
  asked: [] as [call: string, fields: unknown][],
  /** Those that it didn't refuse, with its replies. */
  accepted: [] as [call: string, fields: never, reply: never][],
  reset() {
    service.answers = {}
    service.getToken = newToken
    service.asked = []
    service.accepted = []
  },
  /** The fields of all calls of one name. */
  fieldsOf: (call: string) => service.asked.flatMap(([name, fields]) => (name === call ? [fields] : [])),
}

beforeEach(() => service.reset())

export const refuse = (title = 'Refused'): never => {
  throw new Error(title)
}

export const api = createApi({
  origin: 'https://service.test',
  getAccessToken: () => service.getToken(),
  refreshSession: async () => 'token',
  fetch: (async (address: string, { body }: RequestInit) => {
    const name = address.slice(address.lastIndexOf('/') + 1)
    const fields = JSON.parse(body as string) as never
    service.asked.push([name, fields])
    try {
      const reply = (await service.answers[name]?.(fields)) ?? { data: [] }
      if (reply instanceof Response) return reply
      service.accepted.push([name, fields, reply as never])
      return Response.json(reply)
    } catch (error) {
      return Response.json({ errors: [{ title: (error as Error).message }] }, { status: 422 })
    }
  }) as typeof fetch,
})

/** An answer that waits until the test lets it go. */
export function heldBack(reply: object) {
  let release = () => {}
  const answer = new Promise<object>((resolve) => {
    release = () => resolve(reply)
  })
  return { answer: () => answer, release }
}

/** Lets everything run that waits for nothing but the service. */
export async function settle(): Promise<void> {
  for (let turn = 0; turn < 20; turn += 1) await new Promise((resolve) => setImmediate(resolve))
}
