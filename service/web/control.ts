/** Calls by which journeys and measurements set the service up. Only from this machine, and only when asked for. */
import type { FastifyInstance, FastifyRequest } from 'fastify'
import { flagDefaults } from '../data/flags'
import { keepEvent } from '../groups/events'
import { Refusal } from '../kit/refusal'
import { flag, list, object, oneOf, optional, partial, read, such, type Schema } from '../kit/schema'
import { newId } from '../kit/written'
import { kinds, type Kind } from '../records/kinds'
import type { State } from '../state'
import { collectionOf } from '../store'
import { jsonOf } from './body'
import { preparedAnswer, type CallLog } from './callLog'
import { isLoopback } from './hosts'
import type { Tokens } from './tokens'

/**
 * Lets a caller on this machine read the call log, prepare answers, and change the user, flags,
 * versions, tokens and records while the service runs. The routes sit in a plugin of their own, so
 * its onRequest hook guards them and leaves the other routes alone. Input is checked by ask before
 * a route changes anything, and the state is fetched anew for each request.
 */
interface Parts {
  state: () => State
  reset: (data: 'sample' | 'empty') => void
  log: CallLog
  tokens: Tokens
}

/**
 * Exactly three numbers: 2.5.0 passes, while 2.5 and v2.5.0 do not.
 */
const version = such<string>(
  'must be a version such as 2.5.0',
  () => '0.0.0',
  (value) => /^\d+\.\d+\.\d+$/.test(String(value)),
)
const seconds = such<number>(
  'must be a number of seconds',
  () => 0,
  (value) => Number.isFinite(value) && Number(value) >= 0,
)
/**
 * Built from the defaults, so a flag added there can be set here too. Each is optional, so a
 * request names only what it changes.
 */
const flagValues = object(Object.fromEntries(Object.keys(flagDefaults).map((key) => [key, optional(flag)])))

/** A browser on this machine also runs other people's pages, even under a name of theirs that leads here. */
const isLocal = ({ socket, hostname, host, headers }: FastifyRequest) =>
  /^(::ffff:)?127\.|^::1$/.test(socket.remoteAddress ?? '') &&
  isLoopback(hostname) &&
  (headers.origin === undefined || headers.origin === `http://${host}`)

function kindOf({ kind }: { kind: string }): Kind {
  // Own keys only, so that a word such as toString is not taken for a kind.
  if (!Object.hasOwn(kinds, kind)) throw new Refusal(404, `There are no records of the kind ${kind}`)
  return kind as Kind
}

export function controlRoutes(app: FastifyInstance, { state, reset, log, tokens }: Parts) {
  const ask = <T>(schema: Schema<T>, value: unknown, fill = false) => read(schema, value, { status: 400, fill })

  void app.register(async (control) => {
    // Runs before the body is read. The sender's address and the host name must both be loopback,
    // and an origin, if there is one, must be that same host over http.
    control.addHook('onRequest', async (request) => {
      if (!isLocal(request)) throw new Refusal(403, 'Only from this machine')
    })

    control.post('/_control/reset', (request) => {
      reset(ask(object({ data: oneOf('sample', 'empty') }), jsonOf(request)).data)
      return {}
    })
    control.get('/_control/calls', (request) => {
      const { since = '0' } = ask(
        object({
          since: optional(
            such<string>(
              'must be a number',
              () => '0',
              (value) => /^\d+$/.test(String(value)),
            ),
          ),
        }),
        request.query,
      )
      // Query values arrive as text, hence the check for digits and the conversion. Entries are
      // numbered from 1, so the default 0 gives all that are logged.
      return { calls: log.since(Number(since)) }
    })
    control.post('/_control/answers', (request) => {
      log.prepare(ask(preparedAnswer, jsonOf(request)))
      return {}
    })
    control.patch('/_control/user', (request) => {
      const current = state()
      const changes = ask(object(partial(kinds.users.schema.fields)), jsonOf(request))
      const user = { ...current.store.users.need(current.userId), ...changes }
      // The old record goes first because the changes may hold a new id. The current user's id
      // must then follow, or the next call would look for a user who is gone.
      current.store.users.remove(current.userId)
      current.store.users.put(user)
      current.userId = user.id
      return user
    })
    // Changes the flags in place and answers with the whole set, not only with what was sent.
    control.patch('/_control/flags', (request) => Object.assign(state().flags, ask(flagValues, jsonOf(request))))
    control.patch('/_control/versions', (request) =>
      Object.assign(state().versions, ask(object({ minimal: optional(version) }), jsonOf(request))),
    )
    control.patch('/_control/tokens', (request) => {
      const { lifetime, revoke } = ask(object({ lifetime: optional(seconds), revoke: optional(flag) }), jsonOf(request))
      // Compared with undefined because 0 is a valid lifetime.
      if (lifetime !== undefined) state().tokenLifetime = lifetime
      if (revoke) tokens.revoke()
      return { lifetime: state().tokenLifetime }
    })

    control.get<{ Params: { kind: string } }>('/_control/records/:kind', (request) =>
      collectionOf(state().store, kindOf(request.params)).all(),
    )
    control.put<{ Params: { kind: string } }>('/_control/records/:kind', (request) => {
      const kind = kindOf(request.params)
      // The whole list is checked before the first record is stored, so one bad record leaves the
      // store as it was.
      const records = ask(list<{ id: string }>(kinds[kind].schema), jsonOf(request), true)
      const { store } = state()
      return records.map((record) => {
        // A record with an empty id takes its tag, if it has that field, and otherwise a new id.
        const id = record.id || ('tag' in record ? String(record.tag) : newId())
        const kept = collectionOf(store, kind).put({ ...record, id })
        // An event must be in the store before this step, which looks it up by its id; the answer
        // then holds what keepEvent returns.
        return kind === 'events' ? keepEvent(store.events.need(id), store) : kept
      })
    })
    control.delete<{ Params: { kind: string } }>('/_control/records/:kind', (request) => {
      collectionOf(state().store, kindOf(request.params)).clear()
      return {}
    })
  })
}
