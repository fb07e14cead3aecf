/*
 * Keeps the drafts in the store by id and replaces them without mutation. A draft comes into
 * being, or takes in newer values of the service, through `valuesRead`, which leaves the merging
 * to `takeIn`. The other actions go through `change` and reach only a draft that is there already.
 */
import { createReducer, on } from '@/core/kit/reducer'
import { actionCreators } from '@/features/workorders/draft/actions'
import type { Draft } from '@/features/workorders/draft/types'
import { takeIn } from '@/features/workorders/draft/values'

/** The drafts that this phone has worked on, by id. They outlive the editor: what isn't stored yet can still be sent. */
export type DraftsState = Readonly<Record<string, Draft>>

const change = (state: DraftsState, id: string, changes: (draft: Draft) => Partial<Draft>): DraftsState => {
  const draft = state[id]
  // An unknown id gives back the same state object, so a late `setFailure` or `endDraft` makes no
  // half-filled draft. The spread is shallow: a callback that returns `shown` or `mayHold` has to
  // carry over the old entries itself.
  return draft ? { ...state, [id]: { ...draft, ...changes(draft) } } : state
}

export const draftsReducer = createReducer<DraftsState>(
  {},
  on(actionCreators.valuesRead, (state, { id, values }) => ({ ...state, [id]: takeIn(state[id], values) })),
  on(actionCreators.setValues, (state, { id, values }) =>
    change(state, id, ({ shown }) => ({ shown: { ...shown, ...values } })),
  ),
  on(actionCreators.setHeld, (state, { id, mayHold }) =>
    change(state, id, (draft) => ({ mayHold: { ...draft.mayHold, ...mayHold } })),
  ),
  on(actionCreators.setFailure, (state, { id, names, failure }) =>
    change(state, id, ({ failures }) => ({
      failures: { ...failures, ...Object.fromEntries(names.map((name) => [name, failure])) },
    })),
  ),
  on(actionCreators.sign, (state, { id, signed }) => change(state, id, () => ({ signed }))),
  on(actionCreators.endDraft, (state, { id, end }) => change(state, id, () => ({ end }))),
)
