/*
 * Shows the open draft's distance in kilometres on a card that leads to the form for changing it.
 */
import { useSelector } from 'react-redux'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { ValueCard } from '@/features/workorders/cards/Card'
import { selectDistance } from '@/features/workorders/draft/selectors'
import { formatNumber } from '@/localisation/numbers'
import { translate } from '@/localisation/translate'

/**
 * A distance of null goes through Number as 0, so the card shows a zero before the unit.
 */
export const DistanceOverviewCard = () => (
  <ValueCard
    title={translate('work_orders.distance')}
    value={`${formatNumber(Number(useSelector(selectDistance)))} ${translate('units.km')}`}
    onPress={() => navigationService.open({ routeName: ROUTES.MODALS_WORK_ORDERS_DISTANCE })}
  />
)
