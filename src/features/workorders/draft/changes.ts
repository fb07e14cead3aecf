import { api } from '@/core/api/api'
import { isRefusal } from '@/core/api/error'
import { errorLines } from '@/core/errors'
import { call, type Flow, put } from '@/core/kit/flow'
import { actionCreators } from '@/features/workorders/draft/actions'
import { type Draft, getOpenDraft } from '@/features/workorders/draft/drafts'
import { offerToSendAgain, withdrawOffer } from '@/features/workorders/draft/offers'
import type { CustomSection, DraftValues } from '@/features/workorders/draft/types'
import { mapWorkOrderValues, saysTheSame, toUpdateFields } from '@/features/workorders/draft/values'
import { toWishes, undoing, valuesFor, type Wish, withWishes } from '@/features/workorders/draft/wishes'
import { handleFetchWorkOrder } from '@/records/workOrders/flow'
import type { StoredWorkOrder } from '@/records/workOrders/types'

/**
 * The editor shows what the user wants, and the service is brought in line with that. Values are remembered, never the
 * steps that led to them: one that didn't arrive stays on show, is told, and is sent again until it does or is changed.
 */

interface Change {
  /** What the user calls the changed thing, for the message about a failure. */
  readonly label: string
  /** Of the custom fields only the one that changes. */
  readonly values: DraftValues
  /** The card of the custom field that gets a value. */
  readonly section?: CustomSection
  /** Those of the values that only stand in until the real one has been looked up. */
  readonly lookUps?: { readonly [Name in keyof DraftValues]?: () => Flow<Pick<DraftValues, Name>> }
}

/** Changes the open draft. Ends when the service has accepted this change, and throws when it hasn't. */
export function* changeDraft({ label, values, section, lookUps }: Change): Flow {
  const draft = yield* getOpenDraft()
  const wishes = toWishes(label, values).map((wish) => ({ ...wish, lookUp: lookUps?.[wish.name as keyof DraftValues] }))
  const takeBack = wayBack(draft, wishes)
  for (const wish of wishes) draft.wishes.set(wish.name, wish)
  yield* show(draft, wishes, section)
  // The customer has signed something else.
  yield* withdrawOffer(draft, 'finalizing')
  try {
    yield* sendInTurn(draft, () => wishes)
  } catch (error) {
    draft.lastFailure = { error, takeBack }
    throw error
  }
}

/** What may have arrived is not simply forgotten: the service has to be given the former value again. */
function wayBack(draft: Draft, wishes: readonly Wish[]): () => Flow {
  const before = { values: draft.values, wishes: new Map(draft.wishes) }
  return function* () {
    for (const wish of wishes.filter((one) => isCurrent(draft, one))) {
      const former = before.wishes.get(wish.name)
      if (former && !former.isStored) draft.wishes.set(wish.name, former)
      else if (wish.mayHaveArrived) draft.wishes.set(wish.name, undoing(wish, before.values))
      else if (former) draft.wishes.set(wish.name, former)
      else draft.wishes.delete(wish.name)
    }
    yield* show(draft, wishes)
    yield* tellFailures(draft)
  }
}

/** Tries again what the service doesn't have yet. */
export function* sendUnstored(draft: Draft): Flow {
  // Later wishes have their own turn, and must not overtake those that wait before them.
  const wishes = [...draft.wishes.values()].filter(({ isStored }) => !isStored)
  if (wishes.length === 0 || draft.end) return
  yield* sendInTurn(draft, () => wishes.filter((wish) => !wish.isStored && isCurrent(draft, wish)))
}

/** For whoever has the turn: sends what never arrived, and what the service has lost again to somebody else's change. */
export function* sendWhatDiffers(draft: Draft, held: DraftValues): Flow {
  const differs = (wish: Wish) => !wish.isStored || !saysTheSame(held, withWishes(held, [wish]))
  yield* send(draft, [...draft.wishes.values()].filter(differs), held)
}

export function* readDraft({ id }: Draft): Flow<StoredWorkOrder> {
  const result = yield* handleFetchWorkOrder({ id, include: ['materials.product'], includes: 'images' })
  if ('error' in result) throw result.error
  return result.workOrder
}

const sendInTurn = (draft: Draft, choose: () => readonly Wish[]): Flow =>
  draft.turns.run(function* () {
    try {
      yield* send(draft, choose())
    } catch (error) {
      yield* tellFailures(draft)
      throw error
    }
    if (draft.offers.has('values')) yield* tellFailures(draft)
  })

function* send(draft: Draft, wishes: readonly Wish[], held?: DraftValues): Flow {
  try {
    for (const wish of wishes) {
      if (!wish.lookUp) continue
      Object.assign(wish, { values: yield* wish.lookUp(), lookUp: undefined })
      yield* show(draft, [wish])
    }
    // The service takes custom fields only all together. The others go back as it has them now.
    const hasCustomField = wishes.some(({ values }) => values.custom_fields)
    const others = held ?? (hasCustomField ? mapWorkOrderValues(yield* readDraft(draft)) : {})
    const values = valuesFor(wishes, withWishes(others, wishes))
    // It also takes a customer only together with a location.
    yield* update(draft, wishes, values.customer ? { location: draft.values.location, ...values } : values)
    for (const wish of wishes) Object.assign(wish, { isStored: true, error: undefined })
  } catch (error) {
    for (const wish of wishes) Object.assign(wish, { isStored: false, error })
    throw error
  }
}

function* update({ id }: Draft, wishes: readonly Wish[], values: DraftValues): Flow {
  const fields = toUpdateFields(values)
  try {
    if (Object.keys(fields).length > 0) yield* call(api.workOrders.update, { id, ...fields })
  } catch (error) {
    if (!isRefusal(error)) for (const wish of wishes) wish.mayHaveArrived = true
    throw error
  }
}

/** One toast names all that has failed and is still wanted. */
function tellFailures(draft: Draft): Flow {
  const failed = [...draft.wishes.values()].filter(({ error }) => error)
  if (failed.length === 0) return withdrawOffer(draft, 'values')
  const labels = new Set(failed.map(({ label }) => label))
  const reasons = new Set(failed.flatMap(({ error }) => errorLines(error)))
  return offerToSendAgain(draft, 'values', `${[...labels].join(', ')}: ${[...reasons].join(' ')}`)
}

const isCurrent = (draft: Draft, wish: Wish) => draft.wishes.get(wish.name) === wish

/** The other values stay as they are shown: quantities may be waiting there. */
const show = (draft: Draft, wishes: readonly Wish[], section?: CustomSection) =>
  put(actionCreators.setValues({ workOrderId: draft.id, values: valuesFor(wishes, draft.values), section }))
