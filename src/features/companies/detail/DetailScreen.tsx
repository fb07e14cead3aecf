/*
 * Shows one company with its tabs. DetailScreen has RecordScreen load the company and loads the
 * company's contacts beside it; CompanyDetail then arranges the tabs for the company it is given.
 * The state of the contacts' load travels down with it, to end up either in a contacts tab or in a
 * section of the details.
 */
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { CustomerBar } from '@/extensions/customers/CustomerBar'
import { useCustomerForm } from '@/extensions/customers/useCustomerForm'
import { useCustomerTabs } from '@/extensions/customers/useCustomerTabs'
import { DetailsTab } from '@/features/companies/detail/DetailsTab'
import { useContactsTab } from '@/features/companies/detail/useContactsTab'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/companies/actions'
import { mappedCompanyByIdSelectorFactory } from '@/records/companies/selectors'
import type { MappedCompany } from '@/records/companies/types'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { Detail } from '@/ui/detail/Detail'
import { RecordScreen } from '@/ui/detail/RecordScreen'
import { useHasPermission } from '@/ui/kit/useAccount'
import { type LoadStatus, useLoad } from '@/ui/kit/useLoad'
import type { RecordLoad } from '@/ui/kit/useRecordLoad'
import type { WhenRenewed } from '@/ui/kit/useWhenRenewed'

export function DetailScreen({ companyId }: ScreenProps<typeof ROUTES.MENU_COMPANIES_DETAIL>) {
  const isPermitted = useHasPermission(PERMISSION_MODULES.COMPANIES)
  // Asked here and not in CompanyDetail, so that the contacts don't have to wait for the company.
  // Without the permission for companies nothing is asked.
  const contactsLoad = useLoad(contacts.fetchLinkedContacts, { companyId }, { skip: !isPermitted })
  return (
    <RecordScreen
      id={companyId}
      permission={PERMISSION_MODULES.COMPANIES}
      actions={actionCreators.fetchCompany}
      request={companyId}
      selectorFor={mappedCompanyByIdSelectorFactory}
    >
      {(company: MappedCompany, load, whenRenewed) => (
        <CompanyDetail company={company} load={load} whenRenewed={whenRenewed} contactsLoad={contactsLoad} />
      )}
    </RecordScreen>
  )
}

interface CompanyDetailProps {
  company: MappedCompany
  load: RecordLoad
  whenRenewed: WhenRenewed<MappedCompany>
  /** Of the first page of its contacts. */
  contactsLoad: LoadStatus
}

function CompanyDetail({ company, load, whenRenewed, contactsLoad }: CompanyDetailProps) {
  // Whether files is there also decides where the contacts go. With files, the details get
  // contactsLoad and the contacts' entry in the tabs is false; without files, the details get no
  // load and the tab stands if the user may see contacts.
  const { details, activity, deals, files } = useCustomerTabs(company)
  // Called even when the tab is left out, because hooks must run in the same order on each
  // drawing. The list of tabs below makes the choice.
  const contactsTab = useContactsTab(company, contactsLoad)
  const seesContacts = useHasPermission(PERMISSION_MODULES.CONTACTS)
  const openForm = useCustomerForm('company')
  // The form gets the company that whenRenewed hands over, not the one drawn here. The bar's edit
  // button wraps its call in a function so that the press event isn't taken for a section.
  const edit = (section?: string) => whenRenewed((latest) => openForm(latest, section))
  return (
    <Detail
      load={load}
      title={company.name}
      bar={<CustomerBar customer={company} />}
      edit={{ label: translate('company.edit'), onPress: () => edit() }}
      tabs={[
        // The files take the contacts' tab, and the contacts become a section of the details.
        details(<DetailsTab company={company} onEdit={edit} contactsLoad={files && contactsLoad} />),
        !files && seesContacts && contactsTab,
        activity,
        deals,
        files,
      ]}
    />
  )
}
