/*
 * Hands a company's contacts from the store to the shared link editor. What is already linked goes
 * in as `stored`, while the field itself is bound to `links` in the form values.
 */
import { LinkedCustomers } from '@/extensions/customers/LinkedCustomers'
import { companyFormSections } from '@/features/companies/formSections'
import { formOf } from '@/forms/formOf'
import { translate } from '@/localisation/translate'
import type { CompanyFormValues } from '@/records/companies/types'
import { contactsByCompanyIdSelectorFactory } from '@/records/contacts/selectors'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'

const { Field } = formOf<CompanyFormValues>()

/** The company's contacts, as far as they are loaded. */
export function LinkedContacts({ companyId = '' }: { companyId?: string }) {
  // A company that is still being added has no id. The default keeps the argument a string, so the
  // hook can run on every render.
  const stored = useSelectorFor(contactsByCompanyIdSelectorFactory, companyId)
  return (
    <Field
      name="links"
      as={LinkedCustomers}
      type="contact"
      section={companyFormSections.LINKED_CONTACTS}
      title={translate('company.linked_contacts')}
      stored={stored}
      addText={translate('company.link_contact')}
    />
  )
}
