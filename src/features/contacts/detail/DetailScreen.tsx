import { isStored } from '@/core/kit/records'
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { getEntityName } from '@/core/users/entityName'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { CustomerBar } from '@/extensions/customers/CustomerBar'
import { useCustomerTabs } from '@/extensions/customers/useCustomerTabs'
import { useEditor } from '@/extensions/customers/useEditor'
import { DetailsTab } from '@/features/contacts/detail/DetailsTab'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/contacts/actions'
import { mappedContactByIdSelectorFactory } from '@/records/contacts/selectors'
import type { MappedContact } from '@/records/contacts/types'
import { Detail, DetailPlaceholder } from '@/ui/detail/Detail'
import { useHasPermission } from '@/ui/kit/useAccount'
import { type LoadStatus, useLoad } from '@/ui/kit/useLoad'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'

export function DetailScreen({ contactId }: ScreenProps<typeof ROUTES.MENU_CONTACTS_DETAIL>) {
  const isPermitted = useHasPermission(PERMISSION_MODULES.CONTACTS)
  const load = useLoad(actionCreators.fetchContact, contactId, { skip: !isPermitted })
  const contact = useSelectorFor(mappedContactByIdSelectorFactory, contactId)
  // The flow puts another screen in this one's place.
  if (!isPermitted) return null
  return isStored(contact) ? <ContactDetail contact={contact} load={load} /> : <DetailPlaceholder load={load} />
}

function ContactDetail({ contact, load }: { contact: MappedContact; load: LoadStatus }) {
  const { details, activity, deals, files } = useCustomerTabs(contact)
  const onEdit = useEditor(contact, load)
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
