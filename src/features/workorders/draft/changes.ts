import { api } from '@/core/api/api'
import { isRefusal } from '@/core/api/error'
import type { WorkOrderChanges } from '@/core/api/fields'
import { errorLines } from '@/core/errors'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { attempt } from '@/core/kit/onRequest'
import { actionCreators } from '@/features/workorders/draft/actions'
import { type Draft, getOpenDraft } from '@/features/workorders/draft/drafts'
import { tellFailure, withdrawOffers } from '@/features/workorders/draft/failures'
import { selectWorkOrdersFeedState } from '@/features/workorders/draft/selectors'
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
  /** Made on the finalize screen, which also shows it being taken back. */
  readonly isMadeLast?: boolean
  /** For a change that has to look something up: gives the whole edit when its turn has come. */
  complete?(): Flow<Edit>
}

const topicOf = ({ topic, label }: Change) => topic ?? label

/** Changes the open draft. Ends when the service has accepted this change, and throws when it hasn't. */
export function* changeDraft(change: Change): Flow {
  const draft = yield* getOpenDraft()
  yield* withdrawOffers(draft, ({ topic }) => topic === topicOf(change))
  yield* send(draft, change)
}

function* send(draft: Draft, change: Change): Flow {
  if (!change.waitsForAnswer) {
    yield* show(draft, change.apply(yield* select(selectWorkOrdersFeedState)))
    draft.underWay.add(change)
  }
  yield* draft.changes.run(function* () {
    // An earlier change of the same value may have been refused while this one waited.
    if (!change.adds) yield* withdrawOffers(draft, ({ topic }) => topic === topicOf(change))
    let edit: Edit = change
    try {
      edit = (change.complete && (yield* change.complete())) ?? change
      const after = { ...draft.saved, ...edit.apply(draft.saved) }
      const fields = edit.fields(after, draft.saved)
      if (fields) yield* update(draft, fields)
      draft.saved = after
    } catch (error) {
      draft.underWay.delete(change)
      yield* showAfresh(draft, edit)
      yield* tellFailure(draft, `${change.label}: ${errorLines(error).join(' ')}`, {
        error,
        topic: topicOf(change),
        isSeen: Boolean(change.isMadeLast),
        again: function* () {
          yield* attempt(send(draft, change))
        },
      })
      throw error
    }
    draft.underWay.delete(change)
    if (change.waitsForAnswer || change.complete) yield* showAfresh(draft, edit, change.section)
  })
}

/** For whoever has the turn in the draft's queue. */
export function* update({ id, fieldsInDoubt }: Draft, fields: WorkOrderChanges): Flow {
  try {
    yield* call(api.workOrders.update, { id, ...fields })
    for (const name of Object.keys(fields)) fieldsInDoubt.delete(name)
  } catch (error) {
    if (!isRefusal(error)) for (const name of Object.keys(fields)) fieldsInDoubt.add(name)
    throw error
  }
}

const show = (draft: Draft, values: DraftValues, section?: CustomSection) =>
  put(actionCreators.setValues({ workOrderId: draft.id, values, section }))

/** Shows the values that an edit touches as they are by now. The others stay: quantities may be waiting there. */
function showAfresh(draft: Draft, edit: Edit, section?: CustomSection): Flow {
  const now = [...draft.underWay].reduce<DraftValues>(
    (values, change) => ({ ...values, ...change.apply(values) }),
    draft.saved,
  )
  const touched = Object.keys(edit.apply(now)) as (keyof DraftValues)[]
  return show(draft, Object.fromEntries(touched.map((key) => [key, now[key]])), section)
}
