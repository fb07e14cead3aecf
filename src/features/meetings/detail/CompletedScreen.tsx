/*
 * Tells that a meeting is done, and offers to add a report to it when the user can. The report
 * form gets a callback that marks the offer as taken, and "Continue" closes the screen.
 */
import { useState } from 'react'
import { useSelector } from 'react-redux'
import { illustrations } from '@/common/assets/images'
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { openReportForm } from '@/features/meetings/reports/openReportForm'
import { canReportSelectorFactory } from '@/features/meetings/reports/selectors'
import { translate } from '@/localisation/translate'
import { DoneScreen, Offer } from '@/ui/feedback/DoneScreen'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'

export function CompletedScreen({ event_id }: ScreenProps<typeof ROUTES.MODALS_MEETINGS_COMPLETED>) {
  const close = useCloseScreen()
  const canReport = useSelector(canReportSelectorFactory(event_id))
  // Known to this screen alone, and forgotten when it closes. The form's callback sets it, and
  // until then `addedText` is false, so that the offer has no text for a report that was added.
  const [hasAddedReport, setHasAddedReport] = useState(false)
  return (
    <DoneScreen
      picture={illustrations.meetings}
      title={translate('meetings.meeting_done')}
      text={translate('meeting.meetings_completed_meta')}
      continueText={translate('meetings.continue')}
      onContinue={close}
    >
      {canReport && (
        <Offer
          text={translate('meeting.meeting_report')}
          addedText={hasAddedReport && translate('meeting.meeting_report_added')}
          onPress={() => openReportForm(event_id, () => setHasAddedReport(true))}
        />
      )}
    </DoneScreen>
  )
}
