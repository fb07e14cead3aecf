import { toIds } from '@/core/kit/records'
import { LinkedCustomers } from '@/extensions/customers/LinkedCustomers'
import { formOf } from '@/forms/formOf'
import { translate } from '@/localisation/translate'
import type { CompanyFormValues } from '@/records/companies/types'
import type { Identified } from '@/records/types/common'

const { useForm, useValue } = formOf<CompanyFormValues>()

/** The company's contacts, as far as they are loaded. Whom the user takes out is noted apart. */
export function LinkedContacts() {
  const form = useForm()
  const contacts = useValue((values) => values.contacts) ?? []
  function change(next: readonly Identified[]) {
    const kept = new Set(toIds(next))
    const known = [...(form.getState().values.removedContactIds ?? []), ...toIds(contacts)]
    form.batch(() => {
      form.change('contacts', next)
      form.change(
        'removedContactIds',
        known.filter((id) => !kept.has(id)),
      )
    })
  }
  return (
    <LinkedCustomers type="contact" entries={contacts} onChange={change} addText={translate('company.link_contact')} />
  )
}
