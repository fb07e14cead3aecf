/*
 * Three modal screens that each pass their own route parameter as the id to the shared PdfScreen
 * and fix the service group that it downloads from; they differ in nothing else.
 */
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { PdfScreen } from './PdfScreen'

export const MeetingReportPDFViewer = (route: ScreenProps<typeof ROUTES.MODALS_MEETING_REPORT_PDF>) => (
  <PdfScreen service="meetingReports" id={route.meetingReportId} filename={route.filename} />
)

export const Quotation = (route: ScreenProps<typeof ROUTES.MODALS_QUOTATION>) => (
  <PdfScreen service="quotations" id={route.quotationId} filename={route.filename} />
)

export const InvoicePDF = (route: ScreenProps<typeof ROUTES.MODALS_INVOICEPDF>) => (
  <PdfScreen service="invoices" id={route.invoiceId} filename={route.filename} />
)
