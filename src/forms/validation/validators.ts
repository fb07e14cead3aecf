import type { TranslationKey } from '@/localisation/catalogue'
import { getTense, parseToDate, tenses } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { EMAIL_REGEX, PHONE_REGEX, TAB_DASH_DOT_SPACE_REGEX, VAT_REGEX_PER_COUNTRY } from './patterns'

// Each check gives null for a right value and else its message. An empty value passes all but the required checks.

type Maybe<Value> = Value | null | undefined

const unless = (isRight: unknown, message: TranslationKey) => (isRight ? null : translate(message))

const isAbsent = (value: unknown): value is null | undefined | '' =>
  value === null || value === undefined || value === ''

export const fieldHasValue = (value: unknown) => (typeof value === 'string' || Array.isArray(value)) && value.length > 0

/** 0 and "no" are answers; an empty list is none. */
export const fieldIsRequired = (value: unknown) =>
  unless(Array.isArray(value) ? value.length : !isAbsent(value), 'validation.required')

export const validateRequiredCustomer = (customer: Maybe<{ readonly id?: string | null }>) =>
  unless(customer?.id, 'validation.required')

export const validateStartDateBeforeEndDate = ({ startsAt, endsAt }: { startsAt: Maybe<Date>; endsAt: Maybe<Date> }) =>
  unless(!startsAt || !endsAt || endsAt > startsAt, 'validation.enddate_before_startdate')

export const removeWhiteSpace = (text: string) => text.replace(/\s/g, '')

export const validatePhoneNumber = (text: Maybe<string>) =>
  unless(!text || PHONE_REGEX.test(removeWhiteSpace(text)), 'validation.invalid_phone')

export const validateEmailAddress = (text: Maybe<string>) =>
  unless(!text || EMAIL_REGEX.test(text), 'validation.invalid_email')

/** "12." and "12.0" are whole numbers too: a number field leaves them as they were typed. */
export const validateInteger = (value: Maybe<string | number>) =>
  unless(isAbsent(value) || /^(-?\d+(\.0*)?)?$/.test(String(value).trim()), 'validation.integer')

export const removeTabDashDotSpaceFromString = (text: string) => text.replace(TAB_DASH_DOT_SPACE_REGEX, '')

/** Only Belgian numbers have their check digits tried. The older ones of nine digits lack the 0 in front. */
export function isModuloNumberValid(prefix: string, number: string) {
  if (prefix !== 'BE') return true
  const digits = number.padStart(10, '0')
  return Number(digits.slice(8)) + (Number(digits.slice(0, 8)) % 97) === 97
}

export function validateVatNumber(text: Maybe<string>) {
  if (!text) return null
  const prefix = text.slice(0, 2).toUpperCase()
  const number = removeTabDashDotSpaceFromString(text.slice(2))
  const isRight = VAT_REGEX_PER_COUNTRY[prefix]?.test(number) && isModuloNumberValid(prefix, number)
  return unless(isRight, 'validation.invalid_vat_number')
}

export function selectedDateIsAfterToday(value: Maybe<Date | string>) {
  if (!value) return null
  const date = parseToDate(value)
  const isLater = !Number.isNaN(date.getTime()) && getTense(date) === tenses.FUTURE
  return unless(isLater, 'validation.date_should_be_in_the_future')
}

/** In percent. */
export function validateDealProbability(value: Maybe<string | number>) {
  if (Number(value) < 0) return translate('validation.probability_too_low')
  return Number(value) > 100 ? translate('validation.probability_too_high') : null
}
