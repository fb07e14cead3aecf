/**
 * What a step gives back to the flow that called it: what it fetched under its own name, or the error.
 *
 *   const result = yield* handleFetchMilestonesFlow({ payload: { project_id } })
 *   if ('error' in result) …
 */
export type Result<T extends object> = T | Failed

export interface Failed {
  readonly error: unknown
}

export const isFailed = (result: unknown): result is Failed =>
  typeof result === 'object' && result !== null && 'error' in result

/** How steps are called: with an action, or with something of its shape. */
export interface Request<P> {
  readonly payload: P
}
