/*
 * Confirms that a call is done and offers what may follow: a follow-up and, for users who may
 * track time, adding the time spent. Both offers need the whole call, so they show once the store
 * holds it; until then a spinner or a failed load with a retry stands in their place. What was
 * added while the screen is open is kept in local flags, which turn an offer into its "added"
 * text. Continuing closes the modal and then opens the call.
 */
import { useState } from 'react'
import { useDispatch } from 'react-redux'
import { illustrations } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { navigationService } from '@/core/navigation/navigationService'
import { openRecord } from '@/core/navigation/openRecord'
import type { ScreenProps } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { actionCreators } from '@/features/calls/detail/actions'
import { firstError } from '@/features/calls/detail/callLoad'
import { FollowUpSheet } from '@/features/calls/FollowUpSheet'
import { selectCallFactory } from '@/features/calls/selectors'
import type { Call } from '@/features/calls/types'
import { translate } from '@/localisation/translate'
import { DoneScreen, Offer } from '@/ui/feedback/DoneScreen'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { SpinnerRow } from '@/ui/feedback/SpinnerRow'
import { useHasPermission } from '@/ui/kit/useAccount'
import { useLoad } from '@/ui/kit/useLoad'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'
import { useFinishModal } from '@/ui/navigation/useFinishModal'

const source = SOURCES.CALL.MARKED_AS_DONE_CONFIRMATION_SCREEN

export function CompletedScreen({ callId, startedAt, endedAt }: ScreenProps<typeof ROUTES.MODALS_CALL_COMPLETED>) {
  const dispatch = useDispatch()
  const finish = useFinishModal()
  const call = useSelectorFor(selectCallFactory, callId)
  // A call that was made by logging it isn't in the store yet, and what may follow is filled in from it.
  const load = useLoad(actionCreators.fetchCallDetail, { id: callId }, { skip: call !== undefined })
  const mayTrackTime = useHasPermission(PERMISSION_MODULES.TIME_TRACKING)
  const [hasAddedTime, setHasAddedTime] = useState(false)
  // True for time added from here as well as for time the call had before. The title looks at the
  // first alone, so a call that came with its time is still announced as done, not as time added.
  const hasTime = hasAddedTime || call?.timeTracking !== undefined

  // Takes the call as an argument because the one in the component may still be undefined; the
  // offer that leads here is drawn only when it isn't. The flag is set by the other screen's
  // callback, so leaving that screen without adding leaves the offer as it was.
  function addTime(tracked: Call) {
    dispatch(track(EVENTS.TIMETRACKING.STARTED_ADDING, source))
    navigationService.open({
      routeName: ROUTES.MODALS_CALLS_TIME_TRACKING_ADD,
      params: { call: tracked, startedAt, endedAt, onAddSuccessful: () => setHasAddedTime(true) },
    })
  }
  // Continuing needs nothing but the id, so it doesn't depend on the call having been loaded.
  return (
    <DoneScreen
      picture={illustrations.calls}
      title={translate(hasAddedTime ? 'calls.timetracking_added_title' : 'calls.call_done')}
      text={mayTrackTime && !hasTime && translate('calls.add_timetracking_meta')}
      continueText={translate('calls.continue')}
      onContinue={() => finish(() => openRecord({ type: 'call', id: callId }))}
    >
      {!call && (load.error ? <LoadFailedLine error={firstError(load.error)} onRetry={load.retry} /> : <SpinnerRow />)}
      {call && <FollowUpOffer call={call} />}
      {call && mayTrackTime && (
        <Offer
          text={translate('calls.time_tracking_section')}
          addedText={hasTime && translate('calls.timetracking_added')}
          onPress={() => addTime(call)}
        />
      )}
    </DoneScreen>
  )
}

/**
 * Opening the sheet and having added something are two states: closing the sheet without adding
 * keeps the offer open, and adding marks it whether or not the sheet has closed.
 */
function FollowUpOffer({ call }: { call: Call }) {
  const [isSheetOpen, setIsSheetOpen] = useState(false)
  const [hasAdded, setHasAdded] = useState(false)
  return (
    <>
      <Offer
        text={translate('calls.add_follow_up_action')}
        addedText={hasAdded && translate('calls.follow_up_action_added')}
        onPress={() => setIsSheetOpen(true)}
      />
      <FollowUpSheet
        call={call}
        source={source}
        isOpen={isSheetOpen}
        onClose={() => setIsSheetOpen(false)}
        onAdded={() => setHasAdded(true)}
      />
    </>
  )
}
