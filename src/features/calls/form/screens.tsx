/*
 * Fits calls into the general screens for adding and editing events. Both show the same
 * `CallsForm` and differ in what goes in and out: the values start from the params or from the
 * stored call, and `mapCall` turns them into the body to send, for an edit with the stored call
 * beside them.
 */
import { useSelector } from 'react-redux'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { selectCurrentUserId } from '@/core/users/selectors'
import { AddEventScreen, EditEventScreen } from '@/extensions/agenda/eventForms'
import { actionCreators as details } from '@/features/calls/detail/actions'
import { CallsForm } from '@/features/calls/form/CallsForm'
import { mapCall, valuesOfCall, valuesOfNewCall } from '@/features/calls/form/values'
import { selectCallFactory } from '@/features/calls/selectors'
import { translate } from '@/localisation/translate'
import { useFormRecord } from '@/ui/kit/useFormRecord'

/**
 * The params other than `call` go on to the screen untouched. The starting values are a function
 * of the time, so the screen decides which moment they are made for.
 */
export function AddScreen({ call, ...afterwards }: ScreenProps<typeof ROUTES.MODALS_CALLS_ADD>) {
  const userId = useSelector(selectCurrentUserId)
  return (
    <AddEventScreen
      {...afterwards}
      type="call"
      title={translate('calls.add')}
      valuesAt={(now) => valuesOfNewCall(call, userId, now)}
      toBody={(values) => mapCall(values)}
      counted={[EVENTS.CALL.ADDED, SOURCES.CALL.FORM]}
    >
      <CallsForm />
    </AddEventScreen>
  )
}

export function EditScreen({ call: opened, onDeleteSuccessful }: ScreenProps<typeof ROUTES.MODALS_CALLS_EDIT>) {
  const { id } = opened
  // The id is that of the event, which is what the detail's load takes. The form's values and the
  // body both come from this one record, so they can't differ in what they start from.
  const call = useFormRecord(opened, selectCallFactory, details.fetchCallDetail, { id })
  const named = { title: `'${call.title}'` }
  return (
    <EditEventScreen
      id={id}
      title={translate('call.edit')}
      stored={valuesOfCall(call)}
      toBody={(values) => mapCall(values, call)}
      deletion={{
        text: translate('alert.delete_button.call'),
        title: translate('alert.delete_call', named),
        subTitle: translate('alert.delete_call_copy', named),
      }}
      onDeleteSuccessful={onDeleteSuccessful}
    >
      <CallsForm />
    </EditEventScreen>
  )
}
