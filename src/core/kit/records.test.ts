/*
 * Runs one shared store of two contacts through the merge rules and checks what changes and what
 * stays the same object. The maps are immutable, so the cases can share it.
 */
import { joinIds, mergeRecords, mergeRecordsDeeply, noRecords, type RecordsById, replaceRecord } from './records'

interface Contact {
  id: string
  name?: string
  address?: { city?: string; lines?: readonly string[] }
}

/**
 * A plain object would list the key 3 before 20, so this order shows that insertion order is kept.
 */
const ann: Contact = { id: '20', name: 'Ann', address: { city: 'Gent', lines: ['a', 'b'] } }
const bob: Contact = { id: '3', name: 'Bob' }
const stored = mergeRecords(noRecords<Contact>(), [ann, bob])
const moved: Contact = { id: '20', address: { lines: ['c'] } }

test.each<[string, RecordsById<Contact>, Contact]>([
  ['replace', replaceRecord(stored, moved), moved],
  ['shallow', mergeRecords(stored, new Map([['20', moved]])), moved],
  ['deep', mergeRecordsDeeply(stored, [moved]), { id: '20', name: 'Ann', address: { city: 'Gent', lines: ['c'] } }],
])('%s: the record changes by its rule, the others and their order stay', (_rule, byId, expected) => {
  expect(byId.get('20')).toEqual(expected)
  expect([...byId.keys()]).toEqual(['20', '3'])
  expect(byId.get('3')).toBe(bob)
  expect(stored.get('20')).toBe(ann)
})

test('a deep merge that changes nothing gives the same store back', () => {
  // The equal city gives the stored address back, and thus the stored record; setting that leaves
  // the map itself unchanged.
  expect(mergeRecordsDeeply(stored, [{ id: '20', address: { city: 'Gent' } }])).toBe(stored)
  expect(mergeRecordsDeeply(stored, undefined)).toBe(stored)
})

test('an index holds each id once, at its first place', () => {
  expect(joinIds(['20', '3'], ['3', '100', '100'])).toEqual(['20', '3', '100'])
  expect(joinIds(undefined, ['3'])).toEqual(['3'])
})
