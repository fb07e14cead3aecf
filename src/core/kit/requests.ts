import { creator, type Payload } from '@/core/kit/actions'
import { type ActionName, createRequestActionStrings } from '@/core/kit/actionStrings'
import type { Failed } from '@/core/kit/result'

/** How a request ended. */
export type Outcome<R> = { readonly value: R } | Failed

/** Travels with a request, so that its outcome reaches whoever asked, and nobody else. */
export interface Asker<R> {
  readonly answer: (outcome: Outcome<R>) => void
  /** What former tries have made already. The step writes into it. */
  readonly made?: object
}

export type Asking<P, R> = Payload<P> & { meta?: Asker<R> }

/** A success or a failure, with the request that it answers. Without one it came along with something else. */
type Answer<R, P> = Payload<R> & { meta?: Exclude<P, void> }

type Creates<Args extends unknown[], A> = ((...args: Args) => A) & { readonly type: string }

export interface RequestActions<P, R> {
  readonly request: Creates<[payload: P, asker?: Asker<R>], Asking<P, R>>
  readonly success: Creates<[value: R, request?: P], Answer<R, P>>
  readonly failure: Creates<[error: unknown, request?: P], Answer<unknown, P>>
}

/** By domain and action, by what stands before "_REQUEST", or, where they follow no rule, the three types themselves. */
export type RequestName = ActionName | string | readonly [request: string, success: string, failure: string]

function typesOf(name: RequestName): readonly [string, string, string] {
  if (typeof name === 'string') return [`${name}_REQUEST`, `${name}_SUCCESS`, `${name}_FAILURE`]
  return 'domain' in name ? createRequestActionStrings(name) : name
}

export function creatorWithMeta<P, M>(type: string) {
  const create = creator<P>(type)
  const withMeta = (payload: P, meta?: M): Payload<P> & { meta?: Exclude<M, void> } =>
    meta === undefined ? create(payload) : { ...create(payload), meta: meta as Exclude<M, void> }
  return Object.assign(withMeta, { type })
}

/**
 * The creators of a request that takes P, of its success that carries R, and of its failure:
 *
 *   addContact: requestActions<SaveContact, { id: string }>({ domain: 'contacts', action: 'contact-add' })
 *
 * A flow answers it with `onRequest` or `onLoad`; a screen sends it with `useRequest` or `useLoad`, a flow with `ask`.
 */
export function requestActions<P = void, R = void>(name: RequestName): RequestActions<P, R> {
  const [request, success, failure] = typesOf(name)
  return {
    request: creatorWithMeta<P, Asker<R>>(request),
    success: creatorWithMeta<R, P>(success),
    failure: creatorWithMeta<unknown, P>(failure),
  }
}

/** The error of a request that was ended from outside: by a logout, or because the phone took the app's screen away. */
export class Interrupted extends Error {
  override name = 'Interrupted'
}
