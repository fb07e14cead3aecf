/*
 * Runs both decorators on bare final-form forms, with nothing rendered, and checks the values that
 * remain after a few changes. Each decorator is attached before the first change, because its
 * first run records what later changes are compared with.
 */
import { createForm } from 'final-form'
import { connectDispatch } from '@/core/store'
import { DateTimeRangeDecorator, MileStonePickerDecorator, type MilestoneValues, type RangeValues } from './decorators'
import { renewValues } from './kit/renewValues'

/**
 * Fractions become minutes, so 10.5 is 10:30 on one fixed day; null stays null, for a cleared
 * field.
 */
const at = (hour: number | null) => (hour === null ? null : new Date(2026, 4, 12, 0, hour * 60))

type Move = [field: 'starts_at' | 'ends_at', hour: number | null]

// Each row gives the first end, the moves and the end expected after them. In the row that waits,
// the length is negative until the start reaches 8:00; then 8:00 to 9:00 is stored as an hour and
// the end stays. The next row goes on to 8:30, which carries the end to 9:30.
test.each<[string, number, Move[], number]>([
  ['the start carries the end', 11, [['starts_at', 12]], 13],
  [
    'a moved end changes the length',
    11,
    [
      ['ends_at', 10.5],
      ['starts_at', 12],
    ],
    12.5,
  ],
  [
    'a range without length stays',
    10,
    [
      ['starts_at', 8],
      ['starts_at', 9],
    ],
    10,
  ],
  [
    'a negative range waits',
    9,
    [
      ['starts_at', 11],
      ['starts_at', 8],
    ],
    9,
  ],
  [
    'and then moves again',
    9,
    [
      ['starts_at', 8],
      ['starts_at', 8.5],
    ],
    9.5,
  ],
  ['a cleared start leaves the end', 11, [['starts_at', null]], 11],
])('from 10:00: %s', (_name, end, moves, expected) => {
  const form = createForm<RangeValues>({ onSubmit() {}, initialValues: { starts_at: at(10), ends_at: at(end) } })
  DateTimeRangeDecorator(form)
  for (const [field, hour] of moves) form.change(field, at(hour))
  expect(form.getState().values.ends_at).toEqual(at(expected))
})

test('a record that is loaded again with an earlier start keeps its own end', () => {
  const form = createForm<RangeValues>({ onSubmit() {}, initialValues: { starts_at: at(10), ends_at: at(11) } })
  DateTimeRangeDecorator(form)
  renewValues(form, { starts_at: at(9), ends_at: at(11) })
  expect(form.getState().values.ends_at).toEqual(at(11))
  // The length is now the two hours from 9:00 to 11:00; the hour from before the reload would give
  // 13:00.
  form.change('starts_at', at(12))
  expect(form.getState().values.ends_at).toEqual(at(14))
})

/**
 * The two share an id, so only the type can tell them apart.
 */
const company = { type: 'company', id: '1' } as const
const contact = { type: 'contact', id: '1' } as const
const chosen = { project: { id: 'p', customer: company }, milestone: { id: 'm' } }
const cleared = { project: null, milestone: null }

test.each<[string, MilestoneValues['customer'], MilestoneValues['customer'], MilestoneValues]>([
  ['the same customer keeps', company, { ...company }, chosen],
  ['a contact with the same id clears', company, contact, cleared],
  ['no customer clears', company, null, cleared],
  ["the project's own customer, chosen after it, keeps", null, company, chosen],
  ['another customer, chosen after the project, clears', null, contact, cleared],
])('%s project and milestone', (_name, before, after, expected) => {
  // The rule asks for projects or milestones on its first run already, so a dispatch has to be
  // connected before the decorator.
  connectDispatch((action) => action)
  const form = createForm<MilestoneValues>({ onSubmit() {}, initialValues: { ...chosen, customer: before } })
  MileStonePickerDecorator(form)
  form.change('customer', after)
  expect(form.getState().values).toMatchObject(expected)
})
