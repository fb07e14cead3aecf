import { creator } from '@/core/kit/actions'
import { createDomainActionString } from '@/core/kit/actionStrings'
import { requestActions } from '@/core/kit/requests'
import type { CustomSection, DraftValues, FeedState, Section } from '@/features/workorders/draft/types'

/**
 * A change of the open draft. Its request shows it and puts it in the draft's queue; its outcome is that of its own
 * update. A failure is told by a toast with "Retry", so it may be dispatched and forgotten. A modal that holds typed
 * values sends it with `useChange`, and closes when it is done.
 */
export const changeActions = <P>(type: string) => requestActions<P, void>([type, `${type}_SUCCESS`, `${type}_FAILURE`])

/** The header and the state of the editor spell their domain with a capital, the sections without. */
export const editorType = (action: string) => createDomainActionString({ domain: 'WorkOrders', action })
export const sectionType = (action: string) => createDomainActionString({ domain: 'workOrders', action })

export const actionCreators = {
  /** One card at a time is in edit mode; without a section none is. */
  setEditingSection: creator<Section | void>(editorType('SET_EDITING_SECTION')),
  /** Takes away the card of an emptied list. Sends nothing, and leaves a list alone that has entries. */
  removeValue: creator<'time' | 'materials'>(editorType('REMOVE_VALUE')),
  /** Every way out of the work-order screens dispatches it. It stops what is loading; changes and uploads go on. */
  clearStore: creator(editorType('CLEAR_STORE')),
  /** From a modal that still holds a failed change, with the error that it got: the draft goes on without it. */
  takeBack: creator<{ error: unknown }>(editorType('TAKE_BACK')),
  /** Takes the id of a draft, and sends what the service doesn't have of it yet. */
  sendAgain: creator<string>(editorType('SEND_AGAIN')),

  // The flows' own.
  initializeValues: creator<FeedState>(editorType('INITIALIZE_VALUES')),
  removeSection: creator<CustomSection>(editorType('REMOVE_SECTION')),
  /** Changes nothing when another draft is open by now. `section` names the card of a custom field. */
  setValues: creator<{ workOrderId: string; values: DraftValues; section?: Section }>(editorType('SET_VALUE')),
}
