/*
 * Checks how the form's values are first filled in, and which links go to the service when a call
 * is saved.
 */
import { mapCall, valuesOfNewCall } from '@/features/calls/form/values'

const ann = { type: 'contact', id: '1' } as const
const eve = { type: 'contact', id: '2' } as const
const mill = { type: 'company', id: '1' } as const
/**
 * Shares its id with ann and mill, so a comparison by id alone would drop it from the second case.
 */
const order = { type: 'work_order', id: '1' }

test.each([
  ['the same customer', ann, [ann, order, eve]],
  ['another one of the same id', mill, [mill, order, eve]],
  ['one who was linked already', eve, [eve, order]],
])('an edit with %s keeps the other links', (_name, attendee, links) => {
  const body = mapCall({ ...valuesOfNewCall(), attendee }, { links: [ann, order, eve] })
  expect(body.links).toEqual(links)
})

test('a follow-up goes to the first customer and the first colleague, in place of the user', () => {
  const attendees = [eve, { type: 'user', id: 'bob' }, order, ann]
  expect(valuesOfNewCall({ attendees }, 'me')).toMatchObject({ attendee: eve, organizer: { id: 'bob' } })
})
