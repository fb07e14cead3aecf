import type { MappedCompany } from '@/records/companies/types'
import type { MappedContact } from '@/records/contacts/types'
import { formatAddressForExternalApps } from '@/ui/contactActions/contactPerson'
import { ContactBar } from '@/ui/contactBar/ContactBar'

/** The bar under a customer's name. A company isn't texted, even when it has a mobile number. */
export function CustomerBar({ customer }: { customer: MappedContact | MappedCompany }) {
  const isContact = customer.type === 'contact'
  return (
    <ContactBar
      type={isContact ? 'CONTACT' : 'COMPANY'}
      customer={{ type: customer.type, id: customer.id }}
      phone={customer.phone}
      mobile={isContact ? customer.mobile : undefined}
      email={customer.primary_email}
      addresses={customer.addresses.map(({ type, address }) => ({
        type,
        fullAddress: formatAddressForExternalApps(address),
      }))}
    />
  )
}
