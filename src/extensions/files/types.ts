import type { CamelCased } from '@/core/api/method'
import type { ListRequest } from '@/core/kit/pagedList'
import type { AttachedFile } from '@/records/types/activity'
import type { Reference } from '@/records/types/common'

/** The record that files belong to. */
export type FileSubject = Reference<'contact' | 'company' | 'deal'>

export type LinkedFileRecord = CamelCased<AttachedFile>

export interface FilesRequest extends ListRequest {
  readonly subject: FileSubject
}

/** Ids are unique only within a kind of record. */
export const keyOfSubject = ({ type, id }: FileSubject) => `${type}:${id}`
