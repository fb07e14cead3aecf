import { findRecords, pickRecords } from './pickRecords'
import { mergeRecords, noRecords } from './records'

const records = (count: number) => Array.from({ length: count }, (_, number) => ({ id: String(number) }))

// A short list asks for each record, a long one goes through the store.
test.each([10, 10_000])('finds the records of a list in a store of %i', (size) => {
  const byId = mergeRecords(noRecords<{ id: string }>(), records(size))
  const ids = ['7', 'gone', '0', '3']
  expect(findRecords(byId, ids)).toEqual([{ id: '7' }, undefined, { id: '0' }, { id: '3' }])
  expect(pickRecords(byId, ids)).toEqual([{ id: '7' }, { id: '0' }, { id: '3' }])
})
