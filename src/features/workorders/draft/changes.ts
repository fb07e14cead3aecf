import { api } from '@/core/api/api'
import { ApiError, isRefusal } from '@/core/api/error'
import { errorLines, objection } from '@/core/errors'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { Lane } from '@/core/kit/lane'
import { attempt, onRequest } from '@/core/kit/onRequest'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { hasPermissionToModuleSelectorFactory } from '@/core/users/selectors'
import { actionCreators, type ChangeActions, type ChangeAgain } from '@/features/workorders/draft/actions'
import {
  selectCurrentWorkOrderId,
  selectDraft,
  selectSigned,
  selectValues,
} from '@/features/workorders/draft/selectors'
import {
  endDraft,
  handleShowToast,
  isOffered,
  nameOf,
  offer,
  offerToSendAgain,
  withdrawOffer,
} from '@/features/workorders/draft/toasts'
import type { Draft, DraftValues, PartName } from '@/features/workorders/draft/types'
import {
  differences,
  eachAlone,
  heldOf,
  isOpen,
  labelOf,
  lacking,
  lostFrom,
  merge,
  namesOf,
  readValues,
  sayInstead,
  toUpdateFields,
  sharedNames,
  undo,
  withFound,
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

/** Somebody else has changed the same. The error says what stands there now: another try replaces that. */
export class Replaced extends Error {
  override name = 'Replaced'
  readonly body: ReturnType<typeof objection>['body']

  constructor(theirs: readonly (string | null | undefined)[]) {
    super()
    const titles = theirs.flatMap((title) => (title ? [{ title }] : []))
    this.body = { errors: [...objection('work_orders.changed_elsewhere').body.errors, ...titles] }
  }
}

/** By value and draft. */
const replaced = new Map<string, Replaced>()

export function* getOpenId(): Flow<string> {
  const id = yield* select(selectCurrentWorkOrderId)
  if (id === undefined) throw new Error('No draft is open')
  return id
}

/** Also of one that has been forgotten since, as at a logout. */
function* getDraft(id: string): Flow<Draft> {
  return (yield* select(selectDraft, id)) ?? { shown: {}, mayHold: {}, failures: {} }
}

/** Answers a change of the open draft. `make` gives the new values out of those that the form or the picker showed. */
export const onChange = <P extends object>(
  actions: ChangeActions<P>,
  make: (payload: Omit<P, 'from'>, shown: DraftValues) => DraftValues,
): Flow =>
  onRequest(actions, function* ({ from, ...payload }) {
    const shown = from ?? (yield* select(selectValues))
    yield* changeDraft(make(payload, shown), { from: shown })
  })

interface ChangeOptions {
  /** What was on show when the user began. */
  from?: DraftValues
  label?: string
  id?: string
}

/** Changes the open draft. Ends when the service has accepted this change, and throws when it hasn't. */
export function* changeDraft(wanted: DraftValues, { from, label, id: given }: ChangeOptions = {}): Flow {
  const id = given ?? (yield* getOpenId())
  const former = yield* getDraft(id)
  const start = withFound(from ?? former.shown, former.shown)
  const values = merge(wanted, start, former.shown, namesOf(wanted))
  try {
    const [lost] = yield* tellLost(id, start, wanted, lostFrom(values, start, wanted))
    if (lost) throw lost.error
    for (const name of namesOf(values)) replaced.delete(`${name} ${id}`)
    yield* put(actionCreators.setValues({ id, values }))
    yield* deliver(id, namesOf(values), label ?? labelOf(values))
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
  for (const name of namesOf(values)) yield* withdrawOffer(id, name)
  yield* tellFailures(id)
}

/** Gives the service what it lacks of these values. */
export const deliver = (id: string, names?: readonly PartName[], label?: string): Flow =>
  turnsOf(id).run(function* () {
    const before = yield* getDraft(id)
    // It may have come while this change was waiting for its turn.
    const error = label && names?.map((name) => replaced.get(`${name} ${id}`)).find(Boolean)
    if (error) throw error
    // What is no draft any more gets no second try. But whoever changes it has to hear why that fails.
    const missing = before.end && !label ? [] : lacking(before, names)
    if (missing.length === 0) return
    try {
      yield* lookUp(id, missing)
      const lost = yield* readNews(id)
      const draft = yield* getDraft(id)
      // A value that the user has changed meanwhile may be open again: it has a turn of its own.
      yield* send(
        id,
        lacking(draft, missing).filter((name) => !isUnfinished(name, draft.shown)),
      )
      // Somebody else's word stands in its place, and the user has to see that first.
      const own = lost.find(({ name }) => missing.includes(name))
      if (own) throw own.error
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

/**
 * Tells what stands in the place of values that the user has changed as well. What was typed is offered again: its form
 * may have closed.
 */
function* tellLost(id: string, from: DraftValues, wanted: DraftValues, names: readonly PartName[]) {
  const lost: { readonly name: PartName; readonly error: Replaced }[] = []
  for (const name of names) {
    const theirs = sayInstead(name, (yield* getDraft(id)).shown, wanted)
    const error = new Replaced(theirs ?? [])
    const label = theirs ? `${labelOf({ [name]: null })}: ` : ''
    const title = `${yield* nameOf(id)} – ${label}${errorLines(error).join(' ')}`
    const again = { id, from: { [name]: from[name] }, values: { [name]: wanted[name] } }
    if (theirs) yield* offer(id, name, title, actionCreators.changeAgain(again))
    else if (lost.length === 0) yield* handleShowToast(title)
    replaced.set(`${name} ${id}`, error)
    lost.push({ name, error })
  }
  return lost
}

/** The user knows by now what that replaces. */
export function* changeAgain({ id, from, values }: ChangeAgain): Flow {
  const { shown } = yield* getDraft(id)
  yield* changeDraft(merge(shown, from, values, namesOf(values)), { id })
}

export function* tellChange(id: string): Flow {
  if (id === (yield* select(selectCurrentWorkOrderId)))
    yield* handleShowToast(translate('work_orders.changed_elsewhere'))
}

/** Finds what is still open. For whoever has the turn. */
export function* lookUp(id: string, names = namesOf(lookUps)): Flow {
  for (const name of names) {
    for (;;) {
      const { shown, mayHold } = yield* getDraft(id)
      const known = lookUps[name]
      if (!known || !isOpen(name, shown)) break
      const found = yield* known.find(shown)
      const { shown: now } = yield* getDraft(id)
      // The user has chosen something else meanwhile.
      if (now[known.follows] !== shown[known.follows] || !isOpen(name, now)) continue
      // Without an outcome what the service has stays, and the user is told.
      const values = 'whyNot' in found ? { [name]: mayHold[name]?.[0] } : found
      yield* put(actionCreators.setValues({ id, values }))
      if ('whyNot' in found) yield* handleShowToast(translate(found.whyNot))
      break
    }
  }
}

const isUnfinished = (name: PartName, shown: DraftValues) =>
  isOpen(name, shown) || namesOf(lookUps).some((open) => lookUps[open]?.follows === name && isOpen(open, shown))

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

/** Reads a draft, and takes in what somebody else has changed. For whoever has the turn. */
export function* readDraft(id: string) {
  const workOrder = yield* fetchDraft(id)
  if (isFinalized(workOrder)) yield* refuseFinal(id)
  return yield* takeNews(id, workOrder)
}

export function* takeNews(id: string, workOrder: StoredWorkOrder) {
  const before = yield* getDraft(id)
  yield* put(actionCreators.valuesRead({ id, values: readValues(workOrder) }))
  const after = yield* getDraft(id)
  const known = heldOf(before)
  const lost = lostFrom(after.shown, known, before.shown, lacking(before))
  const isChanged = differences(before.shown, after.shown, sharedNames).length > 0
  if (isChanged) yield* put(actionCreators.downloadImages({ id }))
  return { isChanged, lost: yield* tellLost(id, known, before.shown, lost) }
}

/** The same, and says so. */
function* readNews(id: string) {
  const { isChanged, lost } = yield* readDraft(id)
  if (isChanged && lost.length === 0) yield* tellChange(id)
  return lost
}

/** Shows what somebody else has changed while the user was away. */
export function* renewDraft(): Flow {
  const id = yield* select(selectCurrentWorkOrderId)
  if (!id) return
  const read = yield* attempt(
    turnsOf(id).run(function* () {
      // By its turn the user may have finalized it.
      if (!(yield* getDraft(id)).end) yield* readNews(id)
    }),
  )
  if ('error' in read && (yield* getDraft(id)).end) yield* handleShowToast(errorLines(read.error).join(' '))
}

function* refuseFinal(id: string): Flow {
  // It may be our own try, which got no answer: the next one finds that out.
  if (!(yield* select(selectSigned, id))?.isUnanswered) yield* endDraft(id, 'gone')
  throw objection('work_orders.already_finalised')
}

/** One toast names all that has failed and is still wanted. */
function* tellFailures(id: string): Flow {
  const draft = yield* getDraft(id)
  const failed = draft.end ? [] : differences(heldOf(draft), draft.shown).flatMap((name) => draft.failures[name] ?? [])
  if (failed.length === 0) return yield* withdrawOffer(id, 'values')
  const labels = new Set(failed.flatMap((failure) => failure.labels))
  const reasons = new Set(failed.flatMap(({ error }) => errorLines(error)))
  yield* offerToSendAgain(id, 'values', `${[...labels].join(', ')}: ${[...reasons].join(' ')}`)
}
