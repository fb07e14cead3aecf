/** The service calls: POST /api/<group>.<method>, JSON in, JSON out. */
import type { FastifyInstance } from 'fastify'
import { groups } from '../groups/all'
import { Refusal } from '../kit/refusal'
import { read } from '../kit/schema'
import { kinds, type Kind } from '../records/kinds'
import type { State } from '../state'
import { lookUp } from '../store'
import { jsonOf } from './body'
import type { Addresses } from './files'
import type { Tokens } from './tokens'

/**
 * Finds a method by the name in the address and runs it with the checked input. The checks have a
 * fixed order: name, token, version, permission, input. The first that fails decides the answer,
 * so an unknown call gives 404 even without a token.
 */
const versions = ['2019-01-24', '2019-03-13', '2019-07-03', '2020-01-01', '2020-05-01']

export function apiRoutes(app: FastifyInstance, state: () => State, tokens: Tokens, addresses: Addresses) {
  app.post<{ Params: { call: string } }>('/api/:call', (request) => {
    const [, group = '', method = ''] = /^(\w+)\.(\w+)$/.exec(request.params.call) ?? []
    // Own keys only: a name such as constructor.name must not reach what objects inherit.
    const called = Object.hasOwn(groups, group) ? groups[group] : undefined
    const found = called && Object.hasOwn(called, method) ? called[method] : undefined
    if (!found) throw new Refusal(404, `There is no call ${request.params.call}`)
    tokens.check(request.headers.authorization)
    const version = request.headers['x-api-version']?.toString()
    if (version !== undefined && !versions.includes(version)) throw new Refusal(400, `There is no version ${version}`)
    // Taken once per request, so that the user, the store and the context belong to the same
    // state.
    const current = state()
    const { store } = current
    const me = store.users.need(current.userId)
    // A group needs an entry of the same name in kinds, because destructuring undefined throws.
    const { permission } = kinds[group as Kind]
    if (permission && !me.permissions.includes(permission))
      throw new Refusal(403, `You have no access to ${permission}`)
    // Tickets are kept elsewhere: time is spent on them, but no call tells more about them.
    const exists = (type: string, id: string) => type === 'ticket' || lookUp(store, type, id) !== undefined
    const input = read(found.schema, jsonOf(request), { exists })
    const origin = `${request.protocol}://${request.host}`
    const context = { state: current, store, me, address: addresses.maker(origin) }
    // A method that returns nothing is answered with an empty object, so the caller still gets
    // JSON.
    return found.run(input as never, context) ?? {}
  })
}
