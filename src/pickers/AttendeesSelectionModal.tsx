/*
 * Lets the user choose who attends a calendar event, from colleagues and contacts. Two lists, each
 * with its own loading and error state, feed three tabs: one joins them with the contacts first,
 * the others show one kind each. The attendees chosen before go in as they came, perhaps without a
 * name; names are looked up only for drawing and searching them. Saving is left to the caller's
 * `onSave`.
 */
import { useDispatch, useSelector } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { createQuery } from '@/core/kit/pagedList'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { selectById as selectUsersById } from '@/core/users/selectors'
import { translate } from '@/localisation/translate'
import { MultiSelect } from '@/pickers/generic/MultiSelect'
import type { AttendeeChoice, SelectAttendeesParams } from '@/pickers/params'
import { fullName, renderUnticked, tickedPeople } from '@/pickers/people'
import { attendeeLists } from '@/pickers/search/selectors'
import { searchAll, useOnClose, usePickerList } from '@/pickers/search/usePickerList'
import { selectContactsById } from '@/records/contacts/selectors'
import { useHasPermission } from '@/ui/kit/useAccount'

const queryFor = (term = '') => createQuery(term)
const isColleague = ({ type }: AttendeeChoice) => type === 'user'

export function AttendeesSelectionModal({ calendarEvent: { attendees, creator }, onSave }: SelectAttendeesParams) {
  const dispatch = useDispatch()
  const colleagues = usePickerList(attendeeLists.users, queryFor)
  const contacts = usePickerList(attendeeLists.contacts, queryFor)
  const both = [colleagues, contacts]
  useOnClose(() => both.forEach(({ reset }) => reset()))
  const users = useSelector(selectUsersById)
  const named = useNamedAttendee()

  // The form closes itself when it is done, and the choice made so far is still here.
  function openContactForm() {
    navigationService.open({ routeName: ROUTES.MODALS_CONTACTS_ADD })
    dispatch(track(EVENTS.CONTACT.STARTED_ADDING, SOURCES.CONTACT.OVERVIEW))
  }
  // Without the permission this is undefined, and neither tab that takes it has an action to add a
  // contact.
  const addContact = useHasPermission(PERMISSION_MODULES.CONTACTS) ? openContactForm : undefined
  // If both lists fail, the joined tab shows the error of the colleagues, who come first in
  // `both`.
  const failed = both.filter(({ tab }) => tab.error)

  return (
    <MultiSelect<AttendeeChoice>
      title={translate('general.edit_attendees')}
      tabs={{
        [translate('calendarevent.all_attendees')]: {
          data: [...contacts.rows, ...colleagues.rows],
          renderItem: renderUnticked,
          // The kind is part of the key, since a user and a contact may share an id: "user/7" and
          // "contact/7" stay apart.
          keyExtractor: ({ type, id }) => `${type}/${id}`,
          onSearch: searchAll(contacts, colleagues),
          isLoading: both.some(({ tab }) => tab.isLoading),
          error: failed[0]?.tab.error,
          // Only the lists that failed are asked for again; the rows of the other stay as they
          // are.
          onRetry: () => failed.forEach(({ tab }) => tab.onRetry()),
          createItemAction: addContact,
        },
        [translate('general.contacts')]: {
          ...contacts.tab,
          data: contacts.rows,
          renderItem: renderUnticked,
          // Whoever isn't a user counts as a contact, the same split that the lookup of names
          // makes.
          selectedFilter: (attendee) => !isColleague(attendee),
          createItemAction: addContact,
        },
        [translate('general.colleagues')]: {
          ...colleagues.tab,
          data: colleagues.rows,
          renderItem: renderUnticked,
          selectedFilter: isColleague,
        },
      }}
      selectedItems={attendees}
      onSave={onSave}
      renderSelectedItem={(attendee) => tickedPeople.renderSelectedItem(named(attendee))}
      renderDisabledItem={(attendee) => tickedPeople.renderDisabledItem(named(attendee))}
      // A creator who has been deleted can be taken out.
      disabledItemFilter={({ type, id }) => type !== 'contact' && id === creator?.id && users.has(id)}
      selectedSearchFilter={(attendee, text) => fullName(named(attendee)).toLowerCase().includes(text.toLowerCase())}
    />
  )
}

/** An attendee who came as a bare reference gets a name once the record is there. Until then the kind stands for it. */
function useNamedAttendee() {
  const users = useSelector(selectUsersById)
  const contacts = useSelector(selectContactsById)
  // A function comes back instead of a name because it is called once for each row, where hooks
  // can't be.
  return (attendee: AttendeeChoice): AttendeeChoice => {
    if (fullName(attendee)) return attendee
    if (isColleague(attendee)) return users.get(attendee.id) ?? { ...attendee, name: translate('general.colleague') }
    return contacts.get(attendee.id) ?? { ...attendee, name: translate('contact.contact') }
  }
}
