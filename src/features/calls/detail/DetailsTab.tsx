/*
 * Lays out the details of a call in one column: quick options, the outcome once the call is
 * completed, time and description. Above them stands a line with a retry if the customer's load
 * failed. The loads come from the screen and are only read or passed on here, and editing time
 * waits for the time load through `whenRenewed`.
 */
import { StyleSheet } from 'react-native'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { showWhyNot } from '@/core/toasts/showError'
import type { PeopleLoads } from '@/extensions/agenda/useEventPeople'
import { CallOptions, type CallOptionsProps } from '@/features/calls/detail/CallOptions'
import type { Call } from '@/features/calls/types'
import { translate } from '@/localisation/translate'
import { DetailColumn } from '@/ui/detail/DetailColumn'
import { DetailSection } from '@/ui/detail/DetailSection'
import { DetailRow } from '@/ui/detail/rows'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { Body } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'

/**
 * Limits the outcome's summary and the description alike.
 */
const MOST_LINES = 15

export function DetailsTab({ call, whenRenewed, loads, people }: CallOptionsProps & { people: PeopleLoads }) {
  const { completed, outcome, outcomeSummary, timeTracking, description, customer } = call
  // The first entry speaks for its section. With no customer, an empty section compares undefined
  // with undefined and matches, which doesn't matter because the next line asks for the customer
  // first.
  const isCustomerKnown = call.attendeeSectionsByType.some(({ data }) => data[0]?.type === customer?.type)
  // Set only while no section starts with the customer's type. For a company among sections of
  // contacts alone this is the load of the companies; once a company is there, a failed load is no
  // longer reported here.
  const customerLoad = customer && !isCustomerKnown ? people[customer.type] : undefined
  // Works on the renewed call, whose time may have been deleted since the screen was drawn. A
  // message then says so, where a form would have no record to edit.
  const editTime = ({ id, timeTracking }: Call) =>
    timeTracking
      ? navigationService.open({
          routeName: ROUTES.MODALS_CALLS_TIME_TRACKING_EDIT,
          params: { call: { id }, timeTracking },
        })
      : showWhyNot('alert.deleted_meanwhile')
  return (
    <DetailColumn>
      {/* Without the customer there is no number to call, which mustn't look as if they had none. */}
      {customerLoad?.error ? <LoadFailedLine error={customerLoad.error} onRetry={customerLoad.retry} /> : null}
      <CallOptions call={call} whenRenewed={whenRenewed} loads={loads} />
      {completed && (
        <DetailSection title={translate('calls.call_outcome')}>
          {outcome && <DetailRow label={translate('calls.call_outcome')} value={outcome.name} />}
          {outcomeSummary && (
            <DetailRow label={translate('calls.summary')} value={outcomeSummary} numberOfLines={MOST_LINES} />
          )}
        </DetailSection>
      )}
      <DetailSection
        title={translate('tasks.time_tracking_section')}
        onEditPress={() => whenRenewed(editTime, [loads.time])}
      >
        {timeTracking && <DetailRow label={translate('timetracking.duration')} value={timeTracking.durationString} />}
      </DetailSection>
      <DetailSection title={translate('communication.description')}>
        {description && (
          <Body numberOfLines={MOST_LINES} style={styles.description}>
            {description}
          </Body>
        )}
      </DetailSection>
    </DetailColumn>
  )
}

const styles = StyleSheet.create({
  description: { margin: 2 * Metrics.gridSize },
})
