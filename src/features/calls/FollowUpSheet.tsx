/*
 * Offers a call, a meeting or a task as the follow-up of a call, in a bottom sheet. The table
 * `KINDS` holds for each row its look, the event to track and a function that fills in the form
 * from the call. `FollowUpSheet` draws its rows from that table, and `add` takes the chosen entry
 * through closing, tracking and opening, so another kind needs only another entry.
 */
import { Fragment } from 'react'
import { useDispatch } from 'react-redux'
import { icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { type AnalyticsEvent, EVENTS } from '@/core/analytics/events'
import type { AnalyticsSource } from '@/core/analytics/sources'
import { navigationService } from '@/core/navigation/navigationService'
import type { FollowUp, Route } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import type { Call } from '@/features/calls/types'
import type { TranslationKey } from '@/localisation/catalogue'
import { addMinutes, getStartOfMinute } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { Divider } from '@/ui/bars/Divider'
import { SheetRow } from '@/ui/quickOptions/Option'
import { BottomSheet } from '@/ui/sheet/BottomSheet'

/**
 * The length of the proposed call, not the wait until it starts.
 */
const FOLLOW_UP_MINUTES = 30

interface Kind {
  icon: keyof typeof icons
  title: TranslationKey
  event: AnalyticsEvent
  /** Its form, filled in from the call. */
  form: (call: Call, afterwards: FollowUp) => Route
}

const KINDS: readonly Kind[] = [
  {
    icon: 'phoneSmall',
    title: 'call.call',
    event: EVENTS.CALL.STARTED_ADDING,
    // The old description becomes the title of the new call, whereas a meeting and a task take it
    // as their description. Attendees and links go into one list, the links last.
    form: ({ description: title, attendees, links }, afterwards) => {
      // Read on the press and not when the table is made, or the time would be that of the app's
      // start. A press at 10:07:42 proposes 10:07 to 10:37.
      const starts_at = getStartOfMinute(new Date())
      const ends_at = addMinutes(starts_at, FOLLOW_UP_MINUTES)
      const call = { title, attendees: [...attendees, ...links], starts_at, ends_at }
      return { routeName: ROUTES.MODALS_CALLS_ADD, params: { ...afterwards, call } }
    },
  },
  {
    icon: 'calendarSmall',
    title: 'meeting.meeting',
    event: EVENTS.MEETING.STARTED_ADDING,
    form: ({ description }, afterwards) => ({
      routeName: ROUTES.MODALS_MEETINGS_ADD,
      params: { ...afterwards, meeting: { description } },
    }),
  },
  {
    icon: 'taskSmall',
    title: 'task.task',
    event: EVENTS.TASK.STARTED_ADDING,
    // Whoever organized the call is proposed for the task, and its customer goes along. Either may
    // be missing from the call, and then the form gets undefined for it.
    form: ({ description, organizer: assignee, customer }, afterwards) => ({
      routeName: ROUTES.MODALS_TASKS_ADD,
      params: { ...afterwards, task: { description, assignee, customer } },
    }),
  },
]

interface FollowUpSheetProps {
  call: Call
  source: AnalyticsSource
  /**
   * Kept by the caller. The sheet can only ask for a change through `onClose`, so a caller that
   * ignores that leaves it open.
   */
  isOpen: boolean
  onClose: () => void
  /** With it the form only closes after a save; without it the new record opens. */
  onAdded?: () => void
}

export function FollowUpSheet({ call, source, isOpen, onClose, onAdded }: FollowUpSheetProps) {
  const dispatch = useDispatch()
  function add({ event, form }: Kind) {
    // The rows can still be pressed while the sheet slides away.
    if (!isOpen) return
    // The caller sets `isOpen` to false on this, and from the next render on the check above turns
    // further presses away.
    onClose()
    dispatch(track(event, source))
    // A form of its own: one that was open when the phone call ended may lie below, with what was typed in it.
    navigationService.open(form(call, onAdded ? { shouldNavigateBack: true, handleAddSuccessful: onAdded } : {}))
  }
  return (
    <BottomSheet
      isOpen={isOpen}
      title={translate('calls.choose_follow_up_action')}
      onCancel={onClose}
      onPressOutside={onClose}
    >
      {KINDS.map((kind, place) => (
        <Fragment key={kind.title}>
          {place > 0 && <Divider />}
          <SheetRow icon={icons[kind.icon]} title={translate(kind.title)} onPress={() => add(kind)} />
        </Fragment>
      ))}
    </BottomSheet>
  )
}
