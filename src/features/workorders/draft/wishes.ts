import type { Flow } from '@/core/kit/flow'
import { hasAnswer } from '@/features/workorders/customFields/answers'
import type { DraftValues } from '@/features/workorders/draft/types'

/** What the user wants one value of a draft to be. Sending it twice does no harm. */
export interface Wish {
  /** Of the value. Every custom field has its own. */
  readonly name: string
  /** What the user calls the changed thing. */
  readonly label: string
  /** Only this one value. */
  values: DraftValues
  /** For a value that follows from another, until it has been found. */
  lookUp?: () => Flow<DraftValues>
  isStored?: boolean
  /** It went out and got no answer. */
  mayHaveArrived?: boolean
  /** Why the last try to send it failed. */
  error?: unknown
}

export const toWishes = (label: string, { custom_fields = [], ...values }: DraftValues): Wish[] => [
  ...Object.entries(values).map(([name, value]) => ({ name, label, values: { [name]: value } })),
  ...custom_fields.map((entry) => ({ name: `custom:${entry.id}`, label, values: { custom_fields: [entry] } })),
]

/** A draft's values with these wishes granted. */
export const withWishes = (values: DraftValues, wishes: Iterable<Wish>): DraftValues =>
  [...wishes].reduce((former, { values: wanted }) => {
    const [entry] = wanted.custom_fields ?? []
    if (!entry) return { ...former, ...wanted }
    const entries = new Map(former.custom_fields?.map((other) => [other.id, other])).set(entry.id, entry)
    return { ...former, custom_fields: [...entries.values()].filter(({ value }) => hasAnswer(value)) }
  }, values)

/** Those of a draft's values that these wishes are about. */
export const valuesFor = (wishes: readonly Wish[], values: DraftValues): DraftValues =>
  Object.fromEntries(
    wishes.flatMap((wish) => Object.keys(wish.values)).map((key) => [key, values[key as keyof DraftValues]]),
  )

/** The wish to have back what a draft held before another one. */
export function undoing({ name, label, values: wanted }: Wish, before: DraftValues): Wish {
  const [entry] = wanted.custom_fields ?? []
  if (!entry) return { name, label, values: { [name]: before[name as keyof DraftValues] } }
  const former = before.custom_fields?.find(({ id }) => id === entry.id) ?? { id: entry.id, value: null }
  return { name, label, values: { custom_fields: [former] } }
}
