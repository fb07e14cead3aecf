/*
 * Checks the edges of an event's time and the titles of rows whose related records are absent.
 */
import { noRecords } from '@/core/kit/records'
import type { CalendarEvent } from '@/records/types/calendar'
import { getExtraEventInfo, toCallItem, toTaskItem } from '@/shell/dashboard/items'

const event: CalendarEvent = {
  id: '1',
  title: 'Slot',
  activity_type: { type: 'activityType', id: 'm' },
  starts_at: '2020-10-05T09:00:00+00:00',
  ends_at: '2020-10-05T10:00:00+00:00',
  attendees: [],
  links: [],
}

// Both ends belong to the event: at 10:00:00 it is still on, and one second later it is over.
test.each([
  ['08:59:59', false, false],
  ['09:00:00', true, false],
  ['10:00:00', true, false],
  ['10:00:01', false, true],
])('at %s the event from 09:00 to 10:00 is on: %s, over: %s', (time, isNow, isDone) => {
  expect(getExtraEventInfo(event, new Date(`2020-10-05T${time}Z`))).toEqual({ isNow, isDone })
})

test('rows without their task or customer still have a title', () => {
  // The task "gone" is not among the records, so the event's own title stands in.
  expect(toTaskItem({ ...event, task: { type: 'todo', id: 'gone' } }, noRecords()).title).toBe('Slot')
  const nobody = { contact: noRecords<never>(), company: noRecords<never>() }
  // An unknown customer has an empty name, which leaves the space at the end.
  expect(toCallItem(event, nobody, { byId: noRecords(), byEventId: new Map() }).title).toBe('Call with ')
})
