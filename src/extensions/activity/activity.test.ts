/*
 * Checks the timeline from its date titles up to the whole path of a request. The first tests call
 * plain functions with dates counted back from now. The last one runs the contacts' flow against a
 * stubbed service and a store with the real reducers, then reads the result through the timeline
 * selector.
 */
import { heldBack, service, settle } from '@/core/kit/testService'
import { actionCreators } from '@/extensions/activity/actions'
import { watchContactsActivitiesFlow } from '@/extensions/activity/flow'
import { relatedRecord } from '@/extensions/activity/relatedRecord'
import {
  dateToActivityItemFormatString,
  dateToSectionHeaderFormatString,
  toSections,
} from '@/extensions/activity/sections'
import { timelineSelectorFactory } from '@/extensions/activity/selectors'
import { activitiesReducer, contactDetailActivityReducer } from '@/extensions/activity/slice'
import type { ActivityRecord, HistoryRequest } from '@/extensions/activity/types'
import { dateToISO, isoToDate, subtractDays } from '@/localisation/dates'
import { createRecordStore } from '@/records/kit/testStore'

/**
 * Counted from the present, because the code under test compares with the current date too.
 */
const daysAgo = (days: number) => subtractDays(new Date(), days)

// The rows stand on both sides of each border: 6 days is still below 7, while 7 falls into the
// month. Years are rounded up, so 365 / 365 gives 1 and 366 / 365 already gives 2.
test.each([
  [-1, 'Past week'],
  [0, 'Today'],
  [1, 'Yesterday'],
  [2, 'Past week'],
  [6, 'Past week'],
  [7, 'Past month'],
  [30, 'Past month'],
  [31, 'Past 3 months'],
  [92, 'Past 3 months'],
  [93, 'Past 6 months'],
  [185, 'Past 6 months'],
  [186, 'Past year'],
  [364, 'Past year'],
  [365, 'Past 1 years'],
  [366, 'Past 2 years'],
  [730, 'Past 2 years'],
  [731, 'Past 3 years'],
])('an entry of %i days ago stands under "%s"', (days, title) => {
  expect(dateToSectionHeaderFormatString(daysAgo(days))).toBe(title)
})

const entry = (id: string, recordedAt: string): ActivityRecord => ({ id, title: id, type: 'note', recordedAt })

// "c" comes after "odd" but joins "a", since its title already has a section. "odd" takes over the
// title of "b".
test('entries gather under their title, and one with an unreadable date stays with the one before it', () => {
  const sections = toSections([
    entry('first', ''),
    entry('a', dateToISO(daysAgo(3))),
    entry('b', dateToISO(daysAgo(10))),
    entry('odd', 'last spring'),
    entry('c', dateToISO(daysAgo(6))),
  ])
  expect(sections).toMatchObject([
    { title: undefined, data: [{ id: 'first' }] },
    { title: 'Past week', data: [{ id: 'a' }, { id: 'c' }] },
    { title: 'Past month', data: [{ id: 'b' }, { id: 'odd' }] },
  ])
})

// The unreadable date gives NaN days, which passes neither comparison, so it ends at the plain
// format and comes out empty.
test.each([
  [daysAgo(6), /^last \w+day at/],
  [daysAgo(10), /, \d{4}/],
  [isoToDate('last spring'), /^$/],
])('the card of %s says %s', (date, text) => {
  expect(dateToActivityItemFormatString(date)).toMatch(text)
})

// A credit note has no detail screen here, and the contact "ann" is the parent herself; both lead
// nowhere.
test.each([
  ['todo', 't1', { type: 'task', id: 't1', event: 'task.openDetail' }],
  ['timeTracking', 't1', { type: 'timeRecord', id: 't1' }],
  ['creditNote', 'n1', undefined],
  ['contact', 'ann', undefined],
] as const)("what an entry about the %s %s opens from Ann's history", (type, id, record) => {
  expect(relatedRecord({ type, id }, 'ann')).toEqual(record)
})

test('each customer keeps their own history, in whatever order the answers come', async () => {
  // "brand_new" is in no icon's list, so the entry has to fall back to the general look.
  const reply = (id: string) => ({ data: [{ id, title: id, type: 'brand_new', recorded_at: dateToISO(new Date()) }] })
  const late = heldBack(reply('of Ann'))
  service.answers['history.list'] = ({ filter }: HistoryRequest) =>
    filter.about.id === 'ann' ? late.answer() : reply('of Bob')
  const store = createRecordStore({
    activities: activitiesReducer,
    contactDetailActivity: contactDetailActivityReducer,
  })
  void store.run(watchContactsActivitiesFlow)

  for (const id of ['ann', 'bob'])
    store.dispatch(actionCreators.searchContactActivities.request({ filter: { about: { type: 'contact', id } } }))
  // Bob's answer gets through here while Ann's is still held. Releasing hers before this would no
  // longer test answers that arrive in the opposite order.
  await settle()
  late.release()
  await settle()

  // The selector reads the state by the names `activities` and `contactDetailActivity`, so the
  // store above has to use the same ones.
  const shown = (id: string) => timelineSelectorFactory({ type: 'contact', id }).selectSections(store.getState())
  expect(shown('ann')).toMatchObject([{ data: [{ id: 'of Ann', iconType: 'general', iconColorCode: 'UNKNOWN' }] }])
  expect(shown('bob')).toMatchObject([{ data: [{ id: 'of Bob' }] }])
})
