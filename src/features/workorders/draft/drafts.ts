import { type Flow, select } from '@/core/kit/flow'
import { Lane } from '@/core/kit/lane'
import { selectCurrentWorkOrderId } from '@/features/workorders/draft/selectors'
import type { DraftValues } from '@/features/workorders/draft/types'

/** Something that didn't arrive, and is offered to be sent again. */
export interface Failure {
  readonly error: unknown
  /** The timestamp of the toast that makes the offer. */
  readonly toast: number
  /** A later change of this topic ends the offer. */
  readonly topic?: string
  /** The user has had the draft in view without it. Until then they take it to be on the work order. */
  isSeen: boolean
  /** Tells its own failure. */
  again(): Flow
}

/**
 * What goes on between the app and the service about one draft. It outlives the editor: changes and pictures still
 * arrive, and can be sent again, when the user has left or has opened another draft.
 */
export class Draft {
  /** What the service has accepted. */
  saved: DraftValues = {}
  /** What the changes without an answer do to the values that are shown, oldest first. */
  readonly underWay = new Set<{ apply(values: DraftValues): DraftValues }>()
  readonly failures = new Set<Failure>()
  /** The fields of updates whose answer was lost: the service may hold what the editor has taken back. */
  readonly fieldsInDoubt = new Set<string>()
  isFinalized = false
  /** A try to finalize of which nobody knows whether it was carried out. */
  unansweredFinalize?: { readonly signature?: string }
  readonly deletedPictures = new Set<string>()

  readonly changes = new Lane()
  /** Pictures take long, and hold up no other change. */
  readonly pictures = new Lane()

  constructor(readonly id: string) {}

  /** Waits until nothing is under way. */
  *finish(): Flow {
    while (this.changes.isBusy || this.pictures.isBusy) {
      yield* this.changes.finish()
      yield* this.pictures.finish()
    }
  }
}

const drafts = new Map<string, Draft>()

export function getDraft(id: string): Draft {
  const draft = drafts.get(id) ?? new Draft(id)
  drafts.set(id, draft)
  return draft
}

export const forgetDrafts = (): void => drafts.clear()

export function markFailuresSeen(): void {
  for (const { failures } of drafts.values()) for (const failure of failures) failure.isSeen = true
}

export function* getOpenDraft(): Flow<Draft> {
  const id = yield* select(selectCurrentWorkOrderId)
  if (id === undefined) throw new Error('No draft is open')
  return getDraft(id)
}
