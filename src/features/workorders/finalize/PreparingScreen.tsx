/*
 * Reads what blocks the draft from the store and shows one of two views: a loading message while
 * nothing is reported, or a message about what is missing. The header and the back handler share
 * one way out. The button asks for the draft to be shown again, with the overview as its base
 * route.
 */
import { useDispatch, useSelector } from 'react-redux'
import { illustrations } from '@/common/assets/images'
import { ROUTES } from '@/core/navigation/routes'
import { LoadingScreen } from '@/features/workorders/editor/LoadingScreen'
import { selectBlocked } from '@/features/workorders/lifecycle/selectors'
import { useWayOut } from '@/features/workorders/lifecycle/leaveWorkOrder'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/workOrders/actions'
import { Message, MessageButton } from '@/ui/feedback/Message'
import { ModalFrame } from '@/ui/frame/ModalFrame'
import { useBackInFront } from '@/ui/navigation/useBackInFront'
import { BackHeader } from './parts'

/** Shows while a draft of the overview is checked, and says why it can't be finalized yet. */
export function PreparingScreen() {
  const dispatch = useDispatch()
  const blocked = useSelector(selectBlocked)
  const leave = useWayOut()
  // Stands above the early return because hooks have to run in the same order on each render,
  // blocked or not.
  useBackInFront(leave)
  if (!blocked) return <LoadingScreen message={translate('work_orders.preparing')} />

  // Names just the first field: ['Colour', 'Size'] gives 'Colour'. The outer default covers a
  // missing list, the inner one a list without entries.
  const { id, reason, fields: [field = ''] = [] } = blocked
  const edit = () =>
    dispatch(
      actionCreators.showDraftWorkOrderRequest({ id, baseRoute: { routeName: ROUTES.MENU_WORK_ORDERS_OVERVIEW } }),
    )
  return (
    <ModalFrame>
      <BackHeader text={translate('work_orders.back_to_overview')} onPress={leave} />
      <Message
        picture={illustrations.puzzle}
        title={translate(`work_orders.missing_${reason}_title_alt`, { field })}
        text={translate(`work_orders.missing_${reason}_body_alt`, { field })}
      >
        <MessageButton
          text={translate(reason === 'work_hours' ? 'work_orders.add_work_hours' : 'work_orders.fill_in_custom_fields')}
          onPress={edit}
        />
      </Message>
    </ModalFrame>
  )
}
