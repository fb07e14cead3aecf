/** Deletes a record together with the references to it, so that what pointed to it can still be changed. */
import { kindOfType, type Kind } from '../records/kinds'
import { collectionOf, type Store } from '../store'

const holders: Kind[] = [
  'contacts',
  'companies',
  'deals',
  'events',
  'meetings',
  'projects',
  'tasks',
  'timers',
  'timeTracking',
  'workOrders',
]
/** References stand by themselves, or in a row under one of these names. */
const rowFields = ['company', 'customer', 'value']

export function remove(store: Store, type: string, id: string) {
  const isIt = (value: unknown): boolean => {
    if (typeof value !== 'object' || value === null) return false
    const fields = value as Record<string, unknown>
    return fields['id'] === id ? fields['type'] === type : rowFields.some((name) => isIt(fields[name]))
  }
  const kind = kindOfType[type]
  if (kind) collectionOf(store, kind).remove(id)
  for (const holder of holders) {
    const records = collectionOf(store, holder)
    for (const record of records.all()) {
      const changes = Object.entries(record).flatMap(([name, value]): [string, unknown][] => {
        if (Array.isArray(value)) return value.some(isIt) ? [[name, value.filter((item) => !isIt(item))]] : []
        return isIt(value) ? [[name, null]] : []
      })
      if (changes.length > 0) records.change(record.id, Object.fromEntries(changes))
    }
  }
  for (const entry of store.history.all())
    if (entry.relates_to?.id === id) store.history.change(entry.id, { relates_to: null })
}
