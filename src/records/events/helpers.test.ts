import {
  getOnlyStrictlyPastEventsFromNormalizedCalendarEvents,
  getUniqueCustomerIdsFromCalendarEvents,
} from '@/records/events/helpers'
import { makeEvent } from '@/records/kit/testStore'
import type { CalendarEvent } from '@/records/types/calendar'

const event = (fields: Partial<CalendarEvent>) => makeEvent('1', fields)

test('only the first link is the customer', () => {
  const events = [
    event({ links: [{ type: 'contact', id: 'ann' }] }),
    event({
      links: [
        { type: 'work_order', id: 'w' },
        { type: 'contact', id: 'bo' },
      ],
    }),
    event({ links: [{ type: 'company', id: 'acme' }] }),
    event({ links: [{ type: 'contact', id: 'ann' }] }),
  ]
  expect(getUniqueCustomerIdsFromCalendarEvents(events)).toEqual({ contactIds: ['ann'], companyIds: ['acme'] })
})

test.each([
  ['09:59', true],
  ['10:00', false],
  ['10:30', false],
  ['10:59', false],
  ['11:00', true],
])('at %s the event that runs from 10:00 to 11:00 is listed: %s', (time, isListed) => {
  const moment = new Date(`2020-10-05T${time}:00Z`)
  const listed = getOnlyStrictlyPastEventsFromNormalizedCalendarEvents(new Map([['1', event({})]]), moment)
  expect(listed).toEqual(isListed ? ['1'] : [])
})
