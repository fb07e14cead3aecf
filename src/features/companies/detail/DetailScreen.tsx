import { isStored } from '@/core/kit/records'
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { CustomerBar } from '@/extensions/customers/CustomerBar'
import { useCustomerTabs } from '@/extensions/customers/useCustomerTabs'
import { useEditor } from '@/extensions/customers/useEditor'
import { DetailsTab } from '@/features/companies/detail/DetailsTab'
import { useContactsTab } from '@/features/companies/detail/useContactsTab'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/companies/actions'
import { mappedCompanyByIdSelectorFactory } from '@/records/companies/selectors'
import type { MappedCompany } from '@/records/companies/types'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { Detail, DetailPlaceholder } from '@/ui/detail/Detail'
import { useHasPermission } from '@/ui/kit/useAccount'
import { type LoadStatus, useLoad } from '@/ui/kit/useLoad'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'

export function DetailScreen({ companyId }: ScreenProps<typeof ROUTES.MENU_COMPANIES_DETAIL>) {
  const isPermitted = useHasPermission(PERMISSION_MODULES.COMPANIES)
  const load = useLoad(actionCreators.fetchCompany, companyId, { skip: !isPermitted })
  const contactsLoad = useLoad(contacts.fetchLinkedContacts, { companyId }, { skip: !isPermitted })
  const company = useSelectorFor(mappedCompanyByIdSelectorFactory, companyId)
  // The flow puts another screen in this one's place.
  if (!isPermitted) return null
  if (!isStored(company)) return <DetailPlaceholder load={load} />
  return <CompanyDetail company={company} load={load} contactsLoad={contactsLoad} />
}

interface CompanyDetailProps {
  company: MappedCompany
  load: LoadStatus
  /** Of the first page of its contacts. */
  contactsLoad: LoadStatus
}

function CompanyDetail({ company, load, contactsLoad }: CompanyDetailProps) {
  const { details, activity, deals, files } = useCustomerTabs(company)
  const contactsTab = useContactsTab(company, contactsLoad)
  const onEdit = useEditor(company, load)
  return (
    <Detail
      load={load}
      title={company.name}
      bar={<CustomerBar customer={company} />}
      edit={onEdit && { label: translate('company.edit'), onPress: () => onEdit() }}
      tabs={[
        // The files take the contacts' tab, and the contacts become a section of the details.
        details(<DetailsTab company={company} onEdit={onEdit} contactsLoad={files && contactsLoad} />),
        !files && contactsTab,
        activity,
        deals,
        files,
      ]}
    />
  )
}
