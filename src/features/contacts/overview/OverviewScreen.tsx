/*
 * Sets up the general customer overview for contacts, with a button that adds a contact and one
 * that scans a business card. Searching goes through searchContacts, and the selectors read the
 * results back from state.contactOverview, so both halves have to speak of the same list.
 */
import { icons } from '@/common/assets/images'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { CustomerOverview } from '@/extensions/customers/CustomerOverview'
import { actionCreators } from '@/features/contacts/overview/actions'
import { scanCard } from '@/features/contacts/scanner/navigation'
import { translate } from '@/localisation/translate'
import { contactListSelectors } from '@/records/customers/listSelectors'
import { EmptyViewContacts } from '@/ui/feedback/emptyViews'
import { Header } from '@/ui/header/Header'

/**
 * Built once outside the component, so every render hands CustomerOverview the same object.
 */
const list = { actions: actionCreators.searchContacts, ...contactListSelectors((state) => state.contactOverview) }

const addContact = () => navigationService.open({ routeName: ROUTES.MODALS_CONTACTS_ADD })

export const OverviewScreen = () => (
  <CustomerOverview
    type="contact"
    title={translate('general.contacts')}
    list={list}
    add={{ icon: icons.addContact, label: translate('contact.add'), onPress: addContact }}
    Empty={EmptyViewContacts}
    buttons={
      <Header.Button
        icon={icons.cardScanner}
        accessibilityLabel={translate('card_scanner.scan_a_business_card')}
        onPress={() => scanCard()}
      />
    }
  />
)
