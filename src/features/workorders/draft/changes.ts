import { api } from '@/core/api/api'
import type { WorkOrderChanges } from '@/core/api/fields'
import { errorLines } from '@/core/errors'
import { creator, type Payload } from '@/core/kit/actions'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { actionCreators as toasts, newToastTimestamp } from '@/core/toasts/actions'
import { actionCreators, editorType } from '@/features/workorders/draft/actions'
import { type Draft, getDraft, getOpenDraft } from '@/features/workorders/draft/drafts'
import { selectWorkOrdersFeedState } from '@/features/workorders/draft/selectors'
import { offerRetry } from '@/features/workorders/draft/toasts'
import type { CustomSection, DraftValues } from '@/features/workorders/draft/types'

/**
 * The one queue for the changes of a draft. The editor shows what the service has accepted, with the changes under way
 * on top. Each is sent when the one before has its answer, and is built on what the service has by then: so a whole
 * list never drops an entry that was added just before, and never brings along one that was refused.
 */

export interface Edit {
  /** The values that it changes, given the draft as it is. */
  apply(values: DraftValues): DraftValues
  /** What the service is told; nothing when the edit is the app's own matter. */
  fields(after: DraftValues, before: DraftValues): WorkOrderChanges | undefined
}

export interface Change extends Edit {
  /** What the user calls the changed thing, for the message about a refusal. */
  readonly label: string
  /** A later change of the same topic ends the offer to send this one again. By default the label. */
  readonly topic?: string
  /** It adds to a list, so another of its topic that was already under way doesn't take its place. */
  readonly adds?: boolean
  /** The card of the custom field that gets a value. */
  readonly section?: CustomSection
  /** Shown only when the service has accepted it. */
  readonly waitsForAnswer?: boolean
  /** For a change that has to look something up: gives the whole edit when its turn has come. */
  complete?(): Flow<Edit>
}

export const sendAgain = creator<{ workOrderId: string; change: Change }>(editorType('SEND_AGAIN'))

/** Changes the open draft. Ends when the service has accepted this change, and throws when it hasn't. */
export function* changeDraft(change: Change): Flow {
  const draft = yield* getOpenDraft()
  yield* withdrawOffers(draft, (refused) => haveOneTopic(refused, change))
  yield* send(draft, change)
}

export function* handleSendAgain({ payload }: Payload<{ workOrderId: string; change: Change }>): Flow {
  const draft = getDraft(payload.workOrderId)
  // The offer may have ended while its toast was sliding away.
  if (!draft.offers.has(payload.change)) return
  yield* withdrawOffers(draft, (refused) => refused === payload.change)
  try {
    yield* send(draft, payload.change)
  } catch {
    // The user has been told, and may try once more.
  }
}

const reasons = new WeakMap<Change, unknown>()

export function* handleWithdrawRetry({ payload: { error } }: Payload<{ error: unknown }>): Flow {
  const { workOrderId } = yield* select(selectWorkOrdersFeedState)
  if (workOrderId) yield* withdrawOffers(getDraft(workOrderId), (refused) => reasons.get(refused) === error)
}

function* send(draft: Draft, change: Change): Flow {
  if (!change.waitsForAnswer) yield* show(draft, change.apply(yield* select(selectWorkOrdersFeedState)))
  draft.underWay = [...draft.underWay, change]

  yield* draft.changes.run(function* () {
    // An earlier change of the same value may have been refused while this one waited.
    if (!change.adds) yield* withdrawOffers(draft, (refused) => haveOneTopic(refused, change))
    let edit: Edit = change
    try {
      edit = (change.complete && (yield* change.complete())) ?? change
      const after = { ...draft.saved, ...edit.apply(draft.saved) }
      const fields = edit.fields(after, draft.saved)
      if (fields) yield* call(api.workOrders.update, { id: draft.id, ...fields })
      draft.saved = after
    } catch (error) {
      draft.lastFailure = { error }
      draft.underWay = draft.underWay.filter((other) => other !== change)
      yield* showAfresh(draft, edit)
      yield* tellRefusal(draft, change, error)
      throw error
    }
    draft.underWay = draft.underWay.filter((other) => other !== change)
    if (change.waitsForAnswer || change.complete) yield* showAfresh(draft, edit, change.section)
  })
}

const show = (draft: Draft, values: DraftValues, section?: CustomSection) =>
  put(actionCreators.setValues({ workOrderId: draft.id, values, section }))

/** Shows the values that an edit touches as they are by now. The others stay: quantities may be waiting there. */
function showAfresh(draft: Draft, edit: Edit, section?: CustomSection): Flow {
  const now = draft.underWay
    .filter(({ waitsForAnswer }) => !waitsForAnswer)
    .reduce<DraftValues>((values, change) => ({ ...values, ...change.apply(values) }), draft.saved)
  const touched = Object.keys(edit.apply(now)) as (keyof DraftValues)[]
  return show(draft, Object.fromEntries(touched.map((key) => [key, now[key]])), section)
}

function* tellRefusal(draft: Draft, change: Change, error: unknown): Flow {
  const timestamp = newToastTimestamp()
  draft.offers.set(change, timestamp)
  reasons.set(change, error)
  yield* put(
    toasts.showToast({
      timestamp,
      title: `${change.label}: ${errorLines(error).join(' ')}`,
      ...offerRetry(sendAgain({ workOrderId: draft.id, change })),
    }),
  )
}

const haveOneTopic = (one: Change, other: Change) => (one.topic ?? one.label) === (other.topic ?? other.label)

function* withdrawOffers({ offers }: Draft, isMeant: (refused: Change) => boolean): Flow {
  for (const [refused, timestamp] of offers) {
    if (!isMeant(refused)) continue
    offers.delete(refused)
    yield* put(toasts.hideToast(timestamp))
  }
}
