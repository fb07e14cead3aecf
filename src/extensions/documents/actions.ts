import { creator } from '@/core/kit/actions'
import { createDomainActionString } from '@/core/kit/actionStrings'
import { requestActions } from '@/core/kit/requests'
import type { LocalFile } from '@/platform/localFile.types'

/** The groups of the service that render their records as PDFs. */
export type PdfService = 'invoices' | 'meetingReports' | 'quotations' | 'workOrders'

export interface PdfRequest {
  readonly service: PdfService
  readonly id: string
  /** What the file is called when it is shared or saved, with or without ".pdf". */
  readonly filename?: string
}

export const actionCreators = {
  downloadPdf: requestActions<PdfRequest, LocalFile>({ domain: 'documents', action: 'pdf-download' }),
  /** Takes the very object that was asked with: another screen may be waiting for the same document. */
  cancelDownload: creator<PdfRequest>(createDomainActionString({ domain: 'documents', action: 'CANCEL_DOWNLOAD' })),
}
