import { useEffect, useRef, useState } from 'react'
import { LinkedCustomers } from '@/extensions/customers/LinkedCustomers'
import { TextField } from '@/forms/fields/TextField'
import type { Binding, Input } from '@/forms/kit/types'
import { translate } from '@/localisation/translate'
import type { CompanyEntry } from '@/records/contacts/types'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'

/** Where the contact works, and as what. */
export function LinkedCompanies({ value, onChange }: Binding<readonly CompanyEntry[]>) {
  const companies = value ?? []
  const [atFirst] = useState(companies)
  const setPosition = (id: string, position: string) =>
    onChange(companies.map((company) => (company.id === id ? { ...company, position } : company)))
  return (
    <LinkedCustomers type="company" entries={companies} onChange={onChange} addText={translate('contact.link_company')}>
      {(company) => (
        <FunctionField
          value={company.position}
          onChange={(position) => setPosition(company.id, position)}
          wasJustPicked={!atFirst.includes(company) && company.position === undefined}
        />
      )}
    </LinkedCustomers>
  )
}

/** That of a new company takes the cursor. Not by `autoFocus`: it appears while the picker still covers the form. */
function FunctionField({ wasJustPicked, ...field }: Binding<string> & { wasJustPicked: boolean }) {
  const isInFront = useIsScreenInFront()
  const input = useRef<Input>(null)
  const wantsCursor = useRef(wasJustPicked)
  useEffect(() => {
    if (!isInFront || !wantsCursor.current) return
    const frame = requestAnimationFrame(() => {
      wantsCursor.current = false
      input.current?.focus()
    })
    return () => cancelAnimationFrame(frame)
  }, [isInFront])
  return (
    <TextField {...field} label={translate('communication.function')} passRef={(own) => void (input.current = own)} />
  )
}
