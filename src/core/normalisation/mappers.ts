/*
 * Translates calendar events and users between the form in which they arrive and the app's own.
 * `mapEntities` takes records grouped by kind and runs each through its kind's mapper. There,
 * missing values mostly become null, an empty text or an empty list, and an event's dates become
 * Date objects. `mapCalendarEventFromState` goes the other way, with dates as ISO text and a
 * choice of fields that depends on the activity's name.
 */
import {
  attendeeTypes,
  getFaxNumber,
  getMobileNumber,
  getPhoneNumber,
  isCall,
  isMeeting,
  type Telephones,
} from '@/core/normalisation/typeTables'
import { dateToISO, isoToDate } from '@/localisation/dates'

/** Records by kind and id. */
export type Entities = { readonly [key: string]: { readonly [id: string]: object } | undefined }

interface Ref {
  readonly type?: string | null
  readonly id?: string | null
}

interface RawEvent {
  readonly id?: string
  readonly creator?: Ref | null
  readonly activity_type?: (Ref & { readonly name?: string | null }) | null
  readonly title?: string | null
  readonly location?: string | null
  readonly description?: string | null
  readonly attendees?: readonly Ref[] | null
  readonly organizer_id?: string | null
  readonly starts_at?: string | null
  readonly ends_at?: string | null
  readonly todo?: Ref | null
  readonly topic?: Ref | null
  readonly links?: readonly Ref[] | null
}

interface RawUser {
  readonly id?: string
  readonly account_id?: number | null
  readonly first_name?: string | null
  readonly last_name?: string | null
  readonly email?: string | null
  readonly telephones?: Telephones | null
  readonly language?: string | null
  readonly function?: string | null
  readonly permissions?: readonly string[]
}

/**
 * Both keys are there even without a reference, and an empty text counts as missing: { id: '' }
 * gives { type: null, id: null }.
 */
const reference = (value: Ref | null | undefined) => ({ type: value?.type || null, id: value?.id || null })
/**
 * A missing or empty text gives the moment of the call, not null.
 */
const toDate = (text: string | null | undefined) => (text ? isoToDate(text) : new Date())

/**
 * The fallbacks differ by field: a missing location becomes '', a missing title null, and a
 * creator without a type counts as a user. `organizer_id` passes unchanged, so it may be
 * undefined.
 */
export const mapCalendarEvent = (event: RawEvent) => ({
  creator: { type: event.creator?.type || attendeeTypes.USER, id: event.creator?.id || null },
  activity_type: {
    type: event.activity_type?.type || null,
    name: event.activity_type?.name || null,
    id: event.activity_type?.id || null,
  },
  id: event.id || null,
  title: event.title || null,
  location: event.location || '',
  description: event.description || null,
  attendees: event.attendees || [],
  organizer_id: event.organizer_id,
  starts_at: toDate(event.starts_at),
  ends_at: toDate(event.ends_at),
  todo: reference(event.todo),
  topic: reference(event.topic),
  links: event.links || [],
})

/** The way back: a stored event as it is written, with the fields that its kind of activity has. */
export const mapCalendarEventFromState = (
  event: Partial<ReturnType<typeof mapCalendarEvent>>,
  activityType?: RawEvent['activity_type'],
) => ({
  activity_type: activityType ?? {},
  title: event.title || null,
  description: event.description || null,
  starts_at: dateToISO(event.starts_at) || null,
  ends_at: dateToISO(event.ends_at) || null,
  creator: reference(event.creator),
  todo: reference(event.todo),
  topic: reference(event.topic),
  ...(event.id && { id: event.id }),
  ...(isCall(activityType?.name) && { description: event.title || null, organizer_id: event.organizer_id }),
  ...(isMeeting(activityType?.name)
    ? { attendees: event.attendees ?? [], location: event.location || null }
    : { links: event.links ?? [] }),
})

/**
 * Only the fields named here survive, with `function` renamed to `userFunction`. Without
 * telephones the three number fields are null; with telephones, a type that has no filled number
 * gives an empty list, so readers have to expect both.
 */
export const mapUser = ({ telephones, ...user }: RawUser) => ({
  id: user.id || null,
  account_id: user.account_id || null,
  first_name: user.first_name || null,
  last_name: user.last_name || null,
  email: user.email || null,
  fax: telephones ? getFaxNumber(telephones) : null,
  phone: telephones ? getPhoneNumber(telephones) : null,
  mobile: telephones ? getMobileNumber(telephones) : null,
  language: user.language || null,
  userFunction: user.function || null,
  permissions: user.permissions,
})

/**
 * The keys have to match the kinds under which records arrive in `entities`.
 */
const mappers: { readonly [key: string]: ((record: object) => object) | undefined } = {
  calendarEvents: mapCalendarEvent,
  users: mapUser,
}

/** Records of a kind without a form of its own are left out; their key stays. */
export const mapEntities = (entities: Entities): Entities =>
  Object.fromEntries(
    Object.entries(entities).map(([key, records]) => {
      // Looks at own keys only: a kind named `constructor` would otherwise find the function that
      // objects inherit and run it as a mapper.
      const map = Object.hasOwn(mappers, key) ? mappers[key] : undefined
      // Ids stay the keys: { users: { 7: raw }, projects: { 3: raw } } becomes { users: { 7:
      // mapped }, projects: {} }. A kind whose records are undefined gives {} as well.
      return [key, map ? Object.fromEntries(Object.entries(records ?? {}).map(([id, r]) => [id, map(r)])) : {}]
    }),
  )
