import type { Email, Telephone } from '@/records/types/common'

/** Details and forms show one number of each telephone type and one address of each e-mail type: the last one. */

export type NumbersByType = { readonly [Type in Telephone['type']]?: string }
export type EmailFields = { readonly [Type in Email['type'] as `${Type}_email`]?: string }

export const mapImmutableTelephones = (telephones: readonly Telephone[] | null | undefined): NumbersByType =>
  Object.fromEntries((telephones ?? []).map(({ type, number }) => [type, number]))

export const mapImmutableEmails = (emails: readonly Email[] | null | undefined): EmailFields =>
  Object.fromEntries((emails ?? []).map(({ type, email }) => [`${type}_email`, email]))

type Shown<Type extends string, Value> = { readonly [T in Type]?: Value | null }

/**
 * The telephones to send for what a form shows, given as type to number (of a list the first counts). The service puts
 * them in place of all it has, so those that the form did not show come along: pass them as `stored`.
 */
export const mapPhoneNumbersToArray = (
  numbers: Shown<Telephone['type'], string | readonly string[]>,
  stored: readonly Telephone[] | null = [],
): Telephone[] =>
  fillIn(stored, numbers, (type, number) => {
    const first = typeof number === 'string' ? number : number[0]
    return first ? [{ type, number: first }] : []
  })

/** The same for e-mail addresses, given as type to address. */
export const mapEmailAddressesToArray = (
  emails: Shown<Email['type'], string>,
  stored: readonly Email[] | null = [],
): Email[] => fillIn(stored, emails, (type, email) => [{ type, email }])

function fillIn<Type extends string, Entry extends { readonly type: Type }, Value>(
  stored: readonly Entry[] | null,
  shown: Shown<Type, Value>,
  toEntries: (type: Type, value: Value) => Entry[],
): Entry[] {
  const written = (type: Type) => {
    const value = shown[type]
    return value ? toEntries(type, value) : []
  }
  const entries = stored ?? []
  const places = new Map(entries.map(({ type }, place) => [type, place]))
  const types = Object.keys(shown) as Type[]
  return [
    ...entries.flatMap((entry, place) =>
      types.includes(entry.type) && places.get(entry.type) === place ? written(entry.type) : [entry],
    ),
    ...types.filter((type) => !places.has(type)).flatMap(written),
  ]
}
