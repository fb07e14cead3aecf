/*
 * Lets the user log a phone call with an outcome and a summary, and then puts the confirmation
 * screen in its own place. The screen's params come in two kinds: with a `callId` the planned call
 * is completed, without one they name a customer, for whom a call is created and completed in one
 * request. Both requests answer with an id and end in the same callback. The form watches the
 * status of both, though a submit sends just one of them.
 */
import { StyleSheet } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import type { EveryField } from '@/core/api/fields'
import { navigationService } from '@/core/navigation/navigationService'
import type { ScreenProps } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import type { RootState } from '@/core/root/rootState'
import { getEntityName } from '@/core/users/entityName'
import { actionCreators, type CreateAndCompleteCall } from '@/features/calls/log/actions'
import { selectCustomerOfEvent } from '@/features/calls/selectors'
import { TextField } from '@/forms/fields/TextField'
import { formOf } from '@/forms/formOf'
import { FormScreen } from '@/forms/FormScreen'
import { FormSection } from '@/forms/FormSection'
import type { FieldProps } from '@/forms/kit/types'
import { reportTo, SelectRow } from '@/forms/select/SelectRow'
import { translate } from '@/localisation/translate'
import { callOutcomeList, selectCallOutcomesList } from '@/records/callOutcomes/selectors'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import type { CallOutcome } from '@/records/types/calendar'
import type { Identified } from '@/records/types/common'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { useReferenceList } from '@/ui/kit/useReferenceList'
import { useRequest } from '@/ui/kit/useRequest'
import { useReplaceScreen } from '@/ui/navigation/useReplaceScreen'
import { Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'

interface LogValues {
  outcome: CallOutcome | null
  summary: string
}

const { Field } = formOf<LogValues>()

/**
 * Kept outside the component, so each render passes the form the same object.
 */
const initialValues: LogValues = { outcome: null, summary: '' }

export function LogScreen(call: ScreenProps<typeof ROUTES.MODALS_CALL_LOG>) {
  const dispatch = useDispatch()
  const replace = useReplaceScreen()
  // The outcome is a required field, so it is shown only when there is something to choose from.
  // With an empty list the form consists of the summary alone.
  const hasOutcomes = useSelector(selectCallOutcomesList).length > 0
  const outcomes = useReferenceList(callOutcomeList)

  // A planned call finds its customer through its event, an unplanned one through the reference in
  // the params. The selector returns the bare name, so other changes in the store don't render the
  // screen again.
  const customerName = useSelector((state: RootState) =>
    getEntityName(
      call.callId === undefined
        ? customerByIdAndTypeSelectorFactory(call.customer)(state)
        : selectCustomerOfEvent(state, call.callId),
    ),
  )

  /** "Back" must not lead to logging the same call again. The phone call may have ended since the save began. */
  const showCompleted = ({ id: callId }: Identified) =>
    replace({
      routeName: ROUTES.MODALS_CALL_COMPLETED,
      params: { callId, startedAt: call.startedAt, endedAt: call.endedAt },
    })
  // Hooks have to run in the same order on every render, so both requests are set up here and the
  // choice between them is left to `log`.
  const complete = useRequest(actionCreators.completeCall, showCompleted)
  const createAndComplete = useRequest(actionCreators.createAndCompleteCall, showCompleted)

  // The check on `callId` also tells TypeScript which kind of params it has: below it, `customer`
  // is known to be there.
  function log(values: LogValues) {
    // What was left blank goes out as undefined, not as null or an empty text: with no outcome
    // chosen and the summary '', both fields are undefined.
    const outcome: EveryField<CreateAndCompleteCall['outcome']> = {
      outcome_id: values.outcome?.id,
      outcome_summary: values.summary || undefined,
    }
    // The `callId` of this screen is the id of the calendar event, hence `event_id`. The start and
    // end aren't sent for a planned call; they are only handed on to the confirmation screen.
    if (call.callId !== undefined) return complete.send({ event_id: call.callId, ...outcome })
    const { customer, startedAt, endedAt } = call
    createAndComplete.send({ outcome, customer, startedAt, endedAt })
  }
  return (
    <FormScreen
      title={translate('calls.log')}
      subtitle={customerName}
      initialValues={initialValues}
      status={[complete, createAndComplete]}
      // The outcome can't be added afterwards: "Save" waits for the list, unless it has been told that it can't be had.
      isWaiting={outcomes.isPending}
      onSavePress={() => dispatch(track(EVENTS.CALL.MARKED_AS_DONE, SOURCES.CALL.LOG_SCREEN))}
      onSubmit={log}
    >
      <FormSection>
        {outcomes.error ? <LoadFailedLine error={outcomes.error} onRetry={outcomes.retry} /> : null}
        {hasOutcomes && (
          <Field name="outcome" as={SelectCallOutcomeField} label={translate('calls.call_outcome')} required />
        )}
        <Field name="summary" as={TextField} label={translate('calls.summary')} multiline numberOfLines={5} />
      </FormSection>
      <Meta numberOfLines={0} style={styles.help}>
        {translate('calls.call_outcome_helptext')}
      </Meta>
    </FormScreen>
  )
}

/**
 * The choice is made on another screen, which gets the present value to start from and a callback
 * that reports the chosen outcome to this field. Until one is chosen the row has no text.
 */
function SelectCallOutcomeField(props: FieldProps<CallOutcome>) {
  const open = () =>
    navigationService.open({
      routeName: ROUTES.MODALS_CALL_OUTCOMES_SELECT,
      params: { onSelectCallOutcome: reportTo(props), selectedCallOutcome: props.value },
    })
  return <SelectRow {...props} text={props.value?.name} icon={icons.chevronDown} onPress={open} />
}

const styles = StyleSheet.create({
  help: { marginTop: Metrics.gridSize, marginHorizontal: 2 * Metrics.gridSize, textAlign: 'center' },
})
