import type { Shape } from './method'

/**
 * Replies are checked once, at the door: a list is a list of records, a record has its id, and the fields that screens
 * take apart are of their kind. Behind it nobody has to doubt them, and nonsense never passes for "nothing there".
 */
type Fields = Record<string, unknown>

const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value)
const isText = (value: unknown) => typeof value === 'string'
const isEmptyList = (value: unknown): value is [] => Array.isArray(value) && value.length === 0
const isAbsent = (value: unknown) => value === undefined || value === null

/** These names mean the same in every kind of record that has them. */
const texts = [
  ...['name', 'first_name', 'last_name', 'title', 'label', 'code', 'description', 'remarks', 'position'],
  ...['email', 'number', 'website', 'language', 'iban', 'bic', 'vat_number', 'invoice_number', 'mime_type'],
]
const moments = ['starts_at', 'ends_at', 'started_at', 'ended_at', 'recorded_at', 'due_on']
const numbers = ['duration', 'quantity', 'estimated_probability']
const listsOfTexts = ['tags', 'permissions', 'options']
/** Screens count on these, so null is read as the empty list. */
const sureLists = [
  ...['telephones', 'emails', 'addresses', 'companies', 'attendees', 'links'],
  ...['phase_history', 'quotations', 'time', 'users', 'materials'],
]
const listsOfRows = [...sureLists, 'custom_fields', 'images', 'payments']
/** The part that no row of these lists is without. */
const rowParts: Readonly<Record<string, string>> = {
  addresses: 'address',
  companies: 'company',
  custom_fields: 'definition',
  phase_history: 'phase',
}

function need(holds: boolean): asserts holds {
  if (!holds) throw new Error('The reply is not of its shape')
}

function listOf<T>(value: unknown, read: (item: unknown) => T): T[] {
  need(Array.isArray(value))
  return value.map(read)
}

/** A company may be called 3, and come as a number: that is still its name. */
function readText(value: unknown): string {
  need(isText(value) || typeof value === 'number')
  return String(value)
}

/** Added up as a text, "3600" and "60" would make a hundred hours. */
function readNumber(value: unknown): number {
  need(typeof value === 'number' || (isText(value) && /^-?\d+(\.\d+)?$/.test(value)))
  return Number(value)
}

const rowsWith = (part?: string) => (value: unknown) => {
  const rows = listOf(value, readFields)
  need(!part || rows.every((row) => isFields(row[part])))
  return rows
}

function readMoment(value: unknown): string {
  need(isText(value) && /^(\d{4}-\d\d-\d\d|$)/.test(value))
  return value
}

const readers = new Map<string, (value: unknown) => unknown>([
  ...texts.map((name) => [name, readText] as const),
  ...moments.map((name) => [name, readMoment] as const),
  ...numbers.map((name) => [name, readNumber] as const),
  ...listsOfTexts.map((name) => [name, (value: unknown) => listOf(value, readText)] as const),
  ...listsOfRows.map((name) => [name, rowsWith(rowParts[name])] as const),
  // Nothing may also be written as an empty list.
  ['configuration', (value) => (isEmptyList(value) ? null : readFields(value))],
])

function readFields(value: unknown): Fields {
  need(isFields(value))
  const fields = { ...value }
  for (const name of Object.keys(fields)) {
    const read = readers.get(name)
    if (!read) continue
    if (!isAbsent(fields[name])) fields[name] = read(fields[name])
    else if (sureLists.includes(name)) fields[name] = []
  }
  return fields
}

const recordWith =
  (key: string, lists: readonly string[] = []) =>
  (value: unknown) => {
    const record = readFields(value)
    need(isText(record[key]))
    for (const name of lists) if (!isAbsent(record[name])) record[name] = listOf(record[name], readFields)
    return record
  }

function readIncluded(included: unknown): Fields {
  // Nothing may also be written as an empty list.
  need(isFields(included) || isEmptyList(included))
  return Object.fromEntries(
    Object.entries(included).map(([kind, records]) => [kind, listOf(records ?? [], recordWith('id'))]),
  )
}

/** The reply as callers may rely on it. Throws for one that is not of its shape. */
export function readReply(reply: unknown, { key = 'id', lists, isList, isUnread, mayLackData }: Shape): Fields {
  // Errors are a refusal, whatever status they come with.
  need(!(isFields(reply) && Array.isArray(reply.errors) && reply.errors.length > 0))
  if (isUnread) return isFields(reply) ? reply : {}
  // Also when nothing came at all: it was cut off on its way, which Android doesn't report.
  need(isFields(reply))
  const { data, included } = reply
  const readRecord = recordWith(key, lists)
  const readData = () => (isList ? listOf(data, readRecord) : readRecord(data))
  const nothing = isList ? [] : {}
  return {
    data: mayLackData && isAbsent(data) ? nothing : readData(),
    ...(!isAbsent(included) && { included: readIncluded(included) }),
  }
}
