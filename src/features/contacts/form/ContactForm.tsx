/*
 * Lays out a contact's fields in a fixed order. It takes no props and keeps no state: the screen
 * around it supplies the values and handles submitting. Plain inputs are grouped in named
 * sections, where the form can open, and the addresses, companies, tags and custom fields have
 * editors of their own in between. A field finds its value by `name`, so renaming one here means
 * renaming it in the form values too.
 */
import { EditableCustomFields } from '@/extensions/customFields/EditableCustomFields'
import {
  BankFields,
  ChannelFields,
  IdentificationField,
  phoneField,
  remarksField,
} from '@/extensions/customers/formFields'
import { GenderSelection } from '@/features/contacts/form/GenderSelection'
import { LanguageSelection } from '@/features/contacts/form/LanguageSelection'
import { LinkedCompanies } from '@/features/contacts/form/LinkedCompanies'
import { contactFormSections as sections } from '@/features/contacts/formSections'
import { LinkedAddresses } from '@/forms/addresses/LinkedAddresses'
import { DatePicker } from '@/forms/fields/DatePicker'
import { TextField } from '@/forms/fields/TextField'
import { formOf } from '@/forms/formOf'
import { Columns, FormSection } from '@/forms/FormSection'
import { LinkedTags } from '@/forms/select/LinkedTags'
import { translate } from '@/localisation/translate'
import { shouldShowNationalIdentificationNumber } from '@/records/contacts/helpers'
import type { ContactFormValues } from '@/records/contacts/types'

/**
 * Kept at module level so that the component stays the same between renders and the inputs are not
 * remounted. Where a shared set such as `phoneField` or `remarksField` is spread, the label comes
 * after it and therefore wins. Of the fields written out here, only the last name is marked as
 * required.
 */
const { Field } = formOf<ContactFormValues>()

/** The fields of the add and the edit screen. */
export const ContactForm = () => (
  <>
    <FormSection name={sections.PERSONAL_INFO}>
      <Columns>
        <Field name="first_name" as={TextField} label={translate('communication.first_name')} />
        <Field name="last_name" as={TextField} label={translate('communication.last_name')} required />
      </Columns>
      <Columns>
        <Field name="gender" as={GenderSelection} label={translate('communication.gender')} />
        <Field name="birthdate" as={DatePicker} label={translate('communication.date_of_birth')} clearable />
      </Columns>
      <Field name="language" as={LanguageSelection} label={translate('communication.language')} />
      <IdentificationField countryOf={shouldShowNationalIdentificationNumber} autoCapitalize="none" />
    </FormSection>
    <FormSection name={sections.CONTACT_INFO} title={translate('contact.contact_info')}>
      <Field name="mobile" {...phoneField} label={translate('communication.mobile')} />
      <ChannelFields />
    </FormSection>
    <Field name="addresses" as={LinkedAddresses} forType="contact" />
    <LinkedCompanies />
    <Field name="tags" as={LinkedTags} />
    <FormSection name={sections.FINANCIAL_INFO} title={translate('contact.contact_financial_info')}>
      <BankFields />
    </FormSection>
    <EditableCustomFields context="contact" />
    <FormSection name={sections.REMARKS} title={translate('contact.background')}>
      <Field name="remarks" {...remarksField} label={translate('contact.add_background')} />
    </FormSection>
  </>
)
