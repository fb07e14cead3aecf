/** Files, and the history of customers: what the other records tell, with the notes and mails in between. */
import type { Ref } from '../kit/schema'
import type { RecordOf } from '../records/kinds'
import { historyKinds } from '../records/reference'
import type { People, Sample } from './types'

type HistoryKind = RecordOf<'history'>['type']

/** Something that a record adds to its customer's history. */
export interface Happening {
  /**
   * Taken from the history records themselves, so a happening cannot have a kind that the history
   * does not know.
   */
  type: HistoryKind
  title: string
  at: string
  /**
   * `about` is the customer whose history shows the entry, `relatesTo` the record that it tells
   * of.
   */
  about: Ref
  relatesTo: Ref
}

const fileNames = [
  ['Quotation.pdf', 'application/pdf'],
  ['Signed contract.pdf', 'application/pdf'],
  ['Roof from the street.png', 'image/png'],
  ['Meter cupboard.png', 'image/png'],
  ['Inspection report (final, with the remarks of the grid operator).pdf', 'application/pdf'],
  ['Notes.txt', 'text/plain'],
  ['Measurements.csv', 'text/csv'],
] as const

/**
 * Gives the subject up to three files, last changed within the past 90 days.
 */
function addFiles({ store, random, clock }: Sample, subject: Ref) {
  for (const [name, mime_type] of random.some(fileNames, random.int(0, 3)))
    store.files.put({ id: random.id(), name, mime_type, updated_at: clock.time(-random.int(0, 90), 11, 20), subject })
}

/**
 * Type, title and description; null where an entry has nothing more to say than its title.
 */
const notes: [HistoryKind, string, string | null][] = [
  ['note', 'Note', 'Wants to wait for the new subsidy rules.'],
  ['note', 'Note', 'The neighbours are interested too: ask for an introduction.'],
  ['note', 'Measurements', 'South side 8.40 by 5.20 metres, no shade after ten in the morning.'],
  ['permanent_note', 'Access to the site', 'Gate code is on the key card. Mind the dog.'],
  ['email', 'Re: Date for the installation', 'Next Tuesday suits us, from eight o’clock.'],
  ['email', 'Drawings of the roof', null],
  ['gmail_email', 'Question about the guarantee', 'Does it cover the inverter as well?'],
  ['mail_sent', 'Your appointment with Zonnewende', null],
  ['mailing', 'Newsletter: is your roof ready for summer?', null],
  ['file', 'Photos of the roof', null],
  ['order', 'Order confirmed', null],
]

/** Kinds that come up seldom, such as "ticket_closed", still show in the history filter. */
const seldom = (type: HistoryKind): (typeof notes)[number] => {
  // For example, "ticket_closed" becomes "Ticket closed".
  const words = type.replaceAll('_', ' ')
  return [type, words.charAt(0).toUpperCase() + words.slice(1), null]
}

function addNotes({ store, random, clock }: Sample, about: Ref, count: number) {
  for (let entry = 0; entry < count; entry += 1) {
    // About 85 in 100 entries come from the written notes, the others from the full list of kinds.
    const [type, title, description] = random.chance(0.85) ? random.pick(notes) : seldom(random.pick(historyKinds))
    // Entries reach further back and lie further apart as the count goes up: entry 0 is today,
    // entry 10 is five days ago plus up to 30 more.
    const day = -Math.floor(entry / 2) - random.int(0, 3 * entry)
    // Of today only the early morning is over, whenever the service starts.
    const recorded_at = clock.time(day, day === 0 ? 7 : random.int(8, 17), random.int(0, 59))
    store.history.put({ id: random.id(), type, title, description, recorded_at, relates_to: null, about })
  }
}

export function fillActivity(sample: Sample, { customers }: People, happenings: Happening[]) {
  const { store, random } = sample
  // Happenings keep their own moment and title; only the names of the fields change, and they get
  // no description.
  for (const { at, relatesTo, ...entry } of happenings)
    store.history.put({ ...entry, id: random.id(), recorded_at: at, relates_to: relatesTo, description: null })
  for (const [index, customer] of customers.entries()) {
    addFiles(sample, customer)
    // The first customer and each thirtieth after that get 55 entries, enough for a long history;
    // the others get four at most.
    addNotes(sample, customer, index % 30 === 0 ? 55 : random.int(0, 4))
  }
  // Deals are reached through their happenings, so a deal that has none gets no files.
  for (const deal of happenings) if (deal.type === 'deal') addFiles(sample, deal.relatesTo)
}
