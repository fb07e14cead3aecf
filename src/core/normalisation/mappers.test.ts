/*
 * Checks which fields a stored event is written with for each kind of activity, and how a user's
 * telephones are split by type.
 */
import { mapCalendarEvent, mapCalendarEventFromState, mapUser } from './mappers'

const attendees = [{ type: 'user', id: '7' }]
const links = [{ type: 'contact', id: '20' }]
/**
 * Has to come back as the same text after its way through a Date.
 */
const starts_at = '2020-10-05T11:45:00+00:00'
/**
 * Title and description differ on purpose: a call writes its title as the description, the other
 * kinds don't.
 */
const event = mapCalendarEvent({ title: 'Roof', description: 'Leaks', organizer_id: '7', starts_at, attendees, links })

test.each([
  ['call', { description: 'Roof', organizer_id: '7', links }, ['attendees', 'location']],
  ['meeting', { description: 'Leaks', attendees, location: null }, ['links', 'organizer_id']],
  ['task', { description: 'Leaks', links }, ['attendees', 'location', 'organizer_id']],
])('a stored %s is written with the fields of its kind', (name, fields, others) => {
  const written = mapCalendarEventFromState(event, { id: 'a', name })
  expect(written).toMatchObject({ ...fields, starts_at, activity_type: { id: 'a', name } })
  // The event was mapped without an id, so none may be written, not even as null.
  for (const field of [...others, 'id']) expect(written).not.toHaveProperty(field)
})

test('a user’s numbers are sorted by their type, without the empty ones', () => {
  const telephones = [
    { type: 'phone', number: '1' },
    { type: 'mobile', number: '' },
  ]
  expect(mapUser({ telephones })).toMatchObject({ phone: ['1'], mobile: [], fax: [] })
  expect(mapUser({})).toMatchObject({ phone: null, mobile: null, fax: null })
})
