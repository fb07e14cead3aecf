import { useSelector } from 'react-redux'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { Card } from '@/features/workorders/cards/Card'
import { selectDistance } from '@/features/workorders/draft/selectors'
import { formatNumber } from '@/localisation/numbers'
import { translate } from '@/localisation/translate'

export const DistanceOverviewCard = () => (
  <Card
    title={translate('work_orders.distance')}
    headerEnd={
      <Card.HeaderValue>{`${formatNumber(Number(useSelector(selectDistance)))} ${translate('units.km')}`}</Card.HeaderValue>
    }
    onPress={() => navigationService.open({ routeName: ROUTES.MODALS_WORK_ORDERS_DISTANCE })}
  />
)
