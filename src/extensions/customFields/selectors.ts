import { createSelector } from 'reselect'
import type { ReferenceList } from '@/core/kit/referenceList'
import type { RootState } from '@/core/root/rootState'
import { actionCreators } from '@/extensions/customFields/actions'
import { type DisplayRow, isReference } from '@/extensions/customFields/types'
import type { CustomFieldRow } from '@/records/kit/customFields'
import type {
  CustomFieldContent,
  CustomFieldContext,
  CustomFieldDefinition,
  CustomFieldValue,
} from '@/records/types/customFields'

type Entries = readonly CustomFieldValue[] | null | undefined

const selectCustomFieldsState = (state: RootState) => state.customFields
export const selectDefinitions = (state: RootState) => selectCustomFieldsState(state).definitions

/** Whether the definitions of this context are on their way. */
export const selectIsLoading = (state: RootState, context: CustomFieldContext) =>
  selectCustomFieldsState(state).loadingContexts.includes(context)

export const selectDefinitionsError = (state: RootState, context: CustomFieldContext) =>
  selectCustomFieldsState(state).errorsByContext[context]

export const selectLinksError = (state: RootState, entityId: string) =>
  selectCustomFieldsState(state).errorsByEntityId[entityId]

const definitionsOf = (context: CustomFieldContext) => (state: RootState) => selectDefinitions(state)[context]

export const definitionListOf = (context: CustomFieldContext): ReferenceList => ({
  ask: () => actionCreators.fetchCustomFieldDefinitionsRequest({ context }),
  selectHasCome: (state) => selectDefinitions(state)[context] !== undefined,
  selectIsLoading: (state) => selectIsLoading(state, context),
  selectError: (state) => selectDefinitionsError(state, context),
})

/** Nothing while the definitions of the context haven't come. */
const definitionsMapByContextSelector = (context: CustomFieldContext) =>
  createSelector(
    [definitionsOf(context)],
    (definitions) => definitions && new Map(definitions.map((definition) => [definition.id, definition])),
  )

const valuesByEntityIdSelector = (id: string) => (state: RootState) =>
  selectCustomFieldsState(state).valuesByEntityId[id]

/** False, 0 and the empty text are values. */
export const isFilled = (value: CustomFieldContent | undefined): value is NonNullable<CustomFieldContent> =>
  value !== null && value !== undefined && !(Array.isArray(value) && value.length === 0)

interface Entity {
  customFields: Entries
  entityId: string
  context: CustomFieldContext
}

/** The rows of a detail screen: the filled fields whose definition is known, in the record's order. */
export const selectCustomFieldsFromEntity = ({ customFields, entityId, context }: Entity) =>
  createSelector(
    [definitionsMapByContextSelector(context), valuesByEntityIdSelector(entityId)],
    (definitions, linkedRecords): readonly DisplayRow[] =>
      (customFields ?? []).flatMap(({ definition: { id }, value }) => {
        const definition = definitions?.get(id)
        if (!definition || !isFilled(value)) return []
        // After an edit the field may point elsewhere, while the record that it pointed to before is still held.
        const linked = linkedRecords?.[id]
        return { ...definition, value: isReference(value) && linked?.id === value.id ? linked : value }
      }),
  )

/** A switch has no third position: one that is required starts as "no". */
const blankValue = ({ type, required }: CustomFieldDefinition) => (type === 'boolean' && required ? false : null)

/** The fields of a form, blank as those of a new record. Nothing while the definitions haven't come. */
export const selectBlankCustomFields = (context: CustomFieldContext) =>
  createSelector([definitionsOf(context)], (definitions): readonly CustomFieldRow[] | undefined =>
    definitions
      ?.filter((definition) => definition.context === context)
      .map((definition) => ({ ...definition, value: blankValue(definition) })),
  )
