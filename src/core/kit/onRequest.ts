import { valueKey } from '@/core/kit/byValue'
import { call, type Flow, put, race, takeWhen } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { type ListActions, type ListRequest, takesOver } from '@/core/kit/pagedList'
import { type Asker, Interrupted, type Outcome, type RequestActions } from '@/core/kit/requests'
import { type Failed, isFailed } from '@/core/kit/result'
import { asOneWrite } from '@/core/kit/writes'

/**
 * How requests are answered. The step does the work: it returns what the success carries, and it fails by throwing or by
 * returning `{ error }`. The kit dispatches the success or the failure, and then tells whoever asked.
 */

type Answers<P, R> = Pick<RequestActions<P, R>, 'success' | 'failure'>

/** Runs a step, and gives how it ended in place of throwing. */
export function* attempt<R>(step: Flow<R | Failed>): Flow<Outcome<R>> {
  try {
    // As a task of its own: a step that tidies up in `finally` would otherwise let its caller go on after a logout.
    const result = (yield* call(() => step)) as R | Failed
    return isFailed(result) ? result : { value: result }
  } catch (error) {
    return { error }
  }
}

const announce = <P, R>(actions: Answers<P, R>, request: P, outcome: Outcome<R>): Flow =>
  put('error' in outcome ? actions.failure(outcome.error, request) : actions.success(outcome.value, request))

/** Runs a step and dispatches its success or failure: for a flow that does a request's work without sending it. */
export function* perform<P, R>(
  actions: Answers<P, R>,
  request: NoInfer<P>,
  step: Flow<NoInfer<R> | Failed>,
): Flow<Outcome<R>> {
  const outcome = yield* attempt<R>(step)
  yield* announce(actions, request, outcome)
  return outcome
}

/**
 * For what changes something: every request runs to its own end. `made` outlives a failed try, so that a chain goes on
 * from where it stopped: `made.id ??= (yield* call(api.contacts.add, fields)).data.id`.
 */
export const onRequest = <P, R, Made extends object = object>(
  actions: RequestActions<P, R>,
  step: (payload: P, made: Partial<Made>) => Flow<NoInfer<R> | Failed>,
): Flow =>
  onEvery(actions.request, ({ payload, meta }) =>
    answering(meta, asOneWrite(payload, perform(actions, payload, step(payload, meta?.made ?? {})))),
  )

/** For what only reads, or notes its writes itself. Nobody but the asker hears the outcome, unless the step tells. */
export const onOwnRequest = <P, R>(
  { request }: RequestActions<P, R>,
  step: (payload: P) => Flow<NoInfer<R> | Failed>,
): Flow => onEvery(request, ({ payload, meta }) => answering(meta, attempt<R>(step(payload))))

function* answering<R>(asker: Asker<R> | undefined, run: Flow<Outcome<R>>): Flow {
  let outcome: Outcome<R> = { error: new Interrupted() }
  try {
    outcome = yield* run
  } finally {
    asker?.answer(outcome)
  }
}

/**
 * For what only reads. When the same is asked again, the newer request takes over and answers both, so that an old reply
 * never overwrites a newer one. Requests for different things leave each other alone.
 */
export function onLoad<P, R>(actions: RequestActions<P, R>, step: (payload: P) => Flow<NoInfer<R> | Failed>): Flow {
  const waiting = new Map<string, readonly Asker<R>[]>()
  return onEvery(actions.request, function* ({ payload, meta: asker }) {
    const key = valueKey(payload)
    if (asker) waiting.set(key, [...(waiting.get(key) ?? []), asker])
    let outcome: Outcome<R> | undefined = { error: new Interrupted() }
    try {
      const first = yield* race({
        newer: takeWhen(actions.request, (action) => valueKey(action.payload) === key),
        outcome: attempt<R>(step(payload)),
      })
      outcome = first.outcome
      if (outcome) yield* announce(actions, payload, outcome)
    } finally {
      if (outcome) {
        const askers = waiting.get(key) ?? []
        waiting.delete(key)
        for (const { answer } of askers) answer(outcome)
      }
    }
  })
}

/**
 * For a paged list: the step gives the page as it came, and the slice files it under its own request. When the same page
 * or the first is asked again, that takes over: a stalled one must not fail, or bring old rows, after that has come.
 */
export const onPageRequest = <Q extends ListRequest, P>(
  actions: ListActions<Q, P>,
  step: (request: Q) => Flow<NoInfer<P> | Failed>,
): Flow =>
  onEvery(actions.request, function* ({ payload }) {
    const request = (payload ?? {}) as Q
    const { outcome } = yield* race({
      newer: takeWhen(actions.request, (action) => takesOver(action.payload ?? {}, request)),
      outcome: attempt<P>(step(request)),
    })
    if (outcome) yield* announce(actions, request, outcome)
  })

/** Sends a request from a flow, and waits for the outcome of this very request. */
export function* ask<P, R>(actions: RequestActions<P, R>, payload: NoInfer<P>): Flow<Outcome<R>> {
  let answer: Asker<R>['answer'] = () => {}
  const answered = new Promise<Outcome<R>>((resolve) => (answer = resolve))
  yield* put(actions.request(payload, { answer }))
  return (yield* call(() => answered)) as Outcome<R>
}
