/*
 * Shows the form for a new time record and sends it. On submit, the billing hook adds its part to
 * the form's values and changesOf turns them into the request. Once that has succeeded, the
 * store's visible date moves to the new record's day, and the modal is finished.
 */
import { useState } from 'react'
import { useDispatch } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { FormScreen } from '@/forms/FormScreen'
import { periodFrom } from '@/forms/period/period'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/timeRecords/actions'
import { useRequest } from '@/ui/kit/useRequest'
import { useFinishModal } from '@/ui/navigation/useFinishModal'
import { BillableSection, SubjectSections } from '../form/sections'
import { useBilling } from '../form/useBilling'
import { DurationSection, LunchBreakSection } from './sections'
import { changesOf, type RecordValues } from './values'

/**
 * In seconds: the length of the period that the form starts with.
 */
const HOUR = 3600

/** A record that is being edited there stays in front. */
const showTab = () => navigationService.navigate(ROUTES.TABS_TIME_TRACKING)

export function AddScreen() {
  const dispatch = useDispatch()
  // The initialiser runs once, so a later render neither moves the period on to a new now nor
  // hands the form other initial values.
  const [initialValues] = useState(() => ({ ...periodFrom(new Date(), HOUR), description: '', subtract_breaks: true }))
  const billing = useBilling()
  const finish = useFinishModal()
  // The second argument is what was sent, so the start comes from the request and not from the
  // service's answer.
  const save = useRequest(actionCreators.addTimeTracking, (_added, { timeTracking }) => {
    // The day on show may be another, where the new record would seem to be missing.
    dispatch(actionCreators.updateVisibleDate(timeTracking.startedAt))
    finish(showTab)
  })

  function submit(values: RecordValues) {
    // Tracked on submit, before it is known whether the save succeeds.
    dispatch(track(EVENTS.TIMETRACKING.ADDED, SOURCES.TIMETRACKING.FORM))
    save.send({ timeTracking: changesOf(values, billing.toSend(values)) })
  }

  return (
    <FormScreen
      title={translate('timetracking.new')}
      initialValues={initialValues}
      status={save}
      topMargin={0}
      onSubmit={submit}
    >
      <SubjectSections />
      <DurationSection />
      <BillableSection billing={billing} />
      <LunchBreakSection />
    </FormScreen>
  )
}
