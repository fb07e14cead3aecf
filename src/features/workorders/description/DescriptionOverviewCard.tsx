import { useSelector } from 'react-redux'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { Card } from '@/features/workorders/cards/Card'
import { CollapsableText } from '@/features/workorders/cards/parts'
import { selectDescription } from '@/features/workorders/draft/selectors'
import { translate } from '@/localisation/translate'

export const DescriptionOverviewCard = () => (
  <Card
    title={translate('work_orders.comments')}
    headerEnd={<Card.HeaderValue />}
    onPress={() => navigationService.open({ routeName: ROUTES.MODALS_WORK_ORDERS_DESCRIPTION })}
  >
    <Card.Body>
      <CollapsableText text={useSelector(selectDescription)} />
    </Card.Body>
  </Card>
)
