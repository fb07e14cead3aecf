/*
 * Measures the contact reducer and a contact selector without a browser. The first test stores
 * page after page to compare an early page with a late one; the second counts how often the
 * selector works while other contacts arrive. Both build their states through the same two
 * helpers.
 */
import type { RootState } from '@/core/root/rootState'
import { companyModuleReducer } from '@/records/companies/slice'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { mappedContactByIdSelectorFactory } from '@/records/contacts/selectors'
import { contactModuleReducer } from '@/records/contacts/slice'
import type { Contact } from '@/records/types/people'
import { row, time } from '../kit'

jest.mock('@/platform/locale', () => ({ getDeviceLanguage: () => 'en' }))
jest.mock('@/platform/crashReports', () => ({ reportError: jest.fn() }))

/**
 * Page 2 holds the ids 200 to 299, so pages do not overlap.
 */
const page = (number: number): Contact[] =>
  Array.from({ length: 100 }, (_, place) => ({
    id: String(number * 100 + place),
    first_name: 'Ann',
    last_name: `Peeters ${place}`,
    telephones: [{ type: 'phone', number: '+32 9 000 00 00' }],
    emails: [],
    addresses: [],
    companies: [],
  }))

const store = (state: ReturnType<typeof contactModuleReducer>, number: number) =>
  contactModuleReducer(state, contacts.fetchContacts.success(page(number), { page: { number } }))

test('a list that grows', () => {
  let state = contactModuleReducer(undefined, { type: 'start' })
  const costs = new Map<number, number>()
  for (let number = 1; number <= 50; number += 1) {
    // The timed runs all start from this state; the list grows by one page after them, not by one
    // page for each run.
    const before = state
    costs.set(
      number,
      time(() => void store(before, number)),
    )
    state = store(before, number)
  }
  row('Contacts: store page 2', costs.get(2)!, 'ms')
  row('Contacts: store page 50', costs.get(50)!, 'ms')
})

test('a selector of one contact', () => {
  const companyModule = companyModuleReducer(undefined, { type: 'start' })
  let contactModule = store(contactModuleReducer(undefined, { type: 'start' }), 1)
  // The first contact of page 1, which later pages leave alone.
  const select = mappedContactByIdSelectorFactory('100')
  const root = () => ({ contactModule, companyModule }) as unknown as RootState
  const first = select(root())
  // Read after the first selection, whose own work must not count.
  const before = select.recomputations()
  for (let number = 2; number < 50; number += 1) {
    contactModule = store(contactModule, number)
    // The very same object has to come back, not an equal one.
    expect(select(root())).toBe(first)
  }
  row('One contact: worked out again while others change', select.recomputations() - before, 'times', 0)
})
