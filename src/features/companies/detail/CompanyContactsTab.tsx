import { ContactRow } from '@/features/companies/detail/ContactRow'
import { contactsByCompanyIdSelectorFactory } from '@/records/contacts/selectors'
import type { Contact } from '@/records/types/people'
import { EmptyViewContacts } from '@/ui/feedback/emptyViews'
import type { LoadStatus } from '@/ui/kit/useLoad'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'
import { PagedSectionList } from '@/ui/pagedList/PagedSectionList'
import { SectionRow } from '@/ui/pagedList/SectionRow'
import { wholeList } from '@/ui/pagedList/wholeList'

/** A contact may work for several companies, with another function at each. */
const positionAt = (companyId: string, { companies }: Contact) =>
  companies?.find(({ company }) => company.id === companyId)?.position

export function CompanyContactsTab({ companyId, load }: { companyId: string; load: LoadStatus }) {
  const contacts = useSelectorFor(contactsByCompanyIdSelectorFactory, companyId)
  return (
    <PagedSectionList
      {...wholeList(load, contacts)}
      renderRow={(contact, place) => (
        <SectionRow {...place}>
          <ContactRow contact={contact} position={positionAt(companyId, contact)} />
        </SectionRow>
      )}
      empty={<EmptyViewContacts />}
    />
  )
}
