/*
 * The screen on which the running timer is edited, saved or stopped. It fixes the timer's id when
 * it opens, loads the timer with its subject and fills the form from the store until another timer
 * takes its place. Save and stop send the same kind of request: that first id, with changes built
 * from the form's values and its initial ones, so that the flow can tell when a different timer
 * runs. The stop button stands in the header, so a decorator hands the form's API to a ref for it.
 */
import type { Decorator, FormApi } from 'final-form'
import { useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { useDispatch, useSelector } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { objection } from '@/core/errors'
import { isSame } from '@/core/kit/byValue'
import { detailRouteOf } from '@/core/navigation/openRecord'
import type { RootState } from '@/core/root/rootState'
import { formOf } from '@/forms/formOf'
import { FormScreen } from '@/forms/FormScreen'
import { FormSection } from '@/forms/FormSection'
import { MomentField } from '@/forms/period/PeriodFields'
import { translate } from '@/localisation/translate'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { Header } from '@/ui/header/Header'
import { useLoad } from '@/ui/kit/useLoad'
import { useRequest } from '@/ui/kit/useRequest'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { useReplaceScreen } from '@/ui/navigation/useReplaceScreen'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { FontStyles } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { BillableSection, SubjectSections } from '../form/sections'
import { useBilling } from '../form/useBilling'
import { actionCreators as actions } from './actions'
import { ElapsedTime } from './ElapsedTime'
import { meansNoTimer } from './noTimer'
import { PulsatingButton } from './PulsatingButton'
import { selectTimer, selectTimerId } from './selectors'
import { changesOf, selectDetailTimer, type TimerValues, validateStartedAtField } from './values'

const { Field } = formOf<TimerValues>()

export function TimerDetailScreen() {
  const dispatch = useDispatch()
  const close = useCloseScreen()
  const current = useSelector(selectTimerId)
  // Only the first value is kept: when the store moves from timer 'a' to 'b', `id` is still 'a'.
  // The requests need it to say which timer was meant.
  const [id] = useState(current)
  // Going from 'a' to 'b' counts as replaced, going from 'a' to no timer doesn't. For that case
  // the load's error or a failing request tells the user.
  const isReplaced = current !== undefined && current !== id
  // What was typed is for the timer that it was opened for, and its values stay with it.
  const initialValues = useSelector((state: RootState) => (isReplaced ? undefined : selectDetailTimer(state)), isSame)
  const load = useLoad(actions.fetchTimerWithSubject, undefined, { once: true })
  // A timer that turns out to have been stopped or replaced elsewhere is told at once, before anything is typed for it.
  const replaced = isReplaced ? objection('timer.replaced_elsewhere') : null
  // Shaped like the state of a request, so that it can stand in `status` beside save and stop. A
  // load error that means there is no timer goes before the message about a replacement.
  const gone = { isPending: false, error: meansNoTimer(load.error) ? load.error : replaced }
  const billing = useBilling()
  const save = useRequest(actions.updateTimerDetail, close)
  const replace = useReplaceScreen()
  // A stop that names the new time record puts that record's detail in place of this screen, since
  // the timer is no longer there to edit. Without a record there is nothing to show, and the
  // screen closes.
  const stop = useRequest(actions.stopTimerDetail, (record) =>
    record ? replace(detailRouteOf({ type: 'timeRecord', id: record.id })) : close(),
  )

  // "Stop" stands outside the form, and takes its values as they are.
  const form = useRef<FormApi<TimerValues>>(null)
  // Made once in `useState`, because the form expects the same decorators at each render. It
  // changes nothing in the form and only keeps its API.
  const [keepForm] = useState((): Decorator<TimerValues> => (api) => {
    form.current = api
    // Runs when the form lets go of the decorator. With the ref empty, a late press on stop finds
    // no form and does nothing.
    return () => void (form.current = null)
  })

  // The initial values are read from the form at the moment of sending, so they are the ones that
  // these values were typed over, and not a newer state of the store.
  const requestOf = (values: TimerValues) => ({ id, timer: changesOf(values, form.current?.getState().initialValues) })

  function stopTimer() {
    if (!form.current) return
    stop.send(requestOf(form.current.getState().values))
    dispatch(track(EVENTS.TIMETRACKING.ADDED, SOURCES.TIMETRACKING.FORM))
  }

  // A failed load shows in one of two ways: an error that means there is no timer goes through
  // `status`, and another one gets the line with a retry. That line is also held back when the
  // timer was replaced, as loading again wouldn't bring the former one back.
  return (
    <FormScreen<TimerValues>
      title={translate('timer.edit')}
      renderHeader={(onSave, isBusy) => (
        <TimerHeader onCancel={close} onSave={onSave} onStop={stopTimer} isBusy={isBusy} />
      )}
      stored={initialValues}
      load={load}
      status={[gone, save, stop]}
      decorators={[keepForm]}
      onSubmit={(values) => save.send(requestOf(values))}
    >
      {load.error && !gone.error ? <LoadFailedLine error={load.error} onRetry={load.retry} /> : null}
      <SubjectSections />
      <FormSection>
        <Field
          name="startedAt"
          as={MomentField}
          label={translate('timetracking.start_date')}
          timeLabel={translate('timetracking.start_hour')}
          showIcons
          validate={validateStartedAtField}
          showError="always"
        />
      </FormSection>
      <BillableSection billing={billing} />
    </FormScreen>
  )
}

interface TimerHeaderProps {
  onCancel: () => void
  onSave: () => void
  onStop: () => void
  /**
   * Disables save and stop together and turns the stop icon into a spinner. Cancel stays
   * available.
   */
  isBusy: boolean
}

function TimerHeader({ onCancel, onSave, onStop, isBusy }: TimerHeaderProps) {
  // The digits count from the start in the store, not from the one typed in the form, so an edited
  // start shows here only once the timer has been read again.
  const timer = useSelector(selectTimer)
  useScreenStatusBar(Tints.violetDark, 'light')
  return (
    <SafeAreaView edges={['top']} style={styles.violet}>
      <Header style={[styles.violet, styles.header]}>
        <Header.Row style={styles.violet}>
          <Header.Left>
            <Header.TextButton secondary title={translate('navigator.button.cancel')} onPress={onCancel} />
          </Header.Left>
          <Header.TitleGroup>
            <PulsatingButton isBusy={isBusy} onPress={onStop} style={styles.stop} />
            <ElapsedTime startedAt={timer?.started_at} style={FontStyles.title} />
          </Header.TitleGroup>
          <Header.Right>
            <Header.TextButton title={translate('navigator.button.save')} disabled={isBusy} onPress={onSave} />
          </Header.Right>
        </Header.Row>
      </Header>
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  violet: { backgroundColor: Tints.violetDark },
  header: { paddingTop: 3 * Metrics.gridSize },
  stop: { marginTop: -10, marginBottom: 2 * Metrics.gridSize, transform: [{ scale: 1.3 }] },
})
