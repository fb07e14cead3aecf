/*
 * Lists a company's contacts from the store and lets each be unlinked with a swipe. The tab shows
 * the linking spinner and a single error above the list, and hands the company id and onError down
 * to the rows. A row sends its own request and reports a failure upwards, so the message is held
 * by the tab's parent and comes back down as the error prop.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { ContactRow } from '@/features/companies/detail/ContactRow'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/contacts/actions'
import { linkTo } from '@/records/contacts/helpers'
import { contactsByCompanyIdSelectorFactory } from '@/records/contacts/selectors'
import type { Contact } from '@/records/types/people'
import { Icon } from '@/ui/buttons/ActionIcon'
import { Spinner } from '@/ui/feedback/Spinner'
import { EmptyViewContacts } from '@/ui/feedback/emptyViews'
import { ErrorMessages } from '@/ui/feedback/Error'
import type { LoadStatus } from '@/ui/kit/useLoad'
import { useRequest } from '@/ui/kit/useRequest'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'
import { centred } from '@/ui/layout/centred'
import { PagedSectionList } from '@/ui/pagedList/PagedSectionList'
import { SectionRow } from '@/ui/pagedList/SectionRow'
import { wholeList } from '@/ui/pagedList/wholeList'
import { SwipeRow } from '@/ui/rows/SwipeRow'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface Unlinking {
  companyId: string
  /** Called without an error when a new try starts. */
  onError: (error?: unknown) => void
}

/**
 * Linking happens in a card outside this component, so its progress and its error have to come in
 * as props.
 */
interface CompanyContactsTabProps extends Unlinking {
  load: LoadStatus
  isLinking: boolean
  error: unknown
}

/**
 * What the rest collects is the Unlinking part, which goes to each row as it is.
 */
export function CompanyContactsTab({ load, isLinking, error, ...unlinking }: CompanyContactsTabProps) {
  const contacts = useSelectorFor(contactsByCompanyIdSelectorFactory, unlinking.companyId)
  return (
    <>
      {/* Outside the list: a row far down may be the one that failed. */}
      <View style={[centred, styles.notices]}>
        {isLinking && <Spinner color={Tints.mint} style={styles.notice} />}
        <ErrorMessages error={error} style={styles.notice} />
      </View>
      <PagedSectionList
        {...wholeList(load, contacts)}
        ignoresTabletMode
        renderRow={(contact, place) => (
          <SectionRow {...place}>
            <LinkedContact contact={contact} {...unlinking} />
          </SectionRow>
        )}
        empty={<EmptyViewContacts />}
      />
    </>
  )
}

/** Each row has its own request, so several can be unlinked at once. It stays until the service has agreed. */
function LinkedContact({ contact, companyId, onError }: Unlinking & { contact: Contact }) {
  // Held here and not left to the SwipeRow, so that a failed request can close the row.
  const [isOpen, setIsOpen] = useState(false)
  // No success callback is given: the row is drawn from the store's contacts, so it goes when they
  // change. A failure closes the row first and then passes the error up, where it shows above the
  // list.
  const unlink = useRequest(actionCreators.unlinkContactFromCompany, undefined, (error) => {
    setIsOpen(false)
    onError(error)
  })
  return (
    <SwipeRow
      isOpen={isOpen}
      onOpenChange={setIsOpen}
      openText={translate('alert.unlink_contact')}
      buttonText={translate('alert.unlink')}
      buttonWidth={75}
      buttonColor={Tints.error}
      buttonContent={
        unlink.isPending ? <Spinner color={Tints.white} /> : <Icon icon={icons.trashFilled} color={Tints.white} />
      }
      onButtonPress={() => {
        // Clears the message of an earlier try before the new request goes out. Otherwise the old
        // error would stay on view while the new try is still under way.
        onError()
        unlink.send({ unlinkedCompanies: [{ id: companyId }], contactId: contact.id })
      }}
    >
      <ContactRow contact={contact} position={linkTo(companyId, contact)?.position} />
    </SwipeRow>
  )
}

const styles = StyleSheet.create({
  notices: { backgroundColor: Tints.neutralLight },
  notice: { marginVertical: 2 * Metrics.gridSize },
})
