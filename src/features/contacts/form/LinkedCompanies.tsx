import { useState } from 'react'
import { LinkedCustomers } from '@/extensions/customers/LinkedCustomers'
import { TextField } from '@/forms/fields/TextField'
import type { Binding } from '@/forms/kit/types'
import { translate } from '@/localisation/translate'
import type { CompanyEntry } from '@/records/contacts/types'

/** Where the contact works, and as what. The cursor goes to the function at a company that was just picked. */
export function LinkedCompanies({ value, onChange }: Binding<readonly CompanyEntry[]>) {
  const companies = value ?? []
  const [atFirst] = useState(companies)
  const setPosition = (id: string, position: string) =>
    onChange(companies.map((company) => (company.id === id ? { ...company, position } : company)))
  return (
    <LinkedCustomers type="company" entries={companies} onChange={onChange} addText={translate('contact.link_company')}>
      {(company) => (
        <TextField
          label={translate('communication.function')}
          value={company.position}
          onChange={(position) => setPosition(company.id, position)}
          autoFocus={!atFirst.includes(company)}
        />
      )}
    </LinkedCustomers>
  )
}
