/*
 * Shows the companies by configuring the overview component for customers with a search action,
 * selectors, an add button and an empty view. The button opens the add form as a modal route.
 */
import { icons } from '@/common/assets/images'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { CustomerOverview } from '@/extensions/customers/CustomerOverview'
import { actionCreators } from '@/features/companies/overview/actions'
import { translate } from '@/localisation/translate'
import { companyListSelectors } from '@/records/customers/listSelectors'
import { EmptyViewCompanies } from '@/ui/feedback/emptyViews'

/**
 * Built once outside the component, so the actions and selectors stay the same objects between
 * renders.
 */
const list = { actions: actionCreators.searchCompanies, ...companyListSelectors((state) => state.companyOverview) }

const addCompany = () => navigationService.open({ routeName: ROUTES.MODALS_COMPANIES_ADD })

export const OverviewScreen = () => (
  <CustomerOverview
    type="company"
    title={translate('general.companies')}
    list={list}
    add={{ icon: icons.addCompany, label: translate('company.new'), onPress: addCompany }}
    Empty={EmptyViewCompanies}
  />
)
