import { type Flow, select } from '@/core/kit/flow'
import { Lane } from '@/core/kit/lane'
import type { Failed } from '@/core/kit/result'
import type { Change } from '@/features/workorders/draft/changes'
import { selectCurrentWorkOrderId } from '@/features/workorders/draft/selectors'
import type { DraftValues } from '@/features/workorders/draft/types'

/**
 * What goes on between the app and the service about one draft. It outlives the editor: changes and pictures still
 * arrive, and can be sent again, when the user has left or has opened another draft.
 */
export class Draft {
  /** What the service has accepted. */
  saved: DraftValues = {}
  /** The changes without an answer yet, oldest first. */
  underWay: readonly Change[] = []
  /** Refused changes, with the toasts that offer to send them again. */
  readonly offers = new Map<Change, number>()
  /** A new object for each failure, so that whoever waits can tell whether one happened meanwhile. */
  lastFailure?: Failed
  isFinalized = false
  /** A try to finalize of which nobody knows whether it was carried out. */
  unansweredFinalize?: { readonly signature?: string }
  readonly deletedPictures = new Set<string>()

  readonly changes = new Lane()
  /** Pictures take long, and hold up no other change. */
  readonly pictures = new Lane()

  constructor(readonly id: string) {}

  /** Waits until nothing is under way. Throws when something of it didn't arrive. */
  *settle(): Flow {
    const before = this.lastFailure
    while (this.changes.isBusy || this.pictures.isBusy) {
      yield* this.changes.finish()
      yield* this.pictures.finish()
    }
    if (this.lastFailure && this.lastFailure !== before) throw this.lastFailure.error
  }
}

const drafts = new Map<string, Draft>()

export function getDraft(id: string): Draft {
  const draft = drafts.get(id) ?? new Draft(id)
  drafts.set(id, draft)
  return draft
}

export const forgetDrafts = (): void => drafts.clear()

export function* getOpenDraft(): Flow<Draft> {
  const id = yield* select(selectCurrentWorkOrderId)
  if (id === undefined) throw new Error('No draft is open')
  return getDraft(id)
}
