import { useDispatch, useSelector } from 'react-redux'
import { illustrations } from '@/common/assets/images'
import { ROUTES } from '@/core/navigation/routes'
import { LoadingScreen } from '@/features/workorders/editor/LoadingScreen'
import { selectFirstField, selectReason, selectWorkOrderId } from '@/features/workorders/lifecycle/selectors'
import { useWayOut } from '@/features/workorders/lifecycle/leaveWorkOrder'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/workOrders/actions'
import { Message, MessageButton } from '@/ui/feedback/Message'
import { ModalFrame } from '@/ui/frame/ModalFrame'
import { useBackInFront } from '@/ui/navigation/useBackInFront'
import { BackHeader } from './parts'

const TEXTS = {
  work_hours: {
    title: 'work_orders.missing_work_hours_title_alt',
    body: 'work_orders.missing_work_hours_body_alt',
    button: 'work_orders.add_work_hours',
  },
  custom_fields: {
    title: 'work_orders.missing_custom_fields_title_alt',
    body: 'work_orders.missing_custom_fields_body_alt',
    button: 'work_orders.fill_in_custom_fields',
  },
} as const

/** Shows while a draft of the overview is checked, and says why it can't be finalized yet. */
export function PreparingScreen() {
  const dispatch = useDispatch()
  const id = useSelector(selectWorkOrderId)
  const reason = useSelector(selectReason)
  const field = useSelector(selectFirstField) ?? ''
  const leave = useWayOut()
  useBackInFront(leave)
  if (!id || !reason) return <LoadingScreen message={translate('work_orders.preparing')} />

  const { title, body, button } = TEXTS[reason]
  const edit = () =>
    dispatch(
      actionCreators.showDraftWorkOrderRequest({ id, baseRoute: { routeName: ROUTES.MENU_WORK_ORDERS_OVERVIEW } }),
    )
  return (
    <ModalFrame>
      <BackHeader text={translate('work_orders.back_to_overview')} onPress={leave} />
      <Message picture={illustrations.puzzle} title={translate(title, { field })} text={translate(body, { field })}>
        <MessageButton text={translate(button)} onPress={edit} />
      </Message>
    </ModalFrame>
  )
}
