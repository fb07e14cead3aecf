/*
 * Runs hour requests through an open editor and compares the updates that result, then checks the
 * rounding of a proposed entry. The fixtures have the loaded shape, with `users` as objects, while
 * requests and updates use `user_ids`.
 */
import { openEditor, updates } from '@/features/workorders/testEditor'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { selectSections } from '@/features/workorders/editor/selectors'
import { actionCreators } from '@/features/workorders/hours/actions'
import { getStartAndEndHour } from '@/features/workorders/hours/entries'

/**
 * Has an offset on purpose: 10:00 at +02:00 is 08:00 in UTC, which is the form in which
 * `starts_at` is expected.
 */
const times = { started_at: '2020-10-05T10:00:00+02:00', duration: 60 }
const loaded = (...ids: string[]) => ({
  ...times,
  description: '',
  users: ids.map((id) => ({ type: 'user', id }) as const),
})

// The users are given in reverse order and without a description, yet the entry still matches: ids
// are sorted and an empty description equals a missing one. Of the two equal entries one stays.
// Its start, 08:00 UTC, is earlier than the new 09:00, so it sets the start of the work order.
test('an edit replaces the first entry that agrees in its users too, and moves it to the end', async () => {
  const editor = await openEditor({ time: [loaded('ann'), loaded('ann', 'bob'), loaded('ann', 'bob')] })
  const updatedWorkHour = { started_at: '2020-10-05T09:00:00+00:00', duration: 90, user_ids: ['cy'] }
  const initialWorkHour = { ...times, user_ids: ['bob', 'ann'] }
  await editor.act(actionCreators.updateWorkHours.request({ initialWorkHour, updatedWorkHour }))
  expect(updates()).toEqual([
    {
      id: 'w',
      time: [{ ...times, user_ids: ['ann'] }, { ...times, user_ids: ['ann', 'bob'] }, updatedWorkHour],
      starts_at: '2020-10-05T08:00:00+00:00',
    },
  ])
})

// No `starts_at` is expected in the update: without hours the work order keeps the start that it
// has.
test('without its last entry the card stays until its edit mode ends', async () => {
  const editor = await openEditor({ time: [loaded('ann')] })
  await editor.act(actionCreators.deleteWorkHours.request({ ...times, user_ids: ['ann'] }))
  expect(updates()).toEqual([{ id: 'w', time: [] }])
  expect(editor.feed()).toMatchObject({ editingSection: 'time', feedSections: ['time'] })

  await editor.act(draft.setEditingSection())
  expect(selectSections(editor.getState())).toEqual([])
})

// With a step of 15, 7 minutes round down to 0 and 8 round up to 15. At 23:55 the result is 60
// minutes, which rolls over to midnight of the next day. The 42 seconds are dropped.
test.each([
  [10, 7, new Date(2020, 9, 5, 10, 0)],
  [10, 8, new Date(2020, 9, 5, 10, 15)],
  [23, 55, new Date(2020, 9, 6, 0, 0)],
])('at %i:%i a new entry proposes the two hours up to %p', (hour, minute, end) => {
  expect(getStartAndEndHour(new Date(2020, 9, 5, hour, minute, 42), 15)).toEqual({
    starts_at: new Date(end.getTime() - 2 * 3600_000),
    ends_at: end,
  })
})
