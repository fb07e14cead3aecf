/*
 * Holds the definitions by context and the linked records by record id, each with the failures of
 * their loading. A definitions request sets a loading mark that its success or failure takes away,
 * and the flow waits on that mark. What was loaded before stays in place during a new load and
 * after a failure, so screens can go on showing it.
 */
import { createReducer, on } from '@/core/kit/reducer'
import { endRuns } from '@/core/session/actions'
import { actionCreators as actions } from '@/extensions/customFields/actions'
import type { LinkedRecords } from '@/extensions/customFields/types'
import type { CustomFieldContext, CustomFieldDefinition } from '@/records/types/customFields'

/**
 * A context without an entry has not come yet, which differs from one that came with an empty
 * list.
 */
type ByContext<T> = Readonly<Partial<Record<CustomFieldContext, T>>>

export interface CustomFieldsState {
  readonly definitions: ByContext<readonly CustomFieldDefinition[]>
  readonly valuesByEntityId: Readonly<Record<string, LinkedRecords>>
  /** The contexts whose definitions are on their way. */
  readonly loadingContexts: readonly CustomFieldContext[]
  /** Why a context's definitions didn't come, until they are asked for again. */
  readonly errorsByContext: ByContext<unknown>
  /** The same for the records that a record's fields point to. */
  readonly errorsByEntityId: Readonly<Record<string, unknown>>
  /** The last failure of any kind. */
  readonly error: unknown
}

const initialState: CustomFieldsState = {
  definitions: {},
  valuesByEntityId: {},
  loadingContexts: [],
  errorsByContext: {},
  errorsByEntityId: {},
  error: null,
}

/**
 * Takes the mark of one context away and sets its error. Called without an error it writes
 * undefined, which wipes the earlier failure; other contexts keep theirs.
 */
const settled = (state: CustomFieldsState, context: CustomFieldContext, error?: unknown): CustomFieldsState => ({
  ...state,
  loadingContexts: state.loadingContexts.filter((other) => other !== context),
  errorsByContext: { ...state.errorsByContext, [context]: error },
})

export const customFieldsReducer = createReducer(
  initialState,
  on(actions.fetchCustomFieldDefinitionsRequest, (state, { context }) => {
    // Settling first keeps a context from being listed twice: a second request for contact leaves
    // ["contact"], not two of it. It also clears the error of the last attempt.
    const next = settled(state, context)
    return { ...next, loadingContexts: [...next.loadingContexts, context] }
  }),
  on(actions.fetchCustomFieldDefinitionsSuccess, (state, { context, customFieldDefinitions }) => ({
    ...settled(state, context),
    definitions: { ...state.definitions, [context]: customFieldDefinitions },
  })),
  on(actions.fetchCustomFieldDefinitionsFailure, (state, error, { meta }) => ({
    ...settled(state, meta.context, error),
    error,
  })),
  on(actions.fetchCustomFieldDetails, (state, { entityId }) => {
    // Leaves out this record's entry and copies the rest, so the failures of other records remain.
    const { [entityId]: _over, ...errorsByEntityId } = state.errorsByEntityId
    return { ...state, errorsByEntityId }
  }),
  on(actions.fetchCustomFieldDetailsSuccess, (state, values) => ({
    ...state,
    valuesByEntityId: { ...state.valuesByEntityId, ...values },
  })),
  on(actions.fetchCustomFieldDetailsFailure, (state, error, { meta }) => ({
    ...state,
    errorsByEntityId: { ...state.errorsByEntityId, [meta.entityId]: error },
    error,
  })),
  on(endRuns, (state) => ({ ...state, loadingContexts: [] })),
)
