import { valueKey } from '@/core/kit/byValue'
import type { Draft, DraftValues, Part, PartName } from '@/features/workorders/draft/types'
import { parts } from '@/features/workorders/parts'
import { translate } from '@/localisation/translate'
import type { StoredWorkOrder } from '@/records/workOrders/types'

// The table seen without the types of its values, so that one loop serves them all.
type Loose = Readonly<Record<PartName, Part<unknown>>>
type LooseValues = Readonly<Partial<Record<PartName, unknown>>>

const table = parts as Loose
const allNames = Object.keys(parts) as readonly PartName[]

const gistOf = (name: PartName, value: unknown) => valueKey(table[name].gist(value))

/** What the user calls that which was changed: other values may go along. */
export const labelOf = (values: DraftValues): string => {
  const [name = 'title'] = Object.keys(values) as PartName[]
  return translate(table[name].label)
}

/** The values that say something else in two drafts. */
export const differences = (one: DraftValues, other: DraftValues, names = allNames): readonly PartName[] =>
  names.filter((name) => gistOf(name, one[name]) !== gistOf(name, other[name]))

export const readValues = (workOrder: StoredWorkOrder): DraftValues =>
  Object.fromEntries(allNames.map((name) => [name, table[name].read?.(workOrder)]))

/**
 * What is shown when the service turns out to hold something. If that can have come from here, the user's word stands, and
 * the service still has to get it. Anything else is somebody else's, and has never been on show: so it stays.
 */
function reconcile(name: PartName, shown: unknown, before: readonly unknown[], held: unknown) {
  const { merge } = table[name]
  if (merge) return merge(shown, before, held)
  const isOurs = [shown, ...before].some((value) => gistOf(name, value) === gistOf(name, held))
  return isOurs ? shown : held
}

/** Takes in what the service has now. */
export function takeIn(draft: Draft | undefined, held: DraftValues): Draft {
  if (!draft) return { shown: held, mayHold: eachAlone(held), failures: {} }
  const { shown, mayHold }: { shown: LooseValues; mayHold: LooseValues } = draft
  const names = allNames.filter((name) => table[name].read)
  const merged = names.map((name) => [
    name,
    reconcile(name, shown[name], (mayHold[name] as unknown[] | undefined) ?? [], held[name]),
  ])
  return {
    ...draft,
    end: undefined,
    shown: { ...draft.shown, ...Object.fromEntries(merged) },
    mayHold: { ...draft.mayHold, ...eachAlone(held, names) },
  }
}

/** Known for certain. */
export const eachAlone = (values: DraftValues, names = Object.keys(values) as readonly PartName[]): Draft['mayHold'] =>
  Object.fromEntries(names.map((name) => [name, [values[name]]]))

/** Gives changed values back what they said in the `former` draft. What others have made of them since stays. */
export const undo = ({ shown, mayHold }: Draft, changed: DraftValues, former: Draft): DraftValues =>
  Object.fromEntries(
    (Object.keys(changed) as PartName[]).map((name) => {
      const before = [...(former.mayHold[name] ?? []), former.shown[name], changed[name]]
      const withNews = (value: unknown) => reconcile(name, value, before, mayHold[name]?.[0])
      return [name, reconcile(name, withNews(former.shown[name]), [withNews(changed[name])], shown[name])]
    }),
  )

/** The values that the service was never known to have as they are shown. */
export const unsaved = ({ shown, mayHold }: Draft, names = allNames): readonly PartName[] =>
  names.filter((name) => table[name].write && gistOf(name, mayHold[name]?.[0]) !== gistOf(name, shown[name]))

/** The same, and those of which nobody knows what it has by now. */
export const lacking = (draft: Draft, names = allNames): readonly PartName[] => {
  const missing = unsaved(draft, names)
  return names.filter((name) => missing.includes(name) || (draft.mayHold[name]?.length ?? 0) > 1)
}

export const mayBeHeld = ({ mayHold }: Draft, name: PartName, values: LooseValues): boolean =>
  (mayHold[name] ?? []).some((value) => gistOf(name, value) === gistOf(name, values[name]))

export const toUpdateFields = (shown: DraftValues, names: readonly PartName[]) =>
  Object.assign({}, ...names.map((name) => table[name].write?.(shown[name], shown)))

/** The app has yet to find out what it is. */
export const isOpen = (name: PartName, values: LooseValues): boolean => table[name].gist(values[name]) === undefined

/** Fills in what has been found, unless somebody has chosen it meanwhile. */
export function fillOpen(values: DraftValues, found: DraftValues): DraftValues {
  const names = (Object.keys(found) as PartName[]).filter((name) => isOpen(name, values))
  return { ...values, ...Object.fromEntries(names.map((name) => [name, found[name]])) }
}
