import { api } from '@/core/api/api'
import { ApiError, isRefusal } from '@/core/api/error'
import { errorLines, objection } from '@/core/errors'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { Lane } from '@/core/kit/lane'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { hasPermissionToModuleSelectorFactory } from '@/core/users/selectors'
import { actionCreators } from '@/features/workorders/draft/actions'
import { selectCurrentWorkOrderId, selectDraft } from '@/features/workorders/draft/selectors'
import {
  endDraft,
  handleShowToast,
  isOffered,
  offerToSendAgain,
  withdrawOffer,
} from '@/features/workorders/draft/toasts'
import type { Draft, DraftValues, PartName } from '@/features/workorders/draft/types'
import {
  differences,
  eachAlone,
  isOpen,
  labelOf,
  lacking,
  mayBeHeld,
  readValues,
  toUpdateFields,
  undo,
  unsaved,
} from '@/features/workorders/draft/values'
import { lookUps } from '@/features/workorders/lookUps'
import { translate } from '@/localisation/translate'
import { handleFetchWorkOrder } from '@/records/workOrders/flow'
import { isFinalized } from '@/records/workOrders/states'
import type { StoredWorkOrder } from '@/records/workOrders/types'

/**
 * The editor shows what the user wants, and the service is brought in line with that. Before anything is written the draft
 * is read: what somebody else has changed is shown, and stays until the user changes that. A value that didn't arrive
 * stays on show too, is told, and is sent again until it does or is changed.
 */

const lanes = new Map<string, Lane>()

/** Updates, opening and finalizing of one draft take turns. Pictures take long, and hold up no other change. */
export function turnsOf(id: string, kind: 'values' | 'pictures' | 'downloads' = 'values'): Lane {
  const key = `${kind} ${id}`
  const lane = lanes.get(key) ?? new Lane()
  lanes.set(key, lane)
  return lane
}

export const forgetTurns = (): void => lanes.clear()

/** What a form may still take back, by the error that it got. */
const failedChanges = new WeakMap<object, { id: string; values: DraftValues; former: Draft }>()

export function* getOpenId(): Flow<string> {
  const id = yield* select(selectCurrentWorkOrderId)
  if (id === undefined) throw new Error('No draft is open')
  return id
}

/** Also of one that has been forgotten since, as at a logout. */
function* getDraft(id: string): Flow<Draft> {
  return (yield* select(selectDraft, id)) ?? { shown: {}, mayHold: {}, failures: {} }
}

/** Changes the open draft. Ends when the service has accepted this change, and throws when it hasn't. */
export function* changeDraft(values: DraftValues, label = labelOf(values)): Flow {
  const id = yield* getOpenId()
  const former = yield* getDraft(id)
  yield* put(actionCreators.setValues({ id, values }))
  try {
    yield* deliver(id, Object.keys(values) as PartName[], label)
  } catch (error) {
    failedChanges.set(error as object, { id, values, former })
    throw error
  }
}

export function* takeBack(error: unknown): Flow {
  const change = failedChanges.get(error as object)
  if (!change) return
  const { id, values, former } = change
  yield* put(actionCreators.setValues({ id, values: undo(yield* getDraft(id), values, former) }))
  yield* tellFailures(id)
}

/** Gives the service what it lacks of these values. */
export const deliver = (id: string, names?: readonly PartName[], label?: string): Flow =>
  turnsOf(id).run(function* () {
    const before = yield* getDraft(id)
    // What is no draft any more gets no second try. But whoever changes it has to hear why that fails.
    const missing = before.end && !label ? [] : lacking(before, names)
    if (missing.length === 0) return
    try {
      yield* lookUp(id, missing)
      const { shown: wanted } = yield* getDraft(id)
      const { workOrder, isChanged } = yield* readDraft(id)
      if (isFinalized(workOrder)) yield* refuseFinal(id)
      if (isChanged) yield* tellChange(id)
      const draft = yield* getDraft(id)
      const left = lacking(draft, missing)
      // A value that the user has changed meanwhile may be open again: it has a turn of its own.
      yield* send(
        id,
        left.filter((name) => !isUnfinished(name, draft.shown)),
      )
      // Somebody else's word stands in its place, and the user has to see that first.
      const isLost = (name: PartName) => !left.includes(name) && !mayBeHeld(before, name, wanted)
      const lost = differences(wanted, draft.shown, missing).filter(isLost)
      if (lost.length > 0) throw replaced(wanted, draft.shown, lost)
      yield* put(actionCreators.setFailure({ id, names: missing }))
    } catch (error) {
      const { failures } = yield* getDraft(id)
      const labels = new Set([...missing.flatMap((name) => failures[name]?.labels ?? []), ...(label ? [label] : [])])
      yield* put(actionCreators.setFailure({ id, names: missing, failure: { labels: [...labels], error } }))
      yield* (yield* getDraft(id)).end ? handleShowToast(errorLines(error).join(' ')) : tellFailures(id)
      throw error
    }
    if (isOffered(id, 'values')) yield* tellFailures(id)
  })

/** Says what is there now: a form with the user's own words covers the editor. */
function replaced(wanted: DraftValues, shown: DraftValues, names: readonly PartName[]) {
  const { title, description, distance, custom_fields = [] } = shown
  const texts = { title, description, distance: distance && `${distance.value} ${distance.unit}` }
  const answers = custom_fields.filter(({ id, value }) =>
    wanted.custom_fields?.some((mine) => mine.id === id && mine.value !== value),
  )
  const theirs = [
    ...Object.entries(texts).flatMap(([name, text]) => (names.includes(name as PartName) ? [text] : [])),
    ...answers.map(({ value }) => (typeof value === 'number' ? String(value) : value)),
  ].flatMap((text) => (text && typeof text === 'string' ? [{ title: text }] : []))
  return { body: { errors: [...objection('work_orders.changed_elsewhere').body.errors, ...theirs] } }
}

export function* tellChange(id: string): Flow {
  if (id !== (yield* select(selectCurrentWorkOrderId))) return
  yield* put(actionCreators.changedElsewhere(id))
  yield* handleShowToast(translate('work_orders.changed_elsewhere'))
}

/** Finds what is still open. For whoever has the turn. */
export function* lookUp(id: string, names = Object.keys(lookUps) as readonly PartName[]): Flow {
  for (const name of names) {
    for (;;) {
      const { shown, mayHold } = yield* getDraft(id)
      const known = lookUps[name]
      if (!known || !isOpen(name, shown)) break
      const found = yield* known.find(shown)
      // The user has chosen something else meanwhile.
      if ((yield* getDraft(id)).shown[known.follows] !== shown[known.follows]) continue
      if (!('whyNot' in found)) {
        yield* put(actionCreators.fillIn({ id, values: found }))
        break
      }
      // What the service has stays, and the user is told.
      yield* put(actionCreators.setValues({ id, values: { [name]: mayHold[name]?.[0] } }))
      yield* put(actionCreators.changedElsewhere(id))
      yield* handleShowToast(translate(found.whyNot))
    }
  }
}

const isUnfinished = (name: PartName, shown: DraftValues) =>
  isOpen(name, shown) ||
  (Object.keys(lookUps) as PartName[]).some((open) => lookUps[open]?.follows === name && isOpen(open, shown))

/** For whoever has the turn. */
export function* send(id: string, names: readonly PartName[]): Flow {
  if (names.length === 0) return
  const { shown, mayHold: before } = yield* getDraft(id)
  const sent = eachAlone(shown, names) as Record<PartName, readonly never[]>
  const both = names.map((name) => [name, [...(before[name] ?? [undefined]), ...sent[name]]])
  yield* put(actionCreators.setHeld({ id, mayHold: Object.fromEntries(both) }))
  try {
    yield* call(api.workOrders.update, { id, ...toUpdateFields(shown, names) })
  } catch (error) {
    if (isRefusal(error))
      yield* put(actionCreators.setHeld({ id, mayHold: Object.fromEntries(names.map((name) => [name, before[name]])) }))
    throw error
  }
  yield* put(actionCreators.setHeld({ id, mayHold: sent }))
}

const ALWAYS = ['materials.product', 'custom_fields.value'] as const
const WITH_PROJECTS = [...ALWAYS, 'milestone', 'project'] as const

export function* fetchDraft(id: string): Flow<StoredWorkOrder> {
  const seesProjects = yield* select(hasPermissionToModuleSelectorFactory(PERMISSION_MODULES.PROJECTS))
  const include = seesProjects ? WITH_PROJECTS : ALWAYS
  const result = yield* handleFetchWorkOrder({ id, include, includes: 'images' })
  if (!('error' in result)) return result.workOrder
  if (result.error instanceof ApiError && result.error.status === 404) yield* endDraft(id, 'gone')
  throw result.error
}

/** Reads a draft, and takes in what somebody else has changed. One that is final stays out. For whoever has the turn. */
export function* readDraft(id: string): Flow<{ workOrder: StoredWorkOrder; isChanged: boolean }> {
  const workOrder = yield* fetchDraft(id)
  const { shown } = yield* getDraft(id)
  if (isFinalized(workOrder)) return { workOrder, isChanged: false }
  yield* put(actionCreators.valuesRead({ id, values: readValues(workOrder) }))
  return { workOrder, isChanged: differences(shown, (yield* getDraft(id)).shown).length > 0 }
}

export function* refuseFinal(id: string): Flow {
  yield* endDraft(id, 'gone')
  throw objection('work_orders.already_finalised')
}

/** One toast names all that has failed and is still wanted. */
function* tellFailures(id: string): Flow {
  const draft = yield* getDraft(id)
  const failed = draft.end ? [] : unsaved(draft).flatMap((name) => draft.failures[name] ?? [])
  if (failed.length === 0) return yield* withdrawOffer(id, 'values')
  const labels = new Set(failed.flatMap((failure) => failure.labels))
  const reasons = new Set(failed.flatMap(({ error }) => errorLines(error)))
  yield* offerToSendAgain(id, 'values', `${[...labels].join(', ')}: ${[...reasons].join(' ')}`)
}
