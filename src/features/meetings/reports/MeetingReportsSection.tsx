/*
 * Shows the stored reports of one meeting as rows that open the PDF. The rows are read from the
 * store by event id, while the state of the load comes in as a prop, so the only fetch that starts
 * here is a retry. Rows and the failure line can stand together, since a failed reload leaves
 * earlier reports in the store.
 */
import { icons } from '@/common/assets/images'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { dateToShortDateString, isoToDate } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import type { DetailLoad } from '@/ui/detail/Detail'
import { DetailSection } from '@/ui/detail/DetailSection'
import { DetailRow, RowButton } from '@/ui/detail/rows'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'
import type { StoredMeetingReport } from './actions'
import { selectMeetingReportsById } from './selectors'

/** Not there for a meeting without reports, but there when they couldn't be had. */
export function MeetingReportsSection({ eventId, load }: { eventId: string; load: DetailLoad }) {
  // Exactly one report takes the singular title; an empty list, as with the listing flag off,
  // takes the plural.
  const reports = useSelectorFor(selectMeetingReportsById, eventId)
  return (
    <DetailSection title={translate(reports.length === 1 ? 'meetings.meeting_report' : 'meetings.meeting_reports')}>
      {reports.map((report) => (
        <ReportRow key={report.id} report={report} />
      ))}
      {load.error ? <LoadFailedLine error={load.error} onRetry={load.retry} /> : null}
    </DetailSection>
  )
}

function ReportRow({ report }: { report: StoredMeetingReport }) {
  const date = dateToShortDateString(isoToDate(report.createdAt))
  // A slash would read as a folder in a file name: a date shown as 5/3/2024 gives 5-3-2024.
  const open = () =>
    navigationService.open({
      routeName: ROUTES.MODALS_MEETING_REPORT_PDF,
      params: { meetingReportId: report.id, filename: date.replaceAll('/', '-') },
    })
  return (
    <DetailRow label={translate('meetings.created_on')} value={date} onPress={open}>
      <RowButton icon={icons.pdf} isColored label={`${translate('meetings.meeting_report')}: ${date}`} onPress={open} />
    </DetailRow>
  )
}
