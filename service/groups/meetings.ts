/*
 * Reads and completes meetings, and keeps the reports written about them. The meeting calls take
 * an event's id and reach the meeting record through it, so both records must be there. Completing
 * one changes the meeting record first and then adds an entry to the history of the event's
 * customer. Reports are records of their own that point back to the event.
 */
import { listOf, where } from '../kit/list'
import { made, method, type Group } from '../kit/method'
import { Refusal } from '../kit/refusal'
import { filled, found, idOf, object, oneOf, text } from '../kit/schema'
import { newId } from '../kit/written'
import { blank, type RecordOf } from '../records/kinds'
import { customerOf, isKind, meetingOf } from './events'
import { remember } from './history'

export const meetings: Group = {
  info: method(object({ event_id: text }), ({ event_id }, { store }) => ({ data: meetingOf(event_id, store) })),
  complete: method(object({ event_id: text }), ({ event_id }, { store }) => {
    const event = store.events.need(event_id)
    store.meetings.change(meetingOf(event_id, store).id, { completed: true })
    remember(store, customerOf(event), {
      type: 'meeting',
      title: event.title,
      relates_to: { type: 'meeting', id: event_id },
    })
  }),
}

export const meetingReports: Group = {
  list: listOf('meetingReports', {
    filters: {
      event_id: where(text, (id) => (report: RecordOf<'meetingReports'>) => report.event.id === id),
    },
  }),
  add: method(
    object({ event_id: idOf('event'), summary: filled, customer: found('contact', 'company') }),
    ({ event_id: event, summary, customer }, { store }) => {
      // An event of another kind is refused before anything is stored, so each report added here
      // belongs to a meeting.
      if (!isKind(store.events.need(event.id), 'meeting', store)) throw new Refusal(422, 'Only meetings have reports')
      return made(store.meetingReports.put(blank('meetingReports', { id: newId(), event, summary, customer })))
    },
  ),
  download: method(object({ id: text, format: oneOf('pdf') }), ({ id }, { store, address }) => ({
    data: { location: address('meetingReports', store.meetingReports.need(id).id, 'report.pdf') },
  })),
}
