/*
 * Lists what happened around a customer, and lets other groups add to it through remember. Entries
 * are written as a side effect of other calls, so this group has no method for adding them.
 */
import { randomUUID } from 'node:crypto'
import { isSame, listOf, where } from '../kit/list'
import type { Group } from '../kit/method'
import { list, oneOf, ref, type Ref } from '../kit/schema'
import { blank, type RecordOf } from '../records/kinds'
import { historyKinds } from '../records/reference'
import type { Store } from '../store'

type Entry = RecordOf<'history'>

export const history: Group = {
  list: listOf('history', {
    filters: {
      about: where(
        ref('contact', 'company'),
        (about) => (entry: Entry) => isSame(entry.about, about),
        ({ id }, { store }) => store.history.having('about', ({ about }) => about.id, id),
      ),
      type: where(list(oneOf('note', ...historyKinds)), (types) => (entry: Entry) => types.includes(entry.type)),
    },
  }),
}

/** What happens to a customer's records shows in the customer's activity. */
export function remember(
  store: Store,
  about: Ref | null | undefined,
  entry: Pick<Entry, 'type' | 'title'> & Partial<Entry>,
) {
  // Callers may pass whatever customer they have, even none; without a contact or company the
  // entry is silently dropped. The new id and the customer stand after the entry's fields, so an
  // entry cannot override them.
  if (about && (about.type === 'contact' || about.type === 'company'))
    store.history.put(blank('history', { ...entry, id: randomUUID(), about }))
}
