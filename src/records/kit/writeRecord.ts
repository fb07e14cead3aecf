import { ApiError } from '@/core/api/error'
import { withLine } from '@/core/errors'
import { isSame } from '@/core/kit/byValue'
import { call, type Flow, select } from '@/core/kit/flow'
import type { Failed } from '@/core/kit/result'
import { translate } from '@/localisation/translate'
import { selectStillOffered } from '@/records/kit/customFields'
import { withCompanions } from '@/records/kit/together'
import type { CustomFieldInput, CustomFieldValue } from '@/records/types/customFields'

/** What the tries of one save have done to its record. */
export interface Written {
  id?: string
  /** The fields that the service has got. One whose answer was lost stands here without its value: nobody knows. */
  sent?: Fields
}

type Fields = Readonly<Record<string, unknown>>

const CUSTOM = 'custom field '

/** Custom fields travel as one list, but each is changed for itself. */
const apart = ({
  custom_fields = [],
  ...fields
}: {
  readonly custom_fields?: readonly CustomFieldInput[]
}): Fields => ({
  ...fields,
  ...Object.fromEntries(custom_fields.map(({ id, value }) => [CUSTOM + id, value])),
})

/** A field without a value is left out, and changes nothing. */
function changesOf(fields: Fields, known: Fields): Fields {
  const given = Object.entries(fields).filter(([, value]) => value !== undefined)
  const changed = given.flatMap(([name, value]) => (isSame(value, known[name]) ? [] : [name]))
  const sent = withCompanions(changed)
  return Object.fromEntries(given.filter(([name]) => sent.has(name)))
}

interface EditCalls<Edit> {
  readonly update: (edit: Edit) => Promise<unknown>
  /** Only records with custom fields need it. */
  readonly info?: ReadCustomFields
}
type ReadCustomFields = (record: { readonly id: string }) => Promise<{
  readonly data: { readonly id: string; readonly custom_fields?: readonly CustomFieldValue[] | null }
}>

/**
 * Sends of an edit only what differs from `before`, the same fields as the service holds them, lists included. It keeps
 * what is left out, so what somebody else has changed meanwhile stays.
 */
export function* sendChanges<Edit extends { readonly id: string }>(
  { update, info }: EditCalls<Edit>,
  { id, ...fields }: NoInfer<Edit>,
  made: Written,
  before: Omit<NoInfer<Edit>, 'id'> = {} as Edit,
): Flow {
  // What an earlier try has sent goes again when the user has changed it back since.
  const known = { ...apart(before), ...made.sent }
  const changes = changesOf(apart(fields), known)
  const names = Object.keys(changes)
  if (names.length === 0) return
  const body = info ? yield* withAllCustomFields(changes, known, info, id) : changes
  made.sent = { ...made.sent, ...Object.fromEntries(names.map((name) => [name, undefined])) }
  // An update may leave out all but the id.
  yield* call(() => update({ ...body, id } as unknown as Edit))
  made.sent = { ...made.sent, ...changes }
}

/** Those that the user has left alone go back as the service has them by now. */
function* withAllCustomFields(changes: Fields, known: Fields, info: ReadCustomFields, id: string): Flow<Fields> {
  const entries = Object.entries(changes)
  const plain = entries.filter(([name]) => !name.startsWith(CUSTOM))
  if (plain.length === entries.length) return changes
  const { data } = yield* call(() => info({ id }))
  if (data?.id !== id) throw new ApiError('info')
  const stored: Record<string, unknown> = {}
  for (const row of data.custom_fields ?? []) {
    const name = CUSTOM + row.definition.id
    // A colleague may have chosen an option that is newer than the definitions.
    stored[name] = isSame(row.value, known[name]) ? yield* select(selectStillOffered, row) : row.value
  }
  const all = Object.entries({ ...stored, ...changes }).filter(([name]) => name.startsWith(CUSTOM))
  return {
    ...Object.fromEntries(plain),
    custom_fields: all.map(([name, value]) => ({ id: name.slice(CUSTOM.length), value })),
  }
}

interface Calls<New, Edit> extends EditCalls<Edit> {
  readonly add: (fields: New) => Promise<{ readonly data: { readonly id: string } }>
}

/**
 * The first step of adding a record that has more of them; gives its id. When a later step has failed, the next try
 * makes no second record, and sends only what the user has changed since.
 */
export function* writeRecord<New extends object, Edit extends New & { readonly id: string }>(
  calls: Calls<New, Edit>,
  fields: NoInfer<New>,
  made: Written,
): Flow<string> {
  if (made.id) yield* sendChanges(calls, { ...fields, id: made.id } as Edit, made)
  else {
    made.id = (yield* call(() => calls.add(fields))).data.id
    made.sent = apart(fields)
  }
  return made.id
}

/** Whoever gives up after a later step has failed must know that the record is there. */
export const partlyAdded = (name: string | undefined, { error }: Failed): Failed => ({
  error: withLine(translate('alert.partly_added', { name }), error),
})
