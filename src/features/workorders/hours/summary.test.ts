/*
 * Pins down how hours are rounded, grouped and written.
 */
import { durationText, groupByDay, slotText, totalText } from '@/features/workorders/hours/summary'

const entry = (started_at: string, duration = 3600) => ({ started_at, duration, user_ids: ['ann'] })

// Both texts cut instead of rounding: 119.9 minutes stay at 1h59 and 1.98. The 69 minutes guard
// against a floating-point slip, since 1.15 * 100 falls just below 115.
test.each([
  [0, '0 Work hours', '0h'],
  [65, '1.08 Work hours', '1h05'],
  [119.9, '1.98 Work hours', '1h59'],
  [69, '1.15 Work hours', '1h09'],
  [120, '2 Work hours', '2h'],
])('%d minutes', (minutes, total, duration) => {
  expect([totalText(minutes * 60), durationText(minutes * 60)]).toEqual([total, duration])
})

// These tests run eight hours behind UTC.
test('entries stand under their local day, the newest first, by moment and then by duration', () => {
  // 07:30 UTC on the 6th is 23:30 on the 5th here, so it belongs to Monday. The two entries at
  // 17:00 UTC differ in offset and duration only, and the shorter comes first.
  const lateMonday = entry('2026-01-06T07:30:00+00:00', 7200)
  const long = entry('2026-01-05T17:00:00+00:00', 7200)
  const shortAtTheSameMoment = entry('2026-01-05T18:00:00+01:00')
  const tuesday = entry('2026-01-06T16:00:00+00:00')
  expect(groupByDay([lateMonday, long, tuesday, shortAtTheSameMoment])).toEqual([
    { title: '2026-01-06', data: [tuesday] },
    { title: '2026-01-05', data: [shortAtTheSameMoment, long, lateMonday] },
  ])
  expect(slotText(lateMonday)).toBe('23:30 - 01/06/2026 01:30')
})
