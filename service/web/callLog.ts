/** The calls received so far, and answers that a journey prepared in place of the real ones. */
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify'
import { anything, filled, flag, object, optional, such, text, whole, type Value } from '../kit/schema'
import { bodyOf } from './body'

/**
 * Records the service's own calls and lets a prepared answer take the place of the real one. Each
 * request passes three hooks: onRequest makes its entry, preHandler adds the body and looks for a
 * prepared answer, and onSend waits and notes the status. They find the entry again through a weak
 * map keyed by the request. Delayed and held requests put a function into one shared set, through
 * which reset ends them.
 */
interface Entry {
  n: number
  call: string
  version: string | null
  body: unknown
  status: number | null
  at: number
}

const httpStatus = such<number>(
  'must be a status from 200 to 599',
  () => 200,
  (v) => Number.isInteger(v) && Number(v) >= 200 && Number(v) <= 599,
)

/**
 * Only the call is required. With drop or hold no answer is sent at all; otherwise raw wins over
 * body, and body over the default for the status. With nothing but delay or lose, the real call
 * still runs.
 */
export const preparedAnswer = object({
  call: filled,
  match: optional(anything),
  status: optional(httpStatus),
  body: optional(anything),
  delay: optional(whole),
  times: optional(whole),
  raw: optional(text),
  drop: optional(flag),
  hold: optional(flag),
  /** The call is carried out, and its answer is cut off on the way. */
  lose: optional(flag),
})
type Prepared = Value<typeof preparedAnswer>

/** Whether a body holds at least these fields with these values. */
function holds(body: unknown, wanted: unknown): boolean {
  if (typeof wanted !== 'object' || wanted === null) return body === wanted
  if (typeof body !== 'object' || body === null || Array.isArray(body) !== Array.isArray(wanted)) return false
  // Arrays must agree in length, while objects may have more fields: a wanted {a: 1} is met by {a:
  // 1, b: 2}, but a wanted [1] is not met by [1, 2].
  if (Array.isArray(wanted) && wanted.length !== (body as unknown[]).length) return false
  return Object.entries(wanted).every(([key, value]) => holds((body as Record<string, unknown>)[key], value))
}

/** The service's own addresses; the files of the browser app are no calls. */
export const isOwn = (path: string) =>
  /^\/(api|oauth2|sdk|files|auth|signup|help)(\/|$)|^\/(versions\.info|businessCards\.upload)$/.test(path)

/**
 * The query is left out: a POST to /api/deals.list?x=1 is deals.list, and other requests keep
 * their method, as in GET /versions.info. Prepared answers must name their call in this form.
 */
const nameOf = ({ method, url }: FastifyRequest) => {
  const path = url.split('?')[0] ?? ''
  return method === 'POST' && path.startsWith('/api/') ? path.slice('/api/'.length) : `${method} ${path}`
}

export function createCallLog() {
  let entries: Entry[] = []
  let prepared: { answer: Prepared; left: number }[] = []
  const running = new WeakMap<FastifyRequest, { entry: Entry; delay: number; isLost?: boolean }>()
  /** Requests that still wait, each with the way to cut it short. */
  const waiting = new Set<() => void>()

  const pause = (milliseconds: number) =>
    new Promise<void>((resolve) => {
      // Runs when the time is up or when reset calls it early. Both ways clear the timer and let
      // the request go on.
      const end = () => {
        clearTimeout(timer)
        waiting.delete(end)
        resolve()
      }
      const timer = setTimeout(end, milliseconds)
      waiting.add(end)
    })

  function take(call: string, body: unknown): Prepared | undefined {
    // The earliest prepared answer that fits wins, so one without a match hides later ones for the
    // same call until it is used up.
    const found = prepared.find(
      ({ answer }) => answer.call === call && (answer.match === undefined || holds(body, answer.match)),
    )
    if (!found) return undefined
    // The answer goes when its count reaches 0, so times 2 serves two calls. A count that starts
    // at 0 drops to -1 and never meets 0 again, so that answer stays until reset.
    found.left -= 1
    if (found.left === 0) prepared = prepared.filter((other) => other !== found)
    return found.answer
  }

  async function answer(request: FastifyRequest, reply: FastifyReply) {
    const run = running.get(request)
    if (!run) return
    // At onRequest the body had not been read yet; here it has been parsed.
    run.entry.body = bodyOf(request).value
    const wanted = take(run.entry.call, run.entry.body)
    if (!wanted) return
    const { status, body, raw, drop, hold, delay = 0 } = wanted
    if (drop || hold) {
      // Fastify must send nothing itself from here on. A held connection stays open until reset
      // cuts it, and since onSend does not run, the entry's status stays null.
      reply.hijack()
      const cut = () => request.raw.socket.destroy()
      if (hold) waiting.add(cut)
      else if (delay > 0) void pause(delay).then(cut)
      else cut()
      return
    }
    run.delay = delay
    run.isLost = wanted.lose
    // Returning without a reply lets the real handler run; the delay and the loss then take effect
    // in onSend.
    if (status === undefined && body === undefined && raw === undefined) return
    reply.code(status ?? 200)
    if (raw !== undefined) return reply.type('text/plain; charset=utf-8').send(raw)
    const refusal = { errors: [{ title: 'This did not work', status }] }
    // Only undefined counts as absent, so a prepared null is sent as null. Status 422 without a
    // body gives an error with that status, and a status below 400 an empty object.
    const content = body !== undefined ? body : (status ?? 200) >= 400 ? refusal : {}
    return reply.type('application/json; charset=utf-8').send(JSON.stringify(content))
  }

  return {
    watch(app: FastifyInstance) {
      app.addHook('onRequest', async (request) => {
        if (request.method === 'OPTIONS' || !isOwn(request.url.split('?')[0] ?? '')) return
        const entry: Entry = {
          n: (entries.at(-1)?.n ?? 0) + 1,
          call: nameOf(request),
          version: request.headers['x-api-version']?.toString() ?? null,
          body: null,
          status: null,
          at: Date.now(),
        }
        entries.push(entry)
        running.set(request, { entry, delay: 0 })
      })
      app.addHook('preHandler', answer)
      app.addHook('onSend', async (request, reply, payload) => {
        const run = running.get(request)
        // The wait comes after the handler, so the call has already been carried out when the
        // delay begins.
        if (run?.delay) await pause(run.delay)
        // Noted before a lost answer becomes a 200 with broken JSON, so the log keeps the real
        // status.
        if (run) run.entry.status = reply.statusCode
        if (!run?.isLost) return payload
        // Not by closing the connection: a browser would then send the call again by itself.
        reply.code(200)
        return '{"data":'
      })
    },
    since: (n: number) => entries.filter((entry) => entry.n > n),
    prepare(wanted: Prepared) {
      prepared.push({ answer: wanted, left: wanted.times ?? 1 })
    },
    reset() {
      entries = []
      prepared = []
      // Pauses remove themselves from the set, but the functions that cut held connections do not,
      // hence the clear afterwards.
      for (const end of waiting) end()
      waiting.clear()
    },
  }
}

export type CallLog = ReturnType<typeof createCallLog>
