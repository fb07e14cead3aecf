import { withLine } from '@/core/errors'
import { isSame } from '@/core/kit/byValue'
import { call, type Flow, select } from '@/core/kit/flow'
import type { Failed } from '@/core/kit/result'
import { translate } from '@/localisation/translate'
import { byName, customFieldsInForm, selectStillOffered } from '@/records/kit/customFields'
import { withCompanions } from '@/records/kit/together'
import type { Identified } from '@/records/types/common'
import type { CustomFieldInput } from '@/records/types/customFields'
import type { Contact } from '@/records/types/people'

/** What the tries of one save have done to its record. */
export interface Written {
  id?: string
  /** The fields that the service has got. One whose answer was lost stands here without its value: nobody knows. */
  sent?: Fields
}

type Fields = Readonly<Record<string, unknown>>

/** Custom fields travel as one list, but each is changed for itself. */
const apart = ({ custom_fields = [], ...fields }: CustomFields): Fields => ({ ...fields, ...byName(custom_fields) })
interface CustomFields {
  readonly custom_fields?: readonly CustomFieldInput[]
}

/** A field without a value is left out, and changes nothing. */
function changesOf(fields: Fields, known: Fields): Fields {
  const given = Object.entries(fields).filter(([, value]) => value !== undefined)
  const changed = given.flatMap(([name, value]) => (isSame(value, known[name]) ? [] : [name]))
  const sent = withCompanions(changed)
  return Object.fromEntries(given.filter(([name]) => sent.has(name)))
}

type Stored = Pick<Contact, 'id' | 'custom_fields'>
interface EditCalls<Edit> {
  readonly update: (edit: Edit) => Promise<unknown>
  /** Only records with custom fields need it. */
  readonly info?: (record: Identified) => Promise<{ readonly data: Stored }>
}

/**
 * Sends of an edit only what differs from `before`, the same fields as the service holds them, lists included. It keeps
 * what is left out, so what somebody else has changed meanwhile stays.
 */
export function* sendChanges<Edit extends Identified>(
  { update, info }: EditCalls<Edit>,
  { id, custom_fields = [], ...fields }: NoInfer<Edit> & CustomFields,
  made: Written,
  before: Omit<NoInfer<Edit>, 'id'> = {} as Edit,
): Flow {
  // What an earlier try has sent goes again when the user has changed it back since.
  const known = { ...apart(before), ...made.sent }
  const plain = changesOf(fields, known)
  const custom = changesOf(byName(custom_fields), known)
  const changes = { ...plain, ...custom }
  if (Object.keys(changes).length === 0) return
  const rows = info && Object.keys(custom).length > 0 ? yield* withOthers(custom, known, call(info, { id })) : undefined
  made.sent = { ...made.sent, ...Object.fromEntries(Object.keys(changes).map((name) => [name, undefined])) }
  // An update may leave out all but the id.
  yield* call(() => update({ ...plain, custom_fields: rows, id } as unknown as Edit))
  made.sent = { ...made.sent, ...changes }
}

/** The custom fields that the user has left alone go back as the service has them by now. */
function* withOthers(changed: Fields, known: Fields, read: Flow<{ readonly data: Stored }>): Flow<unknown[]> {
  const stored = customFieldsInForm((yield* read).data.custom_fields)
  const offered = yield* select(selectStillOffered)
  // A colleague may have chosen an option that is newer than the definitions.
  const others = Object.entries(stored).map(([name, row]) => [name, isSame(row, known[name]) ? offered(row) : row])
  return Object.values({ ...Object.fromEntries(others), ...changed })
}

/** The fields of an edit: what is empty goes as null, because the service keeps what is left out. */
export const withEmptyAsNull = <New extends CustomFields>({ custom_fields, ...fields }: New) =>
  ({
    ...Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, value ?? null])),
    custom_fields,
  }) as New

interface Calls<New, Edit> extends EditCalls<Edit> {
  readonly add: (fields: New) => Promise<{ readonly data: Identified }>
}

/**
 * The first step of adding a record that has more of them; gives its id. When a later step has failed, the next try
 * makes no second record, and sends only what the user has changed since.
 */
export function* writeRecord<New extends object, Edit extends New & Identified>(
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
