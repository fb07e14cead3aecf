/*
 * Shows one contact in tabs and leads to its edit form. `RecordScreen` gets the id, the
 * permission, the fetch action and the selector, and calls its child function with the contact,
 * the load state and `whenRenewed`. `ContactDetail` turns these into the page. The edit button and
 * the sections of the details tab share one `edit` function.
 */
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { getEntityName } from '@/core/users/entityName'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { CustomerBar } from '@/extensions/customers/CustomerBar'
import { useCustomerForm } from '@/extensions/customers/useCustomerForm'
import { useCustomerTabs } from '@/extensions/customers/useCustomerTabs'
import { DetailsTab } from '@/features/contacts/detail/DetailsTab'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/contacts/actions'
import { mappedContactByIdSelectorFactory } from '@/records/contacts/selectors'
import type { MappedContact } from '@/records/contacts/types'
import { Detail } from '@/ui/detail/Detail'
import { RecordScreen } from '@/ui/detail/RecordScreen'
import type { RecordLoad } from '@/ui/kit/useRecordLoad'
import type { WhenRenewed } from '@/ui/kit/useWhenRenewed'

export const DetailScreen = ({ contactId: id }: ScreenProps<typeof ROUTES.MENU_CONTACTS_DETAIL>) => (
  <RecordScreen
    id={id}
    permission={PERMISSION_MODULES.CONTACTS}
    actions={actionCreators.fetchContact}
    request={id}
    selectorFor={mappedContactByIdSelectorFactory}
  >
    {(contact: MappedContact, load, whenRenewed) => (
      <ContactDetail contact={contact} load={load} whenRenewed={whenRenewed} />
    )}
  </RecordScreen>
)

interface ContactDetailProps {
  contact: MappedContact
  load: RecordLoad
  whenRenewed: WhenRenewed<MappedContact>
}

/**
 * A component of its own because it calls hooks, which do not belong in the render function passed
 * to `RecordScreen`.
 */
function ContactDetail({ contact, load, whenRenewed }: ContactDetailProps) {
  // `details` is a function that takes the content of its tab; the others are used as they are.
  // `files` may be absent, and its place in the list of tabs is then a falsy entry.
  const { details, activity, deals, files } = useCustomerTabs(contact)
  const openForm = useCustomerForm('contact')
  // The form opens with the contact that `whenRenewed` hands over, not with the one of this
  // render. The edit button calls this without a section, through an arrow function, so that the
  // press event is not taken for one.
  const edit = (section?: string) => whenRenewed((latest) => openForm(latest, section))
  return (
    <Detail
      load={load}
      title={getEntityName(contact)}
      subtitle={contact.role}
      bar={<CustomerBar customer={contact} />}
      edit={{ label: translate('contact.edit'), onPress: () => edit() }}
      tabs={[
        details(<DetailsTab contact={contact} onEdit={edit} />),
        activity,
        deals,
        files && { ...files, title: 'Files' },
      ]}
    />
  )
}
