import { type Flow, select } from '@/core/kit/flow'
import { Lane } from '@/core/kit/lane'
import { selectCurrentWorkOrderId } from '@/features/workorders/draft/selectors'
import type { DraftValues } from '@/features/workorders/draft/types'
import { type Wish, withWishes } from '@/features/workorders/draft/wishes'

/** A picture that the user has added or removed. */
export interface Picture {
  /** What the editor knows it by. */
  readonly id: string
  /** Of one that was added. */
  readonly uri?: string
  isWanted: boolean
  onService: 'yes' | 'no' | 'perhaps'
  fileId?: string
  /** The files that the draft had before this picture: none of them can be it. */
  readonly olderFiles?: readonly string[]
  /** Why the last try to add or remove it failed. */
  error?: unknown
}

export const isSettled = ({ isWanted, onService }: Picture) => onService === (isWanted ? 'yes' : 'no')

/**
 * What the user wants a draft to be, and how much of that the service has. It outlives the editor: changes and pictures
 * still arrive, and can be sent again, when the user has left or has opened another draft.
 */
export class Draft {
  /** As the service had it when it was opened. */
  loaded: DraftValues = {}
  loadedFiles: readonly string[] = []
  /** The last wish for each value that the user has touched. */
  readonly wishes = new Map<string, Wish>()
  readonly pictures = new Set<Picture>()

  /** The timestamps of its toasts with "Retry". */
  readonly offers = new Map<'values' | 'pictures' | 'finalizing', number>()
  /** Undoes the change that failed last, for a form that still holds it. */
  lastFailure?: { readonly error: unknown; takeBack(): Flow }
  /** A try to finalize of which nobody knows whether it was carried out. */
  unansweredFinalize?: { readonly signature?: string }
  end?: 'finalized' | 'deleted'

  /** Updates, opening and finalizing take turns. */
  readonly turns = new Lane()
  /** Pictures take long, and hold up no other change and no other screen. */
  readonly pictureTurns = new Lane({ isAwaited: false })

  constructor(readonly id: string) {}

  /** What the editor shows. */
  get values(): DraftValues {
    return withWishes(this.loaded, this.wishes.values())
  }
}

const drafts = new Map<string, Draft>()

export function getDraft(id: string): Draft {
  const draft = drafts.get(id) ?? new Draft(id)
  drafts.set(id, draft)
  return draft
}

export const allDrafts = (): Draft[] => [...drafts.values()]

export const forgetDrafts = (): void => drafts.clear()

export function* getOpenDraft(): Flow<Draft> {
  const id = yield* select(selectCurrentWorkOrderId)
  if (id === undefined) throw new Error('No draft is open')
  return getDraft(id)
}
