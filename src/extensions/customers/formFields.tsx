/*
 * Holds the inputs that contact and company forms share, bound to the form values by name. The
 * field presets are plain props to spread, so a form can reuse the keyboard and validation with a
 * name and label of its own. The identification field also reads the addresses in the form, and so
 * follows them while they are edited.
 */
import { TextField } from '@/forms/fields/TextField'
import { formOf } from '@/forms/formOf'
import { KeyboardType } from '@/forms/keyboard'
import { validateEmailAddress, validatePhoneNumber } from '@/forms/validation/validators'
import { isTranslationKey, translate } from '@/localisation/translate'
import type { CompanyFormValues } from '@/records/companies/types'
import type { ContactFormValues } from '@/records/contacts/types'

// The fields that the forms of contacts and of companies both have.

type Values = Pick<
  ContactFormValues & CompanyFormValues,
  'phone' | 'fax' | 'primary_email' | 'website' | 'iban' | 'bic' | 'national_identification_number' | 'addresses'
>

/**
 * Typed on the picked values only, so a name that isn't in `Values` doesn't compile here.
 */
const { Field, useValue } = formOf<Values>()

/** To spread into a `Field`. */
export const phoneField = { as: TextField, keyboardType: KeyboardType.PHONE, validate: validatePhoneNumber } as const

/**
 * Without `autoCapitalize: 'none'` the keyboard could start an address with a capital.
 */
export const emailField = {
  as: TextField,
  keyboardType: KeyboardType.EMAIL,
  autoCapitalize: 'none',
  validate: validateEmailAddress,
} as const

export const remarksField = { as: TextField, multiline: true, numberOfLines: 5 } as const

export const ChannelFields = () => (
  <>
    <Field name="phone" {...phoneField} label={translate('communication.phone')} />
    <Field name="fax" {...phoneField} label={translate('communication.fax')} />
    <Field name="primary_email" {...emailField} label={translate('communication.email')} />
    <Field name="website" as={TextField} label={translate('communication.website')} autoCapitalize="none" />
  </>
)

export const BankFields = () => (
  <>
    <Field name="iban" as={TextField} label={translate('communication.iban')} />
    <Field name="bic" as={TextField} label={translate('communication.bic')} />
  </>
)

interface IdentificationFieldProps {
  /** The country that gives the number its name. Without one the field hides, and its value stays. */
  countryOf: (addresses: Values['addresses']) => string | false
  autoCapitalize?: 'none'
}

export function IdentificationField({ countryOf, autoCapitalize }: IdentificationFieldProps) {
  // The hook runs before the early return, as hooks must. A country `nl` gives a key ending in
  // `.nl`; a `false` ends up in the key as the text `false`, and the check below then finds no
  // translation for it.
  const label = `communication.national_identification_number.${useValue(({ addresses }) => countryOf(addresses))}`
  if (!isTranslationKey(label)) return null
  return (
    <Field
      name="national_identification_number"
      as={TextField}
      label={translate(label)}
      autoCapitalize={autoCapitalize}
    />
  )
}
