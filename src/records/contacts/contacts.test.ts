/*
 * Dispatches actions straight into a store, without running the flows, and reads the result
 * through the selectors. The tests fix how lists and single contacts share the stored records, how
 * the pages of a company's contacts are joined, and how a contact is put together for screens.
 * Each test makes its own store, so nothing carries over.
 */
import { actionCreators as companies } from '@/records/companies/actions'
import { actionCreators as contacts } from '@/records/contacts/actions'
import {
  companiesByContactIdSelectorFactory,
  contactsByCompanyIdSelectorFactory,
  hasReachedFinalContactsByCompanyIdPageSelectorFactory,
  mappedContactByIdSelectorFactory,
  selectContactsById,
  selectHasReachedFinalPage,
  selectIsLoading,
} from '@/records/contacts/selectors'
import { createRecordStore, makeCompany, makeContact } from '@/records/kit/testStore'

/**
 * The ids run on from the first: many(100, 5) gives '100' to '104'.
 */
const many = (from: number, count: number) =>
  Array.from({ length: count }, (_, place) => makeContact(String(from + place)))

test('included contacts fill the store and leave the running list alone', () => {
  const { dispatch, getState } = createRecordStore()
  dispatch(contacts.fetchContacts.request({ filter: { term: 'Ann' } }))
  // Without a second argument these are contacts that came along with another reply. They are
  // stored, but the search for Ann is still running. They come as a Map here and as an array
  // below.
  dispatch(contacts.fetchContacts.success(new Map([['7', makeContact('7')]])))
  expect(selectContactsById(getState()).get('7')?.type).toBe('contact')
  expect(selectIsLoading(getState())).toBe(true)

  // The empty object is the meta that marks the reply to a list request. 99 contacts don't fill a
  // page, so the list is at its end.
  dispatch(contacts.fetchContacts.success(many(1, 99), {}))
  expect(selectIsLoading(getState())).toBe(false)
  expect(selectHasReachedFinalPage(getState())).toBe(true)
})

test('a list takes no field from a stored contact, and keeps the order of the service', () => {
  const { dispatch, getState } = createRecordStore()
  // The contact is first stored with remarks. The list then brings it again without naming any,
  // which must not wipe them out.
  dispatch(contacts.fetchContact.success(makeContact('20', { remarks: 'Long' })))
  dispatch(
    contacts.fetchContacts.success(
      ['20', '3', '100'].map((id) => makeContact(id)),
      {},
    ),
  )
  // A plain object would give keys that look like whole numbers in rising order, 3, 20, 100, and
  // so lose the order of the service.
  expect([...selectContactsById(getState()).keys()]).toEqual(['20', '3', '100'])
  expect(selectContactsById(getState()).get('20')).toHaveProperty('remarks', 'Long')
})

test('the contacts of a company: later pages join, the first one starts anew', () => {
  const { dispatch, getState } = createRecordStore()
  const selectContacts = contactsByCompanyIdSelectorFactory('c')
  const selectIsComplete = hasReachedFinalContactsByCompanyIdPageSelectorFactory('c')
  const receive = (page: number, list: ReturnType<typeof many>) =>
    dispatch(
      contacts.fetchLinkedContacts.success({ companyId: 'c', contacts: list, page: { size: 100, number: page } }),
    )
  // A full page, 100 of 100, so there may be more.
  receive(1, many(1, 100))
  expect(selectIsComplete(getState())).toBe(false)
  // Contact 100 is on both pages, so 100 and 5 make 104 and not 105. Five are fewer than the page
  // size, which completes the list.
  receive(2, many(100, 5))
  expect(selectContacts(getState())).toHaveLength(104)
  expect(selectIsComplete(getState())).toBe(true)

  // Contact 104 is in the list of c already, so linking it adds nothing there, and unlinking
  // contact 1 leaves 103. Nothing was loaded for d, whose list starts with this one link.
  dispatch(contacts.linkContactToCompany.success({ companyIds: ['c', 'd'], contactId: '104' }))
  dispatch(contacts.unlinkContactFromCompany.success({ companyIds: ['c'], contactId: '1' }))
  expect(selectContacts(getState())).toHaveLength(103)
  expect(contactsByCompanyIdSelectorFactory('d')(getState())).toHaveLength(1)

  // Unlinked elsewhere: gone from the first page of the next load.
  receive(1, many(2, 2))
  expect(selectContacts(getState()).map(({ id }) => id)).toEqual(['2', '3'])
})

describe('the contact that screens show', () => {
  // Has two numbers of one type and links with two companies, so that the tests show which of them
  // is chosen.
  const ann = makeContact('ann', {
    telephones: [
      { type: 'phone', number: '1' },
      { type: 'phone', number: '2' },
    ],
    emails: [{ type: 'primary', email: 'ann@brevano.test' }],
    companies: [
      { company: { type: 'company', id: 'a' }, position: 'Sales', decision_maker: true },
      { company: { type: 'company', id: 'b' }, position: 'Board', decision_maker: false },
    ],
  })

  test('has one number of each type, and a role once the company is there', () => {
    const { dispatch, getState } = createRecordStore()
    const selectAnn = mappedContactByIdSelectorFactory('ann')
    expect(selectAnn(getState())).toEqual({})
    dispatch(contacts.fetchContact.success(ann))
    // Of two numbers with the same type the last one wins, hence '2'. The role stays empty as long
    // as company a isn't in the store to give its name.
    expect(selectAnn(getState())).toMatchObject({ phone: '2', primary_email: 'ann@brevano.test', role: '' })
    // The form sends back what it does not show.
    expect(selectAnn(getState())).toMatchObject({ telephones: ann.telephones, emails: ann.emails })
    dispatch(companies.fetchCompanies.success([makeCompany('a', { name: 'Peeters' }), makeCompany('b')], {}))
    // The role comes from the link with a, which is the first one and has decision_maker set, and
    // not from the one with b.
    expect(selectAnn(getState()).role).toBe('Sales at Peeters')
  })

  test('is the same object while other contacts and companies change', () => {
    const { dispatch, getState } = createRecordStore()
    dispatch(contacts.fetchContact.success(ann))
    dispatch(companies.fetchCompany.success(makeCompany('a')))
    const selectors = [mappedContactByIdSelectorFactory('ann'), companiesByContactIdSelectorFactory('ann')]
    const before = selectors.map((selector) => selector(getState()))
    // Neither these contacts nor company z has anything to do with ann, but they do change the
    // stored records that the selectors read from.
    dispatch(contacts.fetchContacts.success(many(1, 100), {}))
    dispatch(companies.fetchCompanies.success([makeCompany('z')], {}))
    // toBe compares references. A new object with equal content would fail here, just as it would
    // make a component render again.
    selectors.forEach((selector, place) => expect(selector(getState())).toBe(before[place]))
  })

  test('keeps the links whose companies are not loaded, with their ids', () => {
    const { dispatch, getState } = createRecordStore()
    dispatch(contacts.fetchContact.success(ann))
    dispatch(companies.fetchCompany.success(makeCompany('b', { name: 'Brandt' })))
    // Company a isn't loaded and has only what the link tells, while b also has its name. The
    // order is that of the links.
    expect(companiesByContactIdSelectorFactory('ann')(getState())).toMatchObject([
      { id: 'a', position: 'Sales' },
      { id: 'b', position: 'Board', name: 'Brandt' },
    ])
  })
})
