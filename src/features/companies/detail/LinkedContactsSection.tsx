/*
 * Shows the start of a company's linked contacts within its details. The contacts come from the
 * store and the load passed in is used only for its error, so contacts that are already held stay
 * on view when a load fails.
 */
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import type { Editable } from '@/extensions/customers/sections'
import { ContactRow } from '@/features/companies/detail/ContactRow'
import { translate } from '@/localisation/translate'
import { contactsByCompanyIdSelectorFactory } from '@/records/contacts/selectors'
import { DetailSection } from '@/ui/detail/DetailSection'
import { RecordRow } from '@/ui/detail/rows'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import type { LoadStatus } from '@/ui/kit/useLoad'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'

/**
 * Five contacts are all shown without a further row; with six, the first five appear and the row
 * that leads to the full list.
 */
const SHOWN_CONTACTS = 5

/** The first few contacts of a company, and the way to all of them. */
export function LinkedContactsSection(props: Editable & { companyId: string; load: LoadStatus }) {
  const { companyId, load, onEditPress } = props
  const contacts = useSelectorFor(contactsByCompanyIdSelectorFactory, companyId)
  // Passes only the id, as the screen it opens reads the contacts from the store itself.
  const viewAll = () =>
    navigationService.open({ routeName: ROUTES.MENU_COMPANIES_LINKED_CONTACTS, params: { companyId } })
  return (
    <DetailSection title={translate('company.linked_contacts')} onEditPress={onEditPress}>
      {contacts.slice(0, SHOWN_CONTACTS).map((contact) => (
        <ContactRow key={contact.id} contact={contact} />
      ))}
      {contacts.length > SHOWN_CONTACTS && (
        <RecordRow name={translate('company.view_all_linked_contacts')} onPress={viewAll} />
      )}
      {load.error ? <LoadFailedLine error={load.error} onRetry={load.retry} /> : null}
    </DetailSection>
  )
}
