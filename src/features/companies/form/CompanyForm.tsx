/*
 * Lays out a company's fields in a fixed order and leaves submitting, saving and deleting to the
 * screen around it. Fields refer to their value by name, so the company's data does not come in as
 * props; the one prop, the id, goes to the linked contacts alone. Sections that carry a name can
 * be the place where the form opens.
 */
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { EditableCustomFields } from '@/extensions/customFields/EditableCustomFields'
import {
  BankFields,
  ChannelFields,
  emailField,
  IdentificationField,
  remarksField,
} from '@/extensions/customers/formFields'
import { LinkedContacts } from '@/features/companies/form/LinkedContacts'
import { companyFormSections as sections } from '@/features/companies/formSections'
import { LinkedAddresses } from '@/forms/addresses/LinkedAddresses'
import { TextField } from '@/forms/fields/TextField'
import { formOf } from '@/forms/formOf'
import { FormSection } from '@/forms/FormSection'
import { LinkedTags } from '@/forms/select/LinkedTags'
import { SelectUserField } from '@/forms/select/SelectUserField'
import { validateVatNumber } from '@/forms/validation/validators'
import { translate } from '@/localisation/translate'
import { shouldShowNationalIdentificationNumber } from '@/records/companies/helpers'
import type { CompanyFormValues } from '@/records/companies/types'
import { useFeatureFlag } from '@/ui/kit/useAccount'

/**
 * Made once at module level. Calling `formOf` while rendering could give a new component type each
 * time, and React would then remount the inputs and lose the cursor.
 */
const { Field } = formOf<CompanyFormValues>()

/** The fields of the add and the edit screen. `id` is that of the company that is edited. */
export function CompanyForm({ id }: { id?: string }) {
  // Without the files, the detail has a tab in which contacts are linked.
  const hasContacts = useFeatureFlag(FEATURE_FLAG_KEYS.VIEW_CUSTOMER_FILES)
  // Props written after a spread win, so the label and the placeholder stand after `emailField`
  // and `remarksField`. The identification field receives the helper function itself, not its
  // result. While a company is being added `id` is undefined, which `LinkedContacts` accepts.
  return (
    <>
      <FormSection>
        <Field name="name" as={TextField} label={translate('company.name')} required />
      </FormSection>
      <Field name="tags" as={LinkedTags} />
      <Field name="addresses" as={LinkedAddresses} forType="company" />
      <FormSection name={sections.CONTACT_INFO} title={translate('communication.contact_information')}>
        <ChannelFields />
      </FormSection>
      {hasContacts && <LinkedContacts companyId={id} />}
      <FormSection name={sections.BILLING_INFO} title={translate('communication.billing_information')}>
        <Field name="vat_number" as={TextField} label={translate('communication.vat')} validate={validateVatNumber} />
        <IdentificationField countryOf={shouldShowNationalIdentificationNumber} />
        <BankFields />
        <Field name="invoicing_email" {...emailField} label={translate('communication.invoice_mail')} />
      </FormSection>
      <EditableCustomFields context="company" />
      <FormSection name={sections.RESPONSIBLE_USER} title={translate('communication.responsible')}>
        <Field name="responsible_user" as={SelectUserField} label={translate('communication.responsible_user')} />
      </FormSection>
      <FormSection name={sections.REMARKS} title={translate('communication.remarks')}>
        <Field name="remarks" {...remarksField} placeholder={translate('company.add_remarks')} />
      </FormSection>
    </>
  )
}
