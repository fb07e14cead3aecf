/*
 * Builds the contacts tab of a company and holds the state of linking. The add button opens a
 * picker; the contact picked is kept in state, which puts up the card that asks for their
 * function. Finishing the card sends the request, and its success clears the contact and with it
 * the card. Unlinking happens in the tab's rows, which report here.
 */
import { useState } from 'react'
import { icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { dispatch } from '@/core/store'
import { pickCustomer } from '@/extensions/customers/pickCustomer'
import { CompanyContactsTab } from '@/features/companies/detail/CompanyContactsTab'
import { LinkContactToCompanyCard } from '@/features/companies/detail/LinkContactToCompanyCard'
import { translate } from '@/localisation/translate'
import { isAndroidLook } from '@/platform/device'
import type { MappedCompany } from '@/records/companies/types'
import { actionCreators } from '@/records/contacts/actions'
import type { Contact } from '@/records/types/people'
import type { DetailTab } from '@/ui/detail/Detail'
import type { LoadStatus } from '@/ui/kit/useLoad'
import { useRequest } from '@/ui/kit/useRequest'

/** The tab in which a company's contacts are linked and unlinked. `load` is that of their first page. */
export function useContactsTab({ id, name }: MappedCompany, load: LoadStatus): DetailTab {
  const [picked, setPicked] = useState<Contact>()
  const [unlinkError, setUnlinkError] = useState<unknown>()
  // Clears the contact only if it is still the one that was linked. If the user cancels the card
  // of one contact and picks another before the answer comes, the second card stays.
  const link = useRequest(actionCreators.linkContactToCompany, (_linked, { contactId }) =>
    setPicked((current) => (current?.id === contactId ? undefined : current)),
  )

  function pick() {
    // The request's error outlives the card that showed it, so without this the next contact's
    // card would open with the old message.
    link.clearError()
    pickCustomer('contact', setPicked)
    dispatch(track(EVENTS.CONTACT.STARTED_ADDING, SOURCES.COMPANY.CONTACT_TAB))
  }

  function finish(contact: Contact, position?: string) {
    // An unlink error takes precedence over a link error in the tab, so an old one would hide the
    // outcome of this request.
    setUnlinkError(undefined)
    link.send({ newLinkedCompanies: [{ id, position }], contactId: contact.id })
  }

  // While the card is up it shows the request's progress and error itself, so the tab gets
  // neither. If the card is cancelled during a request, the tab takes over both.
  return {
    id: 'contacts',
    title: translate('tabs.contacts'),
    content: (
      <>
        <CompanyContactsTab
          companyId={id}
          load={load}
          isLinking={link.isPending && !picked}
          error={picked ? undefined : (unlinkError ?? link.error)}
          onError={(error) => {
            // Also runs when a new unlinking starts, with no error, and then both messages go.
            link.clearError()
            setUnlinkError(error)
          }}
        />
        {picked && (
          <LinkContactToCompanyCard
            contact={picked}
            companyName={name}
            status={link}
            onFinish={(position) => finish(picked, position)}
            onCancel={() => setPicked(undefined)}
          />
        )}
      </>
    ),
    action: { icon: isAndroidLook ? icons.addContact : icons.add, label: translate('contact.add'), onPress: pick },
    onPress: () => dispatch(track(EVENTS.COMPANY.SELECTED_CONTACTS_TAB, SOURCES.COMPANY.DETAIL)),
  }
}
