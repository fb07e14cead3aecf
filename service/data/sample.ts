/** A believable small company that installs solar panels, heat pumps and charging points. */
import type { Store } from '../state'
import { fillCalendar } from './calendar'
import { fillCustomers } from './customers'
import { createRandom } from './random'
import { fillAccount, fillReference, userId } from './reference'
import { fillSales } from './sales'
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
    const days = Math.ceil(block / 2) * 15 * (block % 2 === 0 ? 1 : -1)
    const people = fillCustomers(store, random)
    const work = fillWork(store, random, people, days)
    fillSales(store, random, people, days)
    fillCalendar(store, random, people, work, days)
  }
  return userId
}
