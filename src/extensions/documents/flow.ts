/*
 * Answers each PDF request by asking the service for the record's download address and fetching
 * the file from there, and gives up with Interrupted when that very request is cancelled first.
 */
import { api } from '@/core/api/api'
import { call, type Flow, race, takeWhen } from '@/core/kit/flow'
import { onOwnRequest } from '@/core/kit/onRequest'
import { Interrupted } from '@/core/kit/requests'
import { downloadFile } from '@/core/transfers'
import type { LocalFile } from '@/platform/localFile.types'
import { actionCreators, type PdfRequest } from './actions'

export function* watchDocuments(): Flow {
  yield* onOwnRequest(actionCreators.downloadPdf, handleDownloadPdf)
}

function* handleDownloadPdf(request: PdfRequest): Flow<LocalFile> {
  const { file } = yield* race({
    file: downloadPdf(request),
    closed: takeWhen(actionCreators.cancelDownload, ({ payload }) => payload === request),
  })
  if (!file) throw new Interrupted()
  return file
}

function* downloadPdf({ service, id, filename }: PdfRequest): Flow<LocalFile> {
  const { data } = yield* call(api[service].download, { id, format: 'pdf' })
  // A name of just ".pdf" becomes empty, so `||` and not `??` is needed to fall back to pdf_ and
  // the id.
  const name = `${filename?.replace(/\.pdf$/i, '') || `pdf_${id}`}.pdf`
  return yield* downloadFile(data.location, { name, type: 'application/pdf' })
}
