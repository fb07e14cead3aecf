import { toIds } from '@/core/kit/records'
import { LinkedCustomers } from '@/extensions/customers/LinkedCustomers'
import { formOf } from '@/forms/formOf'
import { translate } from '@/localisation/translate'
import type { CompanyFormValues } from '@/records/companies/types'
import { contactsByCompanyIdSelectorFactory } from '@/records/contacts/selectors'
import type { Identified } from '@/records/types/common'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'

const { useForm, useValue } = formOf<CompanyFormValues>()

/** The company's contacts, as far as they are loaded, with what the user has changed in them. */
export function LinkedContacts({ companyId = '' }: { companyId?: string }) {
  const form = useForm()
  const stored = toIds(useSelectorFor(contactsByCompanyIdSelectorFactory, companyId))
  const added = useValue(({ addedContactIds }) => addedContactIds) ?? []
  const removed = useValue(({ removedContactIds }) => removedContactIds) ?? []
  const shown = [...new Set([...added, ...stored.filter((id) => !removed.includes(id))])].map((id) => ({ id }))
  function change(next: readonly Identified[]) {
    const kept = toIds(next)
    form.batch(() => {
      form.change(
        'addedContactIds',
        kept.filter((id) => !stored.includes(id)),
      )
      form.change(
        'removedContactIds',
        [...new Set([...removed, ...stored])].filter((id) => !kept.includes(id)),
      )
    })
  }
  return (
    <LinkedCustomers type="contact" entries={shown} onChange={change} addText={translate('company.link_contact')} />
  )
}
