import { valueKey } from '@/core/kit/byValue'
import { isFilled } from '@/extensions/customFields/selectors'
import type { CustomSection, Parts, Section } from '@/features/workorders/draft/types'
import { readNumber } from '@/forms/fields/numberText'
import type {
  CustomFieldContent,
  CustomFieldDefinition,
  CustomFieldInput,
  CustomFieldType,
} from '@/records/types/customFields'

const MARK = 'custom:'

/** The fields of a group share a card; a field without a group has its own. */
export const sectionOfField = ({ group, label }: { group?: string | null; label: string }): CustomSection =>
  `${MARK}${group || label}`

export const isCustomSection = (section: Section): section is CustomSection => section.startsWith(MARK)

/** The title of a card of custom fields, and what analytics calls any section. */
export const getSectionName = (section: Section): string =>
  isCustomSection(section) ? section.slice(MARK.length) : section

/** "No" and 0 are answers. */
export const hasAnswer = (value: CustomFieldContent | undefined): boolean => isFilled(value) && value !== ''

type Entries = readonly CustomFieldInput[]

export const answerTo = (entries: Entries = [], id: string) => entries.find((entry) => entry.id === id)?.value ?? null

/** The required fields that are still open, in the order of their definitions. */
export const findUnanswered = (definitions: readonly CustomFieldDefinition[], entries: Entries) =>
  definitions.filter(({ id, required }) => required && !hasAnswer(answerTo(entries, id)))

/** The entries with another answer to one field, which keeps its place. An answer that is none takes it out. */
export function withAnswer(entries: Entries, id: string, value: CustomFieldContent): Entries {
  const byId = new Map(entries.map((entry) => [entry.id, entry]))
  return [...byId.set(id, { id, value }).values()].filter((entry) => hasAnswer(entry.value))
}

/** A typed number is a number: the service wouldn't give "007" back as it was typed. */
export const toContent = (type: CustomFieldType, value: CustomFieldContent): CustomFieldContent =>
  typeof value === 'string' && ['integer', 'number', 'money'].includes(type) ? readNumber(value) : value

/** Numbers may come back as texts. */
const keyOf = (value: CustomFieldContent) => valueKey(typeof value === 'number' ? String(value) : value)

export const customFieldsPart: Parts['custom_fields'] = {
  label: 'work_orders.custom_fields',
  read: ({ custom_fields: fields }) =>
    fields.filter(({ value }) => hasAnswer(value)).map(({ definition, value }) => ({ id: definition.id, value })),
  // The service takes them only all together.
  write: (entries = []) => ({ custom_fields: entries.map(({ id, value }) => ({ id, value })) }),
  gist: (entries = []) => entries.map(({ id, value }) => [id, keyOf(value ?? null)].join(' ')).sort(),
  merge: (mine = [], from = [], to = []) =>
    [...from, ...to]
      .filter(({ id }) => keyOf(answerTo(from, id)) !== keyOf(answerTo(to, id)))
      .reduce<Entries>((entries, { id }) => withAnswer(entries, id, answerTo(to, id)), mine),
  say: (now, typed = []) =>
    typed.flatMap(({ id, value }) => {
      const theirs = answerTo(now, id)
      return keyOf(theirs) === keyOf(value ?? null) || typeof theirs === 'object' ? [] : String(theirs)
    }),
}
