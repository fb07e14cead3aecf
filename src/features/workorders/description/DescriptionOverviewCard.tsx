/*
 * Shows the open draft's description on a card that leads to the modal for editing it.
 */
import { useSelector } from 'react-redux'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { CollapsableText, ValueCard } from '@/features/workorders/cards/Card'
import { selectDescription } from '@/features/workorders/draft/selectors'
import { translate } from '@/localisation/translate'

/**
 * The selector is called while the card itself renders, so a new description renders the whole
 * card again.
 */
export const DescriptionOverviewCard = () => (
  <ValueCard
    title={translate('work_orders.comments')}
    onPress={() => navigationService.open({ routeName: ROUTES.MODALS_WORK_ORDERS_DESCRIPTION })}
  >
    <CollapsableText text={useSelector(selectDescription)} />
  </ValueCard>
)
