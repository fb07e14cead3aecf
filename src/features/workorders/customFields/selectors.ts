import { createSelector } from 'reselect'
import { createListSelector } from '@/core/kit/listSelector'
import type { RootState } from '@/core/root/rootState'
import { selectLinkedRecord } from '@/extensions/customFields/linked'
import { selectDefinitions } from '@/extensions/customFields/selectors'
import { isReference } from '@/extensions/customFields/types'
import { answerTo, findUnanswered, sectionOfField } from '@/features/workorders/customFields/fields'
import { selectValues } from '@/features/workorders/draft/selectors'
import type { CustomSection } from '@/features/workorders/draft/types'

const none: readonly never[] = Object.freeze([])

/** None while they aren't loaded. Whoever must know the difference uses `useDefinitions`. */
export const selectWorkOrderDefinitions = (state: RootState) => selectDefinitions(state).work_orders ?? none

export const selectCustomFields = (state: RootState) => selectValues(state).custom_fields ?? none

/** Numbers that the service gives out can't be entered. */
export const selectEditableCustomFields = createSelector([selectWorkOrderDefinitions], (definitions) =>
  definitions.filter(({ type }) => type !== 'auto_increment'),
)

export const selectEmptyRequiredCustomFields = createListSelector(
  [selectWorkOrderDefinitions, selectCustomFields],
  findUnanswered,
)

const selectAnsweredDefinitions = createListSelector(
  [selectWorkOrderDefinitions, selectCustomFields],
  (definitions, entries) => entries.flatMap((entry) => definitions.filter(({ id }) => id === entry.id)),
)

/** The definitions of the fields on one card, in the order in which they got their values. */
export const customFieldsByGroupSelectorFactory = (section: CustomSection) =>
  createListSelector([selectAnsweredDefinitions], (definitions) =>
    definitions.filter((definition) => sectionOfField(definition) === section),
  )

/** A reference gives its record, and nothing while that isn't loaded. */
export const customFieldValueSelectorFactory = (id: string) => (state: RootState) => {
  const value = answerTo(selectCustomFields(state), id)
  return isReference(value) ? selectLinkedRecord(state, value) : value
}
