/** A believable small company that installs solar panels, heat pumps and charging points. */
import type { Store } from '../store'
import { fillActivity } from './activity'
import { fillCalendar } from './calendar'
import { createClock } from './clock'
import { fillCustomers } from './customers'
import { fillDeals } from './deals'
import { fillInvoices } from './invoices'
import { createRandom } from './random'
import { fillAccount, fillReference, userId } from './reference'
import { fillWork } from './work'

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
