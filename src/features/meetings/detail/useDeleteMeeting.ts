/*
 * Deletes a meeting after the user has confirmed it in an alert. `ask` goes through `whenRenewed`,
 * which hands over the meeting that the alert is about; the button pressed there decides what is
 * sent. Nothing is sent before that press.
 */
import { showError } from '@/core/toasts/showError'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { translate } from '@/localisation/translate'
import { showAlert } from '@/platform/dialogs'
import type { DialogButton } from '@/platform/dialogs.types'
import { actionCreators } from '@/records/events/actions'
import { idsOf } from '@/records/events/helpers'
import type { CancelCalendarEvent } from '@/records/events/types'
import type { CalendarEvent } from '@/records/types/calendar'
import { useHasPermission } from '@/ui/kit/useAccount'
import { useRequest } from '@/ui/kit/useRequest'
import type { WhenRenewed } from '@/ui/kit/useWhenRenewed'

export interface Deletion {
  /**
   * True while the cancellation is under way, not while the alert is open.
   */
  readonly isPending: boolean
  readonly ask: () => void
}

export function useDeleteMeeting(whenRenewed: WhenRenewed<CalendarEvent>, onDeleted: () => void): Deletion {
  const { send, isPending } = useRequest(actionCreators.cancelCalendarEvent, onDeleted, showError)
  // Without this permission the list of work orders stays empty, so the user gets the plain alert
  // and isn't told of them.
  const seesWorkOrders = useHasPermission(PERMISSION_MODULES.WORK_ORDERS)
  const ask = (meeting: CalendarEvent) =>
    showDeleteMeetingAlert(meeting, seesWorkOrders ? idsOf(meeting.links, 'work_order') : [], send)
  // The meeting comes in as the callback's argument, so its title and links aren't those of an
  // earlier render.
  return { isPending, ask: () => whenRenewed(ask) }
}

/** With work orders it also asks whether those go too. */
function showDeleteMeetingAlert(
  { id, title }: CalendarEvent,
  workOrderIds: readonly string[],
  onDelete: (what: CancelCalendarEvent) => void,
) {
  const count = workOrderIds.length
  const cancel: DialogButton = { text: translate('alert.cancel'), style: 'cancel' }
  // The buttons differ in `what`: `{ id }` leaves the work orders alone, `workOrderIds` takes them
  // along.
  const deleting = (text: string, what: CancelCalendarEvent): DialogButton => ({
    text,
    style: 'destructive',
    onPress: () => onDelete(what),
  })
  // With two linked work orders `count` is 2 and there are three buttons, cancel coming last.
  showAlert(
    count === 0
      ? {
          title: translate('meeting.delete_meeting_alert_title', { title }),
          message: translate('meeting.delete_meeting_alert_message', { title }),
          buttons: [cancel, deleting(translate('alert.delete'), { id })],
        }
      : {
          title: translate('meeting.delete_meeting_and_work_order_alert_title', { title, count }),
          message: translate('meeting.delete_meeting_and_work_order_alert_message', { title, count }),
          buttons: [
            deleting(translate('meeting.delete_meeting_only'), { id }),
            deleting(translate('meeting.delete_both'), { id, workOrderIds }),
            cancel,
          ],
        },
  )
}
