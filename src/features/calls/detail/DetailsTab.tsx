import { StyleSheet } from 'react-native'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { CallOptions, type CallOptionsProps } from '@/features/calls/detail/CallOptions'
import { translate } from '@/localisation/translate'
import { DetailColumn } from '@/ui/detail/DetailColumn'
import { DetailSection } from '@/ui/detail/DetailSection'
import { DetailRow } from '@/ui/detail/rows'
import { Body } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'

const MOST_LINES = 15

export function DetailsTab({ call, isTimeKnown }: CallOptionsProps) {
  const { id, completed, outcome, outcomeSummary, timeTracking, description } = call
  const handleEditTimetrackingPress = () => {
    if (!timeTracking) return
    navigationService.DEPRECATED_navigate({
      routeName: ROUTES.MODALS_CALLS_TIME_TRACKING_EDIT,
      params: { call: { id }, timeTracking },
    })
  }
  return (
    <DetailColumn>
      <CallOptions call={call} isTimeKnown={isTimeKnown} />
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
        onEditPress={isTimeKnown ? handleEditTimetrackingPress : undefined}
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
