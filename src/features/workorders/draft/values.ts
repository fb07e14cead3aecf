import { valueKey } from '@/core/kit/byValue'
import { without } from '@/features/workorders/draft/merge'
import type { Draft, DraftValues, Part, PartName } from '@/features/workorders/draft/types'
import { parts } from '@/features/workorders/parts'
import { translate } from '@/localisation/translate'
import type { StoredWorkOrder } from '@/records/workOrders/types'

// The table seen without the types of its values, so that one loop serves them all.
type Loose = Readonly<Record<PartName, Part<unknown>>>

const table = parts as Loose
export const allNames = Object.keys(parts) as readonly PartName[]
/** The layout isn't among them: nobody hears of another's choice. */
export const sharedNames = allNames.filter((name) => table[name].read)

export const namesOf = (values: Partial<Record<PartName, unknown>>) => Object.keys(values) as readonly PartName[]

const gistOf = (name: PartName, value: unknown) => valueKey(table[name].gist(value))

/** What the user calls that which was changed: other values may go along. */
export const labelOf = (values: DraftValues): string => translate(table[namesOf(values)[0] ?? 'title'].label)

/** The values that say something else in two drafts. */
export const differences = (one: DraftValues, other: DraftValues, names = allNames): readonly PartName[] =>
  names.filter((name) => gistOf(name, one[name]) !== gistOf(name, other[name]))

export const readValues = (workOrder: StoredWorkOrder): DraftValues =>
  Object.fromEntries(allNames.map((name) => [name, table[name].read?.(workOrder)]))

/** The entries of a list. Anything else is a single one. */
const entriesOf = (name: PartName, value: unknown): readonly unknown[] => [table[name].gist(value)].flat()

const entriesWithout = (one: readonly unknown[], other: readonly unknown[]) => without(one, other, (entry) => entry)

/** Of what the service may have had, that which has changed the least. Others hardly add just what was sent from here. */
function closest(name: PartName, before: readonly unknown[] = [], held: unknown) {
  const now = entriesOf(name, held)
  function distance(from: unknown) {
    const entries = entriesOf(name, from)
    return 100 * entriesWithout(now, entries).length + entriesWithout(entries, now).length
  }
  return before.reduce((best, from) => (distance(from) < distance(best) ? from : best), before[0])
}

/** A place and a project are those of a customer. */
const OF_CUSTOMER: readonly PartName[] = ['location', 'phase']

/**
 * The user's values with what somebody else has changed from one draft to another. Where both have changed the same, the
 * other's word stays: it has never been on show.
 */
export function merge(mine: DraftValues, from: DraftValues, to: DraftValues, names: readonly PartName[]): DraftValues {
  const isForAnother = 'customer' in from && differences(from, to, ['customer']).length > 0
  return Object.fromEntries(
    names.map((name) => {
      const [own, before, theirs]: unknown[] = [mine[name], from[name], to[name]]
      const { merge: mergeEntries } = table[name]
      if (mergeEntries) return [name, mergeEntries(own, before, theirs)]
      const isNews = [own, before].every((value) => gistOf(name, value) !== gistOf(name, theirs))
      return [name, isNews || (isForAnother && OF_CUSTOMER.includes(name)) ? theirs : own]
    }),
  )
}

/** What the user has changed and isn't there any more: somebody else has changed the same. */
export const lostFrom = (now: DraftValues, from: DraftValues, mine: DraftValues, names = namesOf(mine)) =>
  names.filter((name) => {
    const wanted = entriesWithout(entriesOf(name, mine[name]), entriesOf(name, from[name]))
    return mine[name] !== undefined && entriesWithout(wanted, entriesOf(name, now[name])).length > 0
  })

/** Takes in what the service has now. */
export function takeIn(draft: Draft | undefined, held: DraftValues): Draft {
  if (!draft) return { shown: held, mayHold: eachAlone(held), failures: {} }
  const { shown, mayHold } = draft
  const before = Object.fromEntries(sharedNames.map((name) => [name, closest(name, mayHold[name], held[name])]))
  return {
    ...draft,
    end: undefined,
    shown: { ...shown, ...merge(shown, before, held, sharedNames) },
    mayHold: { ...mayHold, ...eachAlone(held, sharedNames) },
  }
}

/** Known for certain. */
export const eachAlone = (values: DraftValues, names = namesOf(values)): Draft['mayHold'] =>
  Object.fromEntries(names.map((name) => [name, [values[name]]]))

/** What the service has, as far as anybody knows. */
export const heldOf = ({ mayHold }: Draft): DraftValues =>
  Object.fromEntries(namesOf(mayHold).map((name) => [name, mayHold[name]?.[0]]))

/** Gives changed values back what they said in the `former` draft. What others have made of them since stays. */
export function undo(draft: Draft, changed: DraftValues, former: Draft): DraftValues {
  const withNews = (shown: DraftValues) => takeIn({ ...former, shown }, heldOf(draft)).shown
  return merge(withNews(former.shown), withNews({ ...former.shown, ...changed }), draft.shown, namesOf(changed))
}

/** The values that the service may not have as they are shown. */
export const lacking = ({ shown, mayHold }: Draft, names = allNames): readonly PartName[] =>
  names.filter((name) => {
    const { write } = table[name]
    return write && (mayHold[name] ?? [undefined]).some((value) => gistOf(name, value) !== gistOf(name, shown[name]))
  })

export const toUpdateFields = (shown: DraftValues, names: readonly PartName[]) =>
  Object.assign({}, ...names.map((name) => table[name].write?.(shown[name], shown)))

/** The app has yet to find out what it is. */
export const isOpen = (name: PartName, values: DraftValues): boolean => table[name].gist(values[name]) === undefined

/** What a form showed. What was still being looked up then counts as it has been found since: it is nobody's news. */
export const withFound = (from: DraftValues, now: DraftValues): DraftValues =>
  Object.fromEntries(namesOf(now).map((name) => [name, (isOpen(name, from) ? now : from)[name]]))

/** The texts that stand in the place of what the user has typed. Nothing for what is picked. */
export const sayInstead = (name: PartName, now: DraftValues, typed: DraftValues) =>
  table[name].say?.(now[name], typed[name])
