/*
 * Checks the rules behind the time tracking forms and the overview with tables of cases: when a
 * lunch break can be taken off, how wide the bars are, which subject is saved and which work type
 * a picked task brings. The rules are called directly with plain objects, without a store or a
 * rendered screen.
 */
import { canEnableLunchbreak } from './form/lunchBreak'
import { afterTask, subjectOf, type TimeValues } from './form/values'
import { getPartitions } from './overview/partitions'

/**
 * In minutes from midnight: 720 is 12:00 and 780 is 13:00.
 */
const workday = { lunch_break: { start_time: 720, end_time: 780 } }
/**
 * Null and an empty object are two ways to have no break. The case from Saturday 10:00 to Monday
 * 09:00 crosses both and must give false.
 */
const schedule = { monday: workday, tuesday: workday, saturday: null, sunday: {} }

// October 5th, 2020 is a Monday.
test.each([
  ['05T11:00', '05T12:30', true],
  ['05T12:00', '05T14:00', true],
  ['05T12:15', '05T12:45', false],
  ['05T12:00', '05T13:00', false],
  ['05T22:00', '06T13:30', true],
  ['03T10:00', '05T09:00', false],
])('from %s to %s a lunch break can be taken off: %s', (start, end, expected) => {
  expect(canEnableLunchbreak(schedule, new Date(`2020-10-${start}`), new Date(`2020-10-${end}`))).toBe(expected)
})

test.each([
  [[999, 1], 0.5, [99.9, 0, 0.5, 99.5]],
  [[1, 999], 0.5, [0.5, 0, 99.9, 0.1]],
  [[999, 1], 0, [99.9, 0, 0.1, 99.9]],
  [[0, 0], 0.5, [0, 0, 0, 0]],
])('bars of %j seconds, at least %d wide', (durations, leastWidth, expected) => {
  const partitions = getPartitions(
    durations.map((duration) => ({ duration })),
    leastWidth,
  )
  // The values are flattened in key order, so the order of a partition's properties counts too. Of
  // 999 and 1, the second is 0.1 percent; a least width of 0.5 raises it to 0.5 and moves its
  // start to 99.5, so that it still ends at 100.
  expect(partitions.flatMap(Object.values)).toEqual(expected.map((percent) => expect.closeTo(percent)))
})

const customer = { type: 'company', id: 'c', name: 'Bakery Maes' } as const
const task = { type: 'todo', id: 'not loaded' }

test.each<[string, Partial<TimeValues>, unknown]>([
  ['untouched', { storedSubject: task, customer }, task],
  ['untouched customer', { storedSubject: { type: 'company', id: 'c' }, customer }, customer],
  [
    'picked',
    { storedSubject: task, hasPicked: true, customer, milestone: { id: 'm' } },
    { type: 'milestone', id: 'm' },
  ],
  ['cleared', { storedSubject: task, hasPicked: true, customer: null }, null],
])('the subject to save: %s', (_, values, expected) => {
  expect(subjectOf({ description: '', ...values })).toEqual(expected)
})

const repair = { id: 'repair', name: 'Repair' }

test.each([
  ['hold it', { repair }, repair],
  ['lack it', { travel: { id: 'travel', name: 'Travel' } }, null],
  ['could not be loaded', {}, { id: 'repair' }],
])("a picked task's work type, when the account's work types %s", (_, workTypes, expected) => {
  // The task holds only a reference: a list with the type gives its name too, a filled list
  // without it gives null, and an empty list keeps the bare id.
  expect(afterTask({ work_type: { type: 'workType', id: 'repair' } } as never, workTypes).workType).toEqual(expected)
})
