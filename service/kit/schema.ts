/**
 * Checked input. A schema reads a value that came from outside, notes every problem it sees, and gives back a typed
 * value. The same schemas describe the stored records, so they also know the plain default of a missing field.
 */
import { Refusal } from './refusal'

interface Reading {
  problems: string[]
  /** Missing fields get their plain default instead of a complaint. */
  fill: boolean
  exists: (type: string, id: string) => boolean
}

export interface Schema<T> {
  read: (value: unknown, at: string, reading: Reading) => T
  plain: () => T
  optional?: boolean
}

type Optional<T> = Schema<T> & { optional: true }
export type Fields = Record<string, Schema<unknown>>
export type Value<S> = S extends Schema<infer T> ? T : never
type Plainly<T> = { [K in keyof T]: T[K] }
export type Values<F extends Fields> = Plainly<
  { [K in keyof F as F[K] extends { optional: true } ? never : K]: Value<F[K]> } & {
    [K in keyof F as F[K] extends { optional: true } ? K : never]?: Value<F[K]>
  }
>

/** A reference to another record. */
export interface Ref {
  type: string
  id: string
}

const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

const label = (at: string, key: string) => {
  const words = key.replaceAll('_', ' ')
  return at ? `${at} ${words}` : words.charAt(0).toUpperCase() + words.slice(1)
}

/** A schema from a question: which values are good, and what is said about the others. */
export const such = <T>(complaint: string, plain: () => T, accepts: (value: unknown) => boolean): Schema<T> => ({
  plain,
  read(value, at, { problems }) {
    if (accepts(value)) return value as T
    problems.push(`${at} ${complaint}`)
    return plain()
  },
})

const matching = (pattern: RegExp, complaint: string, plain: () => string) =>
  such<string>(complaint, plain, (value) => {
    if (typeof value !== 'string' || !pattern.test(value)) return false
    // Days such as 31 February pass a pattern, and the clock would silently make them 3 March.
    const day = value.slice(0, 10)
    const time = Date.parse(day)
    return !Number.isNaN(time) && new Date(time).toISOString().startsWith(day) && !Number.isNaN(Date.parse(value))
  })

export const dateTimeText = (time: number | Date) => `${new Date(time).toISOString().slice(0, 19)}+00:00`

export const anything = such<unknown>(
  '',
  () => null,
  () => true,
)
export const text = such<string>(
  'must be text',
  () => '',
  (value) => typeof value === 'string',
)
export const filled = such<string>(
  'is required',
  () => '',
  (value) => typeof value === 'string' && value.trim() !== '',
)
export const number = such<number>(
  'must be a number',
  () => 0,
  (value) => Number.isFinite(value),
)
export const whole = such<number>(
  'must be a whole number from 0 to a billion',
  () => 0,
  (v) => Number.isInteger(v) && Number(v) >= 0 && Number(v) <= 1e9,
)
export const flag = such<boolean>(
  'must be true or false',
  () => false,
  (value) => typeof value === 'boolean',
)
export const day = matching(/^[12]\d{3}-\d\d-\d\d$/, 'must be a day such as 2020-10-05', () =>
  dateTimeText(Date.now()).slice(0, 10),
)
export const dateTime = matching(
  /^[12]\d{3}-\d\d-\d\dT\d\d:\d\d:\d\d[+-]\d\d:\d\d$/,
  'must be a date and time such as 2020-10-05T11:45:00+00:00',
  () => dateTimeText(Date.now()),
)

export const oneOf = <const T extends string>(...choices: [T, ...T[]]) =>
  such<T>(
    `must be one of: ${choices.join(', ')}`,
    () => choices[0],
    (value) => choices.includes(value as T),
  )

export const maybe = <T>(of: Schema<T>): Schema<T | null> => ({
  plain: () => null,
  read: (value, at, reading) => (value === null ? null : of.read(value, at, reading)),
})

export const optional = <T>(of: Schema<T>): Optional<T> => ({ ...of, optional: true })

/** A field that may come along and tells nothing new. */
export const ignored: Optional<undefined> = { optional: true, plain: () => undefined, read: () => undefined }

export const either = <A, B>(
  first: Schema<A>,
  second: Schema<B>,
  isFirst: (value: unknown) => boolean,
): Schema<A | B> => ({
  plain: first.plain,
  read: (value, at, reading) => (isFirst(value) ? first : second).read(value, at, reading),
})

export const list = <T>(of: Schema<T>): Schema<T[]> => ({
  plain: () => [],
  read(value, at, reading) {
    if (Array.isArray(value)) return value.map((item, index) => of.read(item, `${at} ${index + 1}`.trim(), reading))
    reading.problems.push(`${at} must be a list`)
    return []
  },
})

/** A list in a request, which null empties. */
export const cleared = <T>(of: Schema<T>): Schema<T[]> => {
  const items = list(of)
  return { ...items, read: (value, at, reading) => items.read(value ?? [], at, reading) }
}

function readFields(fields: Fields, value: unknown, at: string, reading: Reading, strict: boolean) {
  const result: Record<string, unknown> = {}
  if (!isObject(value)) {
    reading.problems.push(`${at || 'The request'} must be an object`)
    return result
  }
  for (const [key, schema] of Object.entries(fields)) {
    if (value[key] !== undefined) result[key] = schema.read(value[key], label(at, key), reading)
    else if (schema.optional) continue
    else if (reading.fill) result[key] = schema.plain()
    else reading.problems.push(`${label(at, key)} is required`)
  }
  if (strict)
    for (const key of Object.keys(value))
      if (!Object.hasOwn(fields, key)) reading.problems.push(`Unknown field: ${at ? `${at} ` : ''}${key}`)
  return result
}

const fieldsSchema = <F extends Fields>(fields: F, strict: boolean): Schema<Values<F>> & { fields: F } => ({
  fields,
  read: (value, at, reading) => readFields(fields, value, at, reading, strict) as Values<F>,
  plain: () => readFields(fields, {}, '', { problems: [], fill: true, exists: () => true }, strict) as Values<F>,
})

/** An object with these fields and no others. */
export const object = <F extends Fields>(fields: F) => fieldsSchema(fields, true)
/** An object whose further fields are ignored. */
export const open = <F extends Fields>(fields: F) => fieldsSchema(fields, false)

/** The same object, which keeps its further fields as they came. */
export const withFurtherFields = <T extends object>(of: Schema<T>): Schema<T> => ({
  plain: of.plain,
  read: (value, at, reading) => ({ ...(isObject(value) && value), ...of.read(value, at, reading) }),
})

/** The same fields, each of which may be left out. */
export const partial = <F extends Fields>(fields: F) =>
  Object.fromEntries(Object.entries(fields).map(([key, schema]) => [key, optional(schema)])) as {
    [K in keyof F]: Optional<Value<F[K]>>
  }

/** A reference as records hold it. A whole record is fine too: only its type and id count. */
export const ref = (...types: [string, ...string[]]): Schema<Ref> => open({ type: oneOf(...types), id: text })

const existing = (reference: Ref, at: string, reading: Reading) => {
  if (!reading.exists(reference.type, reference.id)) reading.problems.push(`${at} does not exist`)
  return reference
}

/** A reference in a request, to a record that must exist. */
export const found = (...types: [string, ...string[]]): Schema<Ref> => {
  const plain = ref(...types)
  return {
    plain: plain.plain,
    read(value, at, reading) {
      const before = reading.problems.length
      const reference = plain.read(value, at, reading)
      return reading.problems.length > before ? reference : existing(reference, at, reading)
    },
  }
}

/** The bare id of a record that must exist; it is read as a reference. */
export const idOf = (type: string): Schema<Ref> => ({
  plain: () => ({ type, id: '' }),
  read: (value, at, reading) => existing({ type, id: text.read(value, at, reading) }, at.replace(/ id$/, ''), reading),
})

type Linked<T> = { [K in keyof T as K extends `${infer Name}_id` ? Name : K]: T[K] }

/** Requests write `department_id`, records hold `department`. */
export const linked = <T extends object>(input: T) =>
  Object.fromEntries(Object.entries(input).map(([key, value]) => [key.replace(/_id$/, ''), value])) as Linked<T>

export function read<T>(
  schema: Schema<T>,
  value: unknown,
  { status = 422, fill = false, exists = () => true }: { status?: number } & Partial<Omit<Reading, 'problems'>> = {},
): T {
  const problems: string[] = []
  const result = schema.read(value, '', { problems, fill, exists })
  if (problems.length > 0) throw new Refusal(status, ...problems)
  return result
}
