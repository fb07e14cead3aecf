/*
 * Lists the files of a contact, company or deal and hands out addresses for fetching and sending
 * them. No bytes pass through these methods: download answers with an address for a stored file,
 * and upload notes a pending file in the state and answers with the address to send it to.
 */
import { isSame, listOf, where } from '../kit/list'
import { method, type Group } from '../kit/method'
import { filled, found, object, ref, text } from '../kit/schema'
import { newId } from '../kit/written'
import { blank, type RecordOf } from '../records/kinds'

const types: Record<string, string> = {
  csv: 'text/csv',
  doc: 'application/msword',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  gif: 'image/gif',
  jpeg: 'image/jpeg',
  jpg: 'image/jpeg',
  pdf: 'application/pdf',
  png: 'image/png',
  txt: 'text/plain',
  xls: 'application/vnd.ms-excel',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  zip: 'application/zip',
}

/**
 * The part behind the last point decides, in any case: "Plan.PDF" is application/pdf. For
 * "a.tar.gz" it is "gz", which is not in the table, so the type is undefined.
 */
const typeOf = (name: string) => types[name.split('.').at(-1)?.toLowerCase() ?? '']

export const files: Group = {
  list: listOf('files', {
    filters: {
      subject: where(
        ref('contact', 'company', 'deal'),
        (subject) => (file: RecordOf<'files'>) => isSame(file.subject, subject),
        ({ id }, { store }) => store.files.having('subject', ({ subject }) => subject.id, id),
      ),
    },
  }),
  download: method(object({ id: text }), ({ id }, { store, address }) => ({
    data: { location: address('files', id, store.files.need(id).name) },
  })),
  // The file joins the list once its bytes have arrived.
  upload: method(
    object({ subject: found('contact', 'company', 'deal'), name: filled }),
    ({ subject, name }, { state, address }) => {
      // The same id is in the pending record and in the address, which is what ties arriving bytes
      // to their file. The store's own files are not touched here.
      const id = newId()
      state.uploads.set(id, blank('files', { id, name, subject, mime_type: typeOf(name) }))
      return { data: { location: address('uploads', id, name) } }
    },
  ),
}
