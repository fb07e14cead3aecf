/*
 * Supports the form in which the user checks a scanned card: the order of its fields, their
 * validation and the mark each one gets. `isWrong` serves both the mark and the verdict on the
 * whole form, so they agree on what is invalid.
 */
import type { FormState } from 'final-form'
import { fieldIsRequired, validateEmailAddress, validatePhoneNumber } from '@/forms/validation/validators'
import { type CardField, cardFields, type CardFlags, type CardValues } from './types'

/** What was read comes first, and the names always do. */
export function orderFormFields(values: CardValues): readonly CardField[] {
  // With only email and fax read, the order is first_name, last_name, email, fax, and then the
  // empty fields in their usual order.
  const leads = (name: CardField) => name === 'first_name' || name === 'last_name' || values[name] !== ''
  return [...cardFields.filter(leads), ...cardFields.filter((name) => !leads(name))]
}

/**
 * Each gives an error text, or null if the value passes. A field without a validator can't be
 * wrong.
 */
export const validators: Partial<Record<CardField, (text?: string | null) => string | null>> = {
  // Trimmed first, so that spaces alone reach the check as an empty text.
  last_name: (text) => fieldIsRequired(text?.trim()),
  email: validateEmailAddress,
  phone: validatePhoneNumber,
  mobile: validatePhoneNumber,
  fax: validatePhoneNumber,
}

type Checked = Pick<FormState<CardValues>, 'values' | 'touched'>

const isWrong = (name: CardField, { values }: Checked) => Boolean(validators[name]?.(values[name]))

/** Nothing is wrong, and the user has looked at all that the reader was unsure of. */
export const allFieldsAreVerified = (form: Checked, doubts: CardFlags) =>
  cardFields.every((name) => !isWrong(name, form) && (!doubts[name] || form.touched?.[name]))

export function markOf(name: CardField, form: Checked, doubts: CardFlags) {
  // An invalid value outranks a doubtful one, even after the user has touched the field.
  if (isWrong(name, form)) return 'wrong'
  if (!form.values[name] || !doubts[name]) return undefined
  return form.touched?.[name] ? 'seen' : 'doubtful'
}

/**
 * Compares with the starting values, so a field that was changed and changed back is not included.
 */
export const editedFields = (before: CardValues, now: CardValues): CardFlags =>
  Object.fromEntries(cardFields.filter((name) => before[name] !== now[name]).map((name) => [name, true]))
