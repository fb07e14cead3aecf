import { createSelector } from 'reselect'
import type { RootState } from '@/core/root/rootState'
import { getEntityName } from '@/core/users/entityName'
import type { Content, DraftValues, PartName, Section, Signed } from '@/features/workorders/draft/types'
import { differences, sharedNames } from '@/features/workorders/draft/values'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'

const none: readonly never[] = Object.freeze([])
const nothing: DraftValues = Object.freeze({})

export const selectWorkOrdersFeedState = (state: RootState) => state.workOrders.feed
export const selectCurrentWorkOrderId = (state: RootState) => selectWorkOrdersFeedState(state).workOrderId

export const selectDrafts = (state: RootState) => state.workOrders.drafts
export const selectDraft = (state: RootState, id: string) => selectDrafts(state)[id]

/** The values of the open draft. */
export const selectValues = (state: RootState): DraftValues =>
  selectDraft(state, selectCurrentWorkOrderId(state) ?? '')?.shown ?? nothing

export const selectTitle = (state: RootState) => selectValues(state).title
export const selectDescription = (state: RootState) => selectValues(state).description
export const selectDistance = (state: RootState) => selectValues(state).distance?.value
export const selectWorkHours = (state: RootState) => selectValues(state).time ?? none

/** The pictures that are on the device already. */
export const selectImages = createSelector([(state: RootState) => selectValues(state).images ?? none], (pictures) =>
  pictures.flatMap(({ id, uri, isRemoved }) => (uri && !isRemoved ? [{ id, uri }] : [])),
)

export const selectEditingSection = (state: RootState) => selectWorkOrdersFeedState(state).editingSection
export const selectIsEditingSection = (state: RootState) => selectEditingSection(state) !== undefined
export const sectionIsBeingEditedSelectorFactory = (section: Section) => (state: RootState) =>
  selectEditingSection(state) === section

export const customerNameOf = (state: RootState, { customer }: DraftValues) =>
  getEntityName(customerByIdAndTypeSelectorFactory(customer)(state))

/** All that a draft tells its reader at this moment. */
export function selectContent(state: RootState, id: string): Content {
  const values = selectDraft(state, id)?.shown ?? nothing
  return { values, customerName: customerNameOf(state, values) }
}

export const isSameContent = (one: Content, other: Content, names?: readonly PartName[]): boolean =>
  (!one.customerName || one.customerName === other.customerName) &&
  differences(one.values, other.values, names).length === 0

/**
 * What a draft was last asked to be finalized with, and couldn't: its signature, if there is one. None when the draft
 * says something else by now, whoever has changed it.
 */
export function selectSigned(state: RootState, id: string, names?: readonly PartName[]) {
  const { signed, end } = selectDraft(state, id) ?? {}
  return signed && !end && isSameContent(signed, selectContent(state, id), names) ? signed : undefined
}

/** For the finalize screen that is about to open. Nobody signs twice for the same. */
export const selectToSign = (state: RootState, id: string): Signed =>
  selectSigned(state, id) ?? selectContent(state, id)

/** The finalize screen was opened for something that the draft no longer says. Its layout is chosen there. */
export function selectIsOutdated(state: RootState): boolean {
  const id = selectCurrentWorkOrderId(state) ?? ''
  return Boolean(selectDraft(state, id)?.signed) && !selectSigned(state, id, sharedNames)
}
