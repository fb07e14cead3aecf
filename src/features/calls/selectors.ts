/*
 * Joins a calendar event with its call record, customer, users, outcomes and tracked time into the
 * Call that screens show. selectCallFactory makes a memoised selector for one event id, so a
 * component should hold on to the selector it got: a new one starts with an empty cache and
 * computes again. The smaller helpers find the customer, the title, the first user and the
 * telephone numbers, and the result function puts their answers together.
 */
import { createSelector } from 'reselect'
import type { RootState } from '@/core/root/rootState'
import { getEntityName } from '@/core/users/entityName'
import { selectById as selectUsersById } from '@/core/users/selectors'
import { getDateAndTimeSlot, getEventStatus } from '@/extensions/agenda/eventTimes'
import { selectCallRecordOfEvent } from '@/features/calls/records/selectors'
import type { Call } from '@/features/calls/types'
import { secondsToString } from '@/localisation/durations'
import { translate } from '@/localisation/translate'
import { selectById as selectOutcomesById } from '@/records/callOutcomes/selectors'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import { selectById as selectEventsById } from '@/records/events/selectors'
import { isCustomer } from '@/records/kit/relatedCustomer'
import { timeOnSubjectSelectorFactory } from '@/records/timeRecords/selectors'
import type { Reference, Telephone } from '@/records/types/common'
import type { Customer } from '@/records/types/people'

/**
 * Keyed by the type of a party in a call, so a customer and a colleague can go through the same
 * lookup.
 */
const SECTION_TITLES = {
  contact: 'general.contacts',
  company: 'general.companies',
  user: 'general.colleagues',
} as const

/** The record of the event's first link, if that is a customer and the store holds it. */
export const selectCustomerOfEvent = (state: RootState, eventId: string) =>
  customerByIdAndTypeSelectorFactory(selectEventsById(state).get(eventId)?.links?.[0])(state)

/** Nothing without a name. */
export function titleOfCallWith(customer: Customer | undefined) {
  // The undefined for a missing name matters: selectCallFactory falls back to the event's own
  // title with ??, which an empty string would not trigger.
  const name = getEntityName(customer)
  return name ? translate('call.with', { customer: name }) : undefined
}

/**
 * The type guard narrows the result to a user reference, so its id can be used to look up a user.
 * The default covers undefined but not null.
 */
export const firstUserOf = (references: readonly Reference[] = []) =>
  references.find((reference): reference is Reference<'user'> => reference.type === 'user')

/**
 * Keeps the order of the telephones and drops empty numbers. With 'mobile' wanted, a phone '1' and
 * a mobile '2' give ['2'].
 */
const getNumbersFromCustomer = (customer: Customer | undefined, wanted: Telephone['type']) =>
  (customer?.telephones ?? []).flatMap(({ type, number }) => (type === wanted && number ? [number] : []))

/** Nothing until the store holds both the event and its call record. */
export const selectCallFactory = (eventId: string) =>
  createSelector(
    [
      (state: RootState) => selectEventsById(state).get(eventId),
      (state: RootState) => selectCallRecordOfEvent(state, eventId),
      (state: RootState) => selectCustomerOfEvent(state, eventId),
      selectUsersById,
      selectOutcomesById,
      timeOnSubjectSelectorFactory({ type: 'event', id: eventId }),
    ],
    (event, record, customer, users, outcomes, [time]): Call | undefined => {
      // A missing customer, user, outcome or time only leaves its own part out; these two are
      // needed for the whole.
      if (!event || !record) return undefined
      const [links, attendees] = [event.links ?? [], event.attendees ?? []]
      // This is the reference as the event has it, while colleague is the user's record. With a
      // reference but no record, organizer is set and no colleague section appears.
      const organizer = firstUserOf(attendees)
      const colleague = organizer && users.get(organizer.id)
      // The event is spread first so that the fields below replace its own. Only the first link
      // can become customer: when that is no customer, a second link that is one doesn't count.
      return {
        ...event,
        ...getEventStatus(event, record.completed),
        links,
        attendees,
        title: titleOfCallWith(customer) ?? event.title,
        description: event.title,
        subTitle: getDateAndTimeSlot(event),
        customer: links.slice(0, 1).find(isCustomer),
        organizer,
        phoneNumbers: getNumbersFromCustomer(customer, 'phone'),
        mobileNumbers: getNumbersFromCustomer(customer, 'mobile'),
        attendeeSectionsByType: [customer, colleague].flatMap((party) =>
          party ? [{ title: translate(SECTION_TITLES[party.type]), data: [party] }] : [],
        ),
        outcome: record.outcome ? outcomes.get(record.outcome.id) : undefined,
        outcomeSummary: record.outcome_summary,
        timeTracking: time && {
          ...time,
          durationString: secondsToString(time.duration),
        },
      }
    },
  )
