/*
 * Asks whether the scanned card updates a contact that is known already or becomes a new one. The
 * store supplies the scanned contact and the contacts that resemble it, Step draws the frame, and
 * the answer goes out as a merge or a save action. Both answers pass through useChoose, which
 * refuses them while a save is running.
 */
import { useDispatch, useSelector } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { getEntityName } from '@/core/users/entityName'
import { translate } from '@/localisation/translate'
import { NamedAvatar } from '@/ui/avatars/NamedAvatar'
import { actionCreators } from './actions'
import { ChoiceCard } from './ChoiceCard'
import { selectBusinessCardScanner } from './selectors'
import { Step, useChoose } from './Step'
import type { MergeTarget, SimilarContact } from './types'

const source = SOURCES.BCS.CONTACT_ACTION_SCREEN

/** "Buyer at The Mill", as far as that is known. */
const roleOf = ({ companies: [link] = [] }: SimilarContact) =>
  [link?.position, link?.name].filter(Boolean).join(` ${translate('contact.at')} `)

/** Does the card update a contact, or is it a new one? */
export function SimilarContacts() {
  const dispatch = useDispatch()
  const choose = useChoose()
  const scan = useSelector(selectBusinessCardScanner)
  const { scannedContact, similarContacts, isFetchingSimilarContacts: isPending, similarContactsError: error } = scan
  // Stays false while the search runs or when it failed, so that "no similar contacts" is only
  // said after a real answer.
  const isUnknown = !isPending && !error && similarContacts.length === 0

  // Serves the cards and the picker alike, so a contact merges in the same way wherever it was
  // chosen.
  const update = (contact: MergeTarget) =>
    choose(actionCreators.mergeBusinessCardWithExistingContact({ contact }), track(EVENTS.CONTACT.EDITED, source))

  // Moves between two places: a card titled with the scanned name when nothing similar was found,
  // otherwise the button in the bottom bar. That button is there during the search and after a
  // failure too, so adding a contact doesn't have to wait for the answer.
  const add = {
    text: translate('contact.add_as_new'),
    onPress: () => choose(actionCreators.saveBusinessCardAsNewContact(), track(EVENTS.CONTACT.ADDED, source)),
  }

  function pick() {
    navigationService.open({
      routeName: ROUTES.MODALS_SIMILAR_CONTACTS_SELECT,
      params: { onSelect: update },
    })
    dispatch(track(EVENTS.BCS.SEARCH_SIMILAR_CONTACT, source))
  }

  // The role line joins only the parts that exist: "Buyer" and "The Mill" are joined by the
  // translated "at", "The Mill" alone stands without it, and a contact without companies gives an
  // empty string, which ChoiceCard hides.
  return (
    <Step
      search={{ isPending, error, retry: () => dispatch(actionCreators.fetchSimilarContacts(scannedContact)) }}
      message={translate(isUnknown ? 'contact.no_similar_contacts' : 'contact.similar_contacts')}
      pick={{
        text: translate(isUnknown ? 'contact.update_existing_contact' : 'contact.search_for_contact'),
        onPress: pick,
      }}
      add={isUnknown ? undefined : add}
    >
      {isUnknown ? <ChoiceCard title={getEntityName(scannedContact)} {...add} /> : null}
      {similarContacts.map((contact) => (
        <ChoiceCard
          key={contact.id}
          avatar={<NamedAvatar id={contact.id} firstName={contact.first_name} lastName={contact.last_name} />}
          title={getEntityName(contact)}
          meta={roleOf(contact)}
          text={translate('contact.update_contact')}
          onPress={() => update(contact)}
        />
      ))}
    </Step>
  )
}
