import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { isStored } from '@/core/kit/records'
import { navigationService } from '@/core/navigation/navigationService'
import type { ScreenProps } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { dispatch } from '@/core/store'
import { getEntityName } from '@/core/users/entityName'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { CustomerBar } from '@/extensions/customers/CustomerBar'
import { useCustomerTabs } from '@/extensions/customers/useCustomerTabs'
import { DetailsTab } from '@/features/contacts/detail/DetailsTab'
import type { ContactFormSection } from '@/features/contacts/formSections'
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
  const edit = (scrollAfterMount?: ContactFormSection) => {
    const params = { contact, scrollAfterMount }
    navigationService.DEPRECATED_navigate({ routeName: ROUTES.MODALS_CONTACTS_EDIT, params })
    dispatch(track(EVENTS.CONTACT.STARTED_EDITING, SOURCES.CONTACT.DETAIL))
  }
  // What a list left in the store may be old or incomplete, and a save would write it back.
  const onEdit = load.hasLoaded ? edit : undefined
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
