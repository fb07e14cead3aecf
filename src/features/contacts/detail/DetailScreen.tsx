import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { getEntityName } from '@/core/users/entityName'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { CustomerBar } from '@/extensions/customers/CustomerBar'
import { useCustomerTabs } from '@/extensions/customers/useCustomerTabs'
import { editorOf } from '@/extensions/customers/editorOf'
import { DetailsTab } from '@/features/contacts/detail/DetailsTab'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/contacts/actions'
import { mappedContactByIdSelectorFactory } from '@/records/contacts/selectors'
import type { MappedContact } from '@/records/contacts/types'
import { Detail } from '@/ui/detail/Detail'
import { RecordScreen } from '@/ui/detail/RecordScreen'
import type { RecordLoad } from '@/ui/kit/useRecordLoad'

export const DetailScreen = ({ contactId: id }: ScreenProps<typeof ROUTES.MENU_CONTACTS_DETAIL>) => (
  <RecordScreen
    id={id}
    permission={PERMISSION_MODULES.CONTACTS}
    actions={actionCreators.fetchContact}
    request={id}
    selectorFor={mappedContactByIdSelectorFactory}
  >
    {(contact: MappedContact, load) => <ContactDetail contact={contact} load={load} />}
  </RecordScreen>
)

function ContactDetail({ contact, load }: { contact: MappedContact; load: RecordLoad }) {
  const { details, activity, deals, files } = useCustomerTabs(contact)
  const onEdit = editorOf(contact, load)
  return (
    <Detail
      load={load}
      title={getEntityName(contact)}
      subtitle={contact.role}
      bar={<CustomerBar customer={contact} />}
      edit={onEdit && { label: translate('contact.edit'), onPress: () => onEdit() }}
      tabs={[
        details(<DetailsTab contact={contact} onEdit={onEdit} />),
        activity,
        deals,
        files && { ...files, title: 'Files' },
      ]}
    />
  )
}
