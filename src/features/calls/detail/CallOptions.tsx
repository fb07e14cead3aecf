/*
 * Shows the quick options of a call and does what each press asks for. Which ones appear depends
 * on whether the call is completed, whose it is, its time and its numbers. Options that build on
 * the state of the record go through `whenRenewed` with the load they rely on, while calling and
 * texting use the numbers at hand. The follow-up sheet is drawn beside the options, and its open
 * state is kept here.
 */
import { useState } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { selectCurrentUserId } from '@/core/users/selectors'
import type { CallPresses } from '@/features/calls/detail/callLoad'
import { FollowUpSheet } from '@/features/calls/FollowUpSheet'
import type { Call } from '@/features/calls/types'
import { translate } from '@/localisation/translate'
import { callCustomer } from '@/ui/contactActions/callCustomer'
import { contactPerson, ContactType } from '@/ui/contactActions/contactPerson'
import { useHasPermission } from '@/ui/kit/useAccount'
import { QuickOptions } from '@/ui/quickOptions/QuickOptions'

export interface CallOptionsProps extends CallPresses {
  call: Call
}

export function CallOptions({ call, whenRenewed, loads }: CallOptionsProps) {
  const { id, completed, customer, organizer, phoneNumbers, mobileNumbers, timeTracking } = call
  const dispatch = useDispatch()
  // Only the flag changes; the sheet itself stays rendered, so it can slide away after closing.
  const [isSheetOpen, setIsSheetOpen] = useState(false)
  const mayTrackTime = useHasPermission(PERMISSION_MODULES.TIME_TRACKING)
  const userId = useSelector(selectCurrentUserId)
  // A call without an organizer is nobody's own. Comparing `organizer?.id` alone would also match
  // when both ids are undefined.
  const isOwn = organizer !== undefined && organizer.id === userId

  function addTime(call: Call) {
    // This `call` is the one `whenRenewed` passes in, not the one on screen. It may have gained
    // time since the option was drawn, and a second record must not be started.
    if (call.timeTracking) return
    dispatch(track(EVENTS.TIMETRACKING.STARTED_ADDING, SOURCES.CALL.DETAIL))
    navigationService.open({ routeName: ROUTES.MODALS_CALLS_TIME_TRACKING_ADD, params: { call } })
  }
  function markAsDone({ completed }: Call) {
    // Asked again of the renewed call, which may have been completed elsewhere while the option
    // was still showing.
    if (completed) return
    navigationService.open({ routeName: ROUTES.MODALS_CALL_LOG, params: { callId: id } })
    dispatch(track(EVENTS.CALL.STARTED_MARKING_AS_DONE, SOURCES.CALL.DETAIL))
  }
  function handleCallPress() {
    // Takes at most one number of each kind, and either place can be undefined: a customer with
    // only a mobile number gives undefined and that number. The call's id goes along with the
    // customer, so without a customer it isn't passed either.
    callCustomer([phoneNumbers[0], mobileNumbers[0]], customer && { ...customer, callId: id })
    dispatch(track(EVENTS.CALL.STARTED_CALLING, SOURCES.CALL.HEADER))
  }
  function handleTextPress() {
    // Texting passes on the whole list of mobile numbers, unlike calling, which takes the first.
    contactPerson(mobileNumbers, ContactType.Text)
    dispatch(track(EVENTS.CALL.STARTED_TEXTING, SOURCES.CALL.HEADER))
  }

  // Tracking time and following up need a completed call and marking as done needs an open one, so
  // they never stand side by side.
  return (
    <>
      <QuickOptions>
        {completed && mayTrackTime && !timeTracking && (
          <QuickOptions.Option
            type="track-time"
            title={translate('tasks.track_time')}
            onPress={() => whenRenewed(addTime, [loads.time])}
          />
        )}
        {completed && (
          <QuickOptions.Option
            type="add"
            title={translate('calls.follow_up_action')}
            onPress={() => whenRenewed(() => setIsSheetOpen(true), [loads.call])}
          />
        )}
        {!completed && isOwn && (
          <QuickOptions.Option
            type="done"
            title={translate('calls.mark_as_done')}
            onPress={() => whenRenewed(markAsDone, [loads.call])}
          />
        )}
        {phoneNumbers.length + mobileNumbers.length > 0 && (
          <QuickOptions.Option type="call" title={translate('contact.call')} onPress={handleCallPress} />
        )}
        {mobileNumbers.length > 0 && (
          <QuickOptions.Option type="text" title={translate('contact.text')} onPress={handleTextPress} />
        )}
      </QuickOptions>
      <FollowUpSheet
        call={call}
        source={SOURCES.CALL.DETAIL}
        isOpen={isSheetOpen}
        onClose={() => setIsSheetOpen(false)}
      />
    </>
  )
}
