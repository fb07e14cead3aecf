/** A believable small company that installs solar panels, heat pumps and charging points. */
import type { Ref } from '../kit/schema'
import type { RecordOf } from '../records/kinds'
import type { Store } from '../state'
import { fillActivity } from './activity'
import { fillCalendar } from './calendar'
import { createClock, type Clock } from './clock'
import { fillCustomers } from './customers'
import { fillDeals } from './deals'
import { fillInvoices } from './invoices'
import { createRandom, type Random } from './random'
import { fillAccount, fillReference, userId } from './reference'
import { fillWork } from './work'

/** What each part of the data is made with. */
export interface Sample {
  store: Store
  random: Random
  clock: Clock
  /** Which repetition of the data this is, from 0. */
  block: number
}

export interface People {
  /** The signed-in user comes first. */
  users: Ref[]
  contacts: RecordOf<'contacts'>[]
  companies: RecordOf<'companies'>[]
  /** All contacts and companies. */
  customers: Ref[]
}

export function fillEmpty(store: Store): string {
  fillAccount(store)
  return userId
}

/** Each further block of records lies further from today, before and after it, so that no day gets fuller. */
export function fillSample(store: Store, scale: number): string {
  fillAccount(store)
  fillReference(store)
  const random = createRandom(20, scale)
  for (let block = 0; block < scale; block += 1) {
    const clock = createClock(Math.ceil(block / 2) * 15 * (block % 2 === 0 ? 1 : -1))
    const sample = { store, random, clock, block }
    const people = fillCustomers(sample)
    const deals = fillDeals(sample, people)
    const work = fillWork(sample, people)
    const records = [...deals, ...fillInvoices(sample, people), ...fillCalendar(sample, people, work)]
    fillActivity(sample, people, records)
  }
  return userId
}
