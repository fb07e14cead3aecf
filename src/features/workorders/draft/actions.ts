import { creator } from '@/core/kit/actions'
import { createDomainActionString } from '@/core/kit/actionStrings'
import { type RequestActions, requestActions } from '@/core/kit/requests'
import type { Draft, DraftValues, FeedState, PartName, Section, Signed } from '@/features/workorders/draft/types'

/** With the values that the form or the picker showed, in which somebody else may have changed something since. */
export type Change<P> = P & { readonly from?: DraftValues }
export type ChangeActions<P> = RequestActions<Change<P>, void>

/**
 * A change of the open draft. Its request shows it and puts it in the draft's queue; its outcome is that of its own
 * update. A failure is told by a toast with "Retry", so it may be dispatched and forgotten. A modal that holds typed
 * values sends it with `useChange`, and closes when it is done.
 */
export const changeActions = <P extends object>(type: string): ChangeActions<P> =>
  requestActions([type, `${type}_SUCCESS`, `${type}_FAILURE`])

/** Typed values that somebody else has replaced, and what they had been typed over. */
export interface ChangeAgain {
  readonly id: string
  readonly from: DraftValues
  readonly values: DraftValues
}

/** The header and the state of the editor spell their domain with a capital, the sections without. */
export const editorType = (action: string) => createDomainActionString({ domain: 'WorkOrders', action })
export const sectionType = (action: string) => createDomainActionString({ domain: 'workOrders', action })

export const actionCreators = {
  /** One card at a time is in edit mode; without a section none is. */
  setEditingSection: creator<Section | void>(editorType('SET_EDITING_SECTION')),
  /** Every way out of the work-order screens dispatches it. It stops what is loading; changes and uploads go on. */
  clearStore: creator(editorType('CLEAR_STORE')),
  /** From a modal that still holds a failed change, with the error that it got: the draft goes on without it. */
  takeBack: creator<{ error: unknown }>(editorType('TAKE_BACK')),
  /** Takes the id of a draft, and sends what the service doesn't have of it yet. */
  sendAgain: creator<string>(editorType('SEND_AGAIN')),
  changeAgain: creator<ChangeAgain>(editorType('CHANGE_AGAIN')),
  /** Reads the open draft, and finds what it still lacks. Fails when that shows something new. */
  prepareSigning: requestActions(editorType('PREPARE_SIGNING')),

  // The flows' own.
  /** Makes a draft that has been read the open one. */
  initializeValues: creator<FeedState>(editorType('INITIALIZE_VALUES')),
  /** Shows other values. Sends nothing. */
  setValues: creator<{ id: string; values: DraftValues }>(editorType('SET_VALUE')),
  /** What the service holds now. */
  valuesRead: creator<{ id: string; values: DraftValues }>(editorType('VALUES_READ')),
  /** Gets the pictures that the editor shows and the device lacks. Their draft may no longer be the open one. */
  downloadImages: creator<{ id: string }>(sectionType('DOWNLOAD_IMAGES')),
  /** What the service may hold, by value: one for certain, or several while it hasn't answered. */
  setHeld: creator<{ id: string; mayHold: Draft['mayHold'] }>(editorType('SET_HELD')),
  setFailure: creator<{ id: string; names: readonly PartName[]; failure?: Draft['failures'][PartName] }>(
    editorType('SET_FAILURE'),
  ),
  sign: creator<{ id: string; signed: Signed }>(editorType('SIGN')),
  endDraft: creator<{ id: string; end: NonNullable<Draft['end']> }>(editorType('END_DRAFT')),
}
