import { creator } from '@/core/kit/actions'
import { createDomainActionString } from '@/core/kit/actionStrings'
import { listActions } from '@/core/kit/pagedList'
import { requestActions } from '@/core/kit/requests'
import type { LocalFile } from '@/platform/localFile.types'
import type { FilesRequest, FileSubject, LinkedFileRecord } from './types'

export interface UploadFiles {
  readonly subject: FileSubject
  /** The flow deletes them, whatever becomes of the upload. */
  readonly files: readonly LocalFile[]
}

export interface OpenFile {
  readonly subject: FileSubject
  readonly file: LinkedFileRecord
}

export const actionCreators = {
  fetchFiles: listActions<FilesRequest, readonly LinkedFileRecord[]>({ domain: 'files', action: 'files-list' }),
  uploadFiles: requestActions<UploadFiles>({ domain: 'files', action: 'upload-files' }),
  openFile: requestActions<OpenFile>({ domain: 'files', action: 'open-file' }),
  /** The subject's files are out of sight: no viewer may jump up over whatever the user does by now. */
  stopOpening: creator<FileSubject>(createDomainActionString({ domain: 'files', action: 'STOP_OPENING' })),
}
