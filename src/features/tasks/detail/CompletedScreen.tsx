/*
 * Confirms that a task is done and, for users with the time tracking permission, offers to log
 * time on it. A press on the offer opens the time form on top and passes a callback along. When
 * the form calls that back, the title, the text and the offer here switch to their "added"
 * wording.
 */
import { useState } from 'react'
import { useDispatch } from 'react-redux'
import { illustrations } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { navigationService } from '@/core/navigation/navigationService'
import type { ScreenProps } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { translate } from '@/localisation/translate'
import { DoneScreen, Offer } from '@/ui/feedback/DoneScreen'
import { useHasPermission } from '@/ui/kit/useAccount'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'

/** Offers to track time once, also where a done task is locked. */
export function CompletedScreen({ task }: ScreenProps<typeof ROUTES.MODALS_TASK_COMPLETED>) {
  const dispatch = useDispatch()
  const close = useCloseScreen()
  // Without this permission both the text and the offer fall away, which leaves the title and the
  // button to continue.
  const tracksTime = useHasPermission(PERMISSION_MODULES.TIME_TRACKING)
  // Kept only in this screen's own state, so it starts as false whenever the screen is mounted
  // anew.
  const [hasAddedTime, setHasAddedTime] = useState(false)

  // Opening the form is tracked as a start, whether or not time is saved in the end. Only the
  // form's callback sets the flag, so leaving the form without it keeps the offer as it was.
  function addTime() {
    dispatch(track(EVENTS.TIMETRACKING.STARTED_ADDING, SOURCES.TASK.MARKED_AS_DONE_CONFIRMATION_SCREEN))
    navigationService.open({
      routeName: ROUTES.MODALS_TASKS_TIME_TRACKING_ADD,
      params: { task, onAddSuccessful: () => setHasAddedTime(true) },
    })
  }
  return (
    <DoneScreen
      picture={illustrations.tasks}
      title={translate(hasAddedTime ? 'tasks.timetracking_added_title' : 'tasks.task_done')}
      text={tracksTime && translate(hasAddedTime ? 'tasks.add_timetracking_meta_added' : 'tasks.add_timetracking_meta')}
      continueText={translate('tasks.continue')}
      onContinue={close}
    >
      {tracksTime && (
        <Offer
          text={translate('tasks.time_tracking_section')}
          addedText={hasAddedTime && translate('tasks.timetracking_added')}
          onPress={addTime}
        />
      )}
    </DoneScreen>
  )
}
