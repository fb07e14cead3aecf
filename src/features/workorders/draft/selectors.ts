import { createListSelector } from '@/core/kit/listSelector'
import type { RootState } from '@/core/root/rootState'
import { selectCustomFieldSections } from '@/features/workorders/customFields/selectors'
import { isCustomSection } from '@/features/workorders/draft/sections'
import type { Section } from '@/features/workorders/draft/types'

const none: readonly never[] = Object.freeze([])

export const selectWorkOrdersFeedState = (state: RootState) => state.workOrders.feed

export const selectCurrentWorkOrderId = (state: RootState) => selectWorkOrdersFeedState(state).workOrderId
export const selectTitle = (state: RootState) => selectWorkOrdersFeedState(state).title
export const selectDescription = (state: RootState) => selectWorkOrdersFeedState(state).description
export const selectDistance = (state: RootState) => selectWorkOrdersFeedState(state).distance?.value
export const selectWorkHours = (state: RootState) => selectWorkOrdersFeedState(state).time ?? none
export const selectImages = (state: RootState) => selectWorkOrdersFeedState(state).images ?? none

export const selectEditingSection = (state: RootState) => selectWorkOrdersFeedState(state).editingSection
export const selectIsEditingSection = (state: RootState) => selectEditingSection(state) !== undefined
export const sectionIsBeingEditedSelectorFactory = (section: Section) => (state: RootState) =>
  selectEditingSection(state) === section

/** The list that was emptied and still has its card, the hours first. */
export function selectTimeOrProductsIsEmpty(state: RootState): 'time' | 'materials' | false {
  const { time, materials } = selectWorkOrdersFeedState(state)
  return time?.length === 0 ? 'time' : materials?.length === 0 && 'materials'
}

const selectFeedSections = (state: RootState) => selectWorkOrdersFeedState(state).feedSections

/** The editor's cards, in their order. Those of custom fields whose definitions came after the draft stand last. */
export const selectSections = createListSelector(
  [selectFeedSections, selectCustomFieldSections],
  (listed, answered): readonly Section[] => [
    ...new Set([...listed.filter((section) => !isCustomSection(section) || answered.includes(section)), ...answered]),
  ],
)
