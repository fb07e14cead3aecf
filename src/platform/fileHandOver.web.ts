import { blobAt } from '@/platform/blobs'
import { safeFileName } from '@/platform/fileNames'
import type { LocalFile, PermissionPrompt } from '@/platform/localFile.types'
import { deleteFile } from '@/platform/temporaryFiles'

/** A browser without a share sheet saves the file, so that it can be passed on by hand. */
export async function shareFile(file: LocalFile): Promise<void> {
  const shared = { files: [new File([blobAt(file.uri)], safeFileName(file.name), { type: file.type })] }
  if (!navigator.canShare?.(shared)) return save(file)
  try {
    await navigator.share({ ...shared, title: file.name })
  } catch (error) {
    const isDismissed = error instanceof DOMException && error.name === 'AbortError'
    if (!isDismissed) throw error
  }
}

export const saveToDownloads = async (file: LocalFile, _prompt: PermissionPrompt) => save(file)

export async function openInViewer(file: LocalFile): Promise<void> {
  const tab = canShow(file) ? window.open(file.uri, '_blank') : null
  if (!tab) {
    save(file)
    return deleteFile(file.uri)
  }
  tab.opener = null
  // A tab sends no word when it closes.
  const watch = setInterval(() => {
    if (!tab.closed) return
    clearInterval(watch)
    deleteFile(file.uri)
  }, 500)
}

/** Only what can hold no script: a tab would run that as the app itself, with its session. */
const canShow = ({ type }: LocalFile) =>
  type === 'application/pdf' ? navigator.pdfViewerEnabled : /^(image\/(png|jpeg|gif)|text\/plain)$/.test(type)

function save({ uri, name }: LocalFile) {
  // An address of its own: the browser may still ask where to save when the file has been deleted.
  const href = URL.createObjectURL(new Blob([blobAt(uri)], { type: 'application/octet-stream' }))
  Object.assign(document.createElement('a'), { href, download: safeFileName(name) }).click()
  setTimeout(() => URL.revokeObjectURL(href), 60_000)
}
