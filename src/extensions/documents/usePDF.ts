import { useCallback, useEffect, useMemo, useState } from 'react'
import { useDispatch } from 'react-redux'
import type { LocalFile } from '@/platform/localFile.types'
import { deleteFile } from '@/platform/temporaryFiles'
import { actionCreators, type PdfRequest, type PdfService } from './actions'

/** Without a file and without an error it is on its way. */
export interface Pdf {
  readonly file?: LocalFile
  readonly error?: unknown
  readonly retry: () => void
  /** For the view: what came is no document, such as a hotel's sign-in page. It can't be shared either. */
  readonly reject: (error: unknown) => void
}

/**
 * Downloads a record's PDF for one screen. Each opening has a file of its own, which goes when the screen does. Without
 * an id nothing is asked, and a file that is there goes too.
 */
export function usePDF(service: PdfService, id: string | undefined, filename?: string): Pdf {
  const dispatch = useDispatch()
  const [tries, setTries] = useState(0)
  const request = useMemo(() => (id ? { service, id, filename, tries } : undefined), [service, id, filename, tries])
  const [result, setResult] = useState<{ request?: PdfRequest; file?: LocalFile; error?: unknown }>({})

  useEffect(() => {
    if (!request) return
    let isOpen = true
    let file: LocalFile | undefined
    dispatch(
      actionCreators.downloadPdf.request(request, {
        answer(outcome) {
          if ('value' in outcome) file = outcome.value
          if (isOpen) setResult('value' in outcome ? { request, file } : { request, error: outcome.error })
          else if (file) deleteFile(file.uri)
        },
      }),
    )
    return () => {
      isOpen = false
      if (file) deleteFile(file.uri)
      else dispatch(actionCreators.cancelDownload(request))
    }
  }, [dispatch, request])

  const { file, error } = result.request === request ? result : {}
  return {
    file,
    error,
    retry: useCallback(() => setTries((count) => count + 1), []),
    reject: useCallback((reason) => setResult({ request, error: reason ?? new Error('No PDF') }), [request]),
  }
}
