import type { Action } from 'redux'
import type { Task } from 'redux-saga'
import * as raw from 'redux-saga/effects'

/**
 * Flows with types. The runner's own effects answer `any`; these are steps for `yield*` that know their results,
 * and listeners that live on when one of their runs fails.
 */

/** A generator whose steps the flow runner carries out; R is what it returns. */
export type Flow<R = void> = Generator<raw.Effect, R, unknown>

type Settled<R> = R extends Generator<infer _Step, infer T, infer _Next> ? T : Awaited<R>
type Results<T> = { -readonly [K in keyof T]: T[K] extends Flow<infer R> ? R : never }

export type Creator = { (...args: never[]): Action; readonly type: string }

function* step<R>(effect: raw.Effect): Flow<R> {
  return (yield effect) as R
}

/** The action types of one creator, or of several. */
export const typesOf = (of: Creator | readonly Creator[]) => ('type' in of ? [of] : of).map((creator) => creator.type)

export const call = <Args extends unknown[], R>(fn: (...args: Args) => R, ...args: NoInfer<Args>): Flow<Settled<R>> =>
  step(raw.call(fn, ...(args as Args)))

export const fork = <Args extends unknown[]>(fn: (...args: Args) => unknown, ...args: NoInfer<Args>): Flow<Task> =>
  step(raw.fork(fn, ...(args as Args)))

export const select = <S, Args extends unknown[], R>(read: (state: S, ...args: Args) => R, ...args: Args): Flow<R> =>
  step(raw.select(read, ...args))

export const put = (action: Action): Flow => step(raw.put(action))

export const take = <C extends Creator>(of: C | readonly C[]): Flow<ReturnType<C>> => step(raw.take(typesOf(of)))

/** Waits for the first action of these creators that passes the test. */
export const takeWhen = <C extends Creator>(of: C, test: (action: ReturnType<C>) => boolean): Flow<ReturnType<C>> =>
  step(raw.take((action: Action) => action.type === of.type && test(action as ReturnType<C>)))

export const delay = (ms: number): Flow<true> => step(raw.delay(ms))

/**
 * A step that yields in its `finally`, as for this question, must be run with `call(step)`. Behind a bare `yield*` the
 * language forgets the cancellation, and the caller goes on as if the step had returned.
 */
export const cancelled = (): Flow<boolean> => step(raw.cancelled())

export const all = <const T extends readonly Flow<unknown>[]>(flows: T): Flow<Results<T>> =>
  step(raw.all(flows as never))

export const race = <T extends Record<string, Flow<unknown>>>(flows: T): Flow<Partial<Results<T>>> =>
  step(raw.race(flows as never))
