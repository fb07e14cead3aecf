/*
 * Reads from the store whether a card's section is in edit mode, and hands back callbacks that
 * switch it.
 */
import { useDispatch, useSelector } from 'react-redux'
import { actionCreators } from '@/features/workorders/draft/actions'
import { sectionIsBeingEditedSelectorFactory } from '@/features/workorders/draft/selectors'
import type { Section } from '@/features/workorders/draft/types'

/** One card at a time is in edit mode. */
export function useEditMode(section: Section) {
  const dispatch = useDispatch()
  return {
    isEditing: useSelector(sectionIsBeingEditedSelectorFactory(section)),
    onEdit: () => void dispatch(actionCreators.setEditingSection(section)),
    // No section clears the mode, whichever card had it.
    onDone: () => void dispatch(actionCreators.setEditingSection()),
  }
}
