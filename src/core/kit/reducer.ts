import { Map as ImmutableMap, type MapOf } from 'immutable'
import type { Action, Reducer } from 'redux'
import { type Creator, typesOf } from '@/core/kit/flow'
import { endRuns, resetState } from '@/core/session/actions'

/**
 * Slices: a table of what each action changes. Most slices are immutable maps with typed fields; the older ones are
 * plain records. Both are written the same way:
 *
 *   export const warehousesReducer = createReducer(
 *     slice<WarehousesState>({ warehouses: [], ...idle }),
 *     on(actionCreators.fetchWarehousesRequest, (state) => patch(state, loading)),
 *     on(actionCreators.fetchWarehousesSuccess, (state, warehouses) => patch(state, { ...loaded, warehouses })),
 *     on(actionCreators.fetchWarehousesFailure, (state, error) => patch(state, failed(error))),
 *   )
 *
 * Each action has one case.
 */
export type Slice<S> = MapOf<{ [K in keyof S]: S[K] }>

/** The initial state of an immutable slice. Only the outside becomes a map; the values stay what they are. */
export const slice = <S extends object>(fields: S): Slice<S> =>
  ImmutableMap(fields as Record<string, unknown>) as unknown as Slice<S>

/** The slice with some fields replaced; the same slice when nothing differs. */
export const patch = <S extends { set(key: never, value: never): S }>(state: S, changes: Partial<FieldsOf<S>>): S =>
  Object.entries(changes).reduce((next, [key, value]) => next.set(key as never, value as never), state)

type FieldsOf<S> = S extends MapOf<infer Fields> ? Fields : never

interface Case<S> {
  types: readonly string[]
  change: (state: S, payload: never, action: never) => S
}

type PayloadOf<A> = A extends { payload: infer P } ? P : undefined

type Change<S, A> = (state: S, payload: PayloadOf<A>, action: A) => S

/** What one action, or each of several, changes. */
export function on<S, A extends Action>(
  of: { (...args: never[]): A; readonly type: string },
  change: Change<S, A>,
): Case<S>
export function on<S, C extends Creator>(of: readonly C[], change: Change<S, ReturnType<C>>): Case<S>
export function on<S>(of: Creator | readonly Creator[], change: Case<S>['change']): Case<S> {
  return { types: typesOf(of), change }
}

/** The same for actions of the older kind, which carry their fields beside the type. */
export const onType = <S, A = object>(
  types: string | readonly string[],
  change: (state: S, action: A) => S,
): Case<S> => ({
  types: [types].flat(),
  change: (state, _payload, action) => change(state, action),
})

const UNDER_WAY =
  /^is(Loading|Saving|Fetching|Sending|Deleting|Updating|Uploading|Downloading|Adding|Submitting|Logging$)/

const fieldsOf = (state: unknown): Record<string, unknown> | undefined => {
  if (ImmutableMap.isMap(state)) return state.toObject()
  return state?.constructor === Object ? (state as Record<string, unknown>) : undefined
}

/** The flags of what was under way as they were at the start, at every depth of the initial state. */
function withNothingUnderWay<S>(state: S, initialState: unknown): S {
  const fields = fieldsOf(state)
  if (!fields) return state
  return Object.entries(fieldsOf(initialState) ?? {}).reduce((next, [key, initial]) => {
    const value = UNDER_WAY.test(key) ? initial : withNothingUnderWay(fields[key], initial)
    if (value === fields[key]) return next
    return (ImmutableMap.isMap(next) ? next.set(key, value) : { ...next, [key]: value }) as S
  }, state)
}

/**
 * Answers the actions of its own table; anything else gives the state back unchanged. Two rules hold for all slices: what
 * ends the runs ends their flags (`isLoading…`, `isSaving…` and their like), and the next user finds the initial state.
 */
export function createReducer<S>(initialState: S, ...cases: readonly Case<NoInfer<S>>[]): Reducer<S, Action> {
  const table = new Map<string, Case<S>['change']>()
  for (const { types, change } of cases) {
    for (const type of types) {
      if (table.has(type)) throw new Error(`Two cases of one reducer answer "${type}"`)
      table.set(type, change)
    }
  }
  return (state = initialState, action) => {
    const change = table.get(action.type)
    if (!change && action.type === resetState.type) return initialState
    const next = change ? change(state, (action as { payload?: unknown }).payload as never, action as never) : state
    return action.type === endRuns.type ? withNothingUnderWay(next, initialState) : next
  }
}
