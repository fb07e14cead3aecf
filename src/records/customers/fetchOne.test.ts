/*
 * Tests fetching one contact or company together with what belongs to it: the contact's companies,
 * the company's responsible user and the provinces of a country. The helper start builds a store,
 * runs two flows beside the handlers and sets the answers; a test then runs a handler directly and
 * lets the store settle where later results matter. Contact and company lie in different
 * countries, so a request for provinces shows which of them caused it.
 */
import { createRecordStore, makeCompany, makeContact } from '@/records/kit/testStore'
import { actionCreators as flags } from '@/core/flags/actions'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { service, settle } from '@/core/kit/testService'
import { userByIdSelectorFactory } from '@/core/users/selectors'
import { watchAreaLevelTwoFlow } from '@/records/areas/flow'
import { areaLevelTwoReducer } from '@/records/areas/slice'
import { handleFetchCompany, watchCompanyFetches } from '@/records/companies/flow'
import { handleFetchContact } from '@/records/contacts/flow'
import { mappedContactByIdSelectorFactory, selectContactsById } from '@/records/contacts/selectors'

const inItaly = [{ type: 'primary', address: { country: 'IT' } }] as const
const inSpain = [{ type: 'primary', address: { country: 'ES' } }] as const
/**
 * The role needs a link on which the contact decides, and shows its position before the company's
 * name.
 */
const companies = [{ company: { type: 'company', id: 'mill' }, position: 'Buyer', decision_maker: true }] as const

function start() {
  const store = createRecordStore({ areaLevelTwo: areaLevelTwoReducer })
  void store.run(watchCompanyFetches)
  void store.run(watchAreaLevelTwoFlow)
  service.answers = {
    'contacts.info': () => ({ data: makeContact('ann', { companies, addresses: inItaly }) }),
    'companies.list': () => ({ data: [makeCompany('mill')] }),
    'companies.info': () => ({
      data: makeCompany('mill', { addresses: inSpain }),
      included: { user: [{ id: 'u', first_name: 'Els', last_name: 'Maes' }] },
    }),
  }
  return store
}

test('a contact brings its companies along, a company its responsible user', async () => {
  const { run, getState } = start()
  expect(await run(() => handleFetchContact({ payload: 'ann' }))).toMatchObject({ contact: { id: 'ann' } })
  // The role also needs the company's name, which may arrive after the handler has ended.
  await settle()
  expect(mappedContactByIdSelectorFactory('ann')(getState()).role).toBe('Buyer at Company mill')
  await run(() => handleFetchCompany({ payload: 'mill' }))
  expect(userByIdSelectorFactory('u')(getState()).first_name).toBe('Els')
})

test.each([
  [FEATURE_FLAG_KEYS.CONTACT_AREA_LEVEL_TWO, 'IT'],
  [FEATURE_FLAG_KEYS.COMPANY_AREA_LEVEL_TWO, 'ES'],
])('"%s" switches on the provinces of its own kind only', async (flag, country) => {
  const { run, dispatch } = start()
  dispatch(flags.fetchFeatureFlagsSuccess({ [flag]: { value: true } }))
  await run(() => handleFetchContact({ payload: 'ann' }))
  await run(() => handleFetchCompany({ payload: 'mill' }))
  await settle()
  // Both records are fetched in each case, but one flag is on. An array must match in length too,
  // so a second request, for the other country, would fail the test.
  expect(service.fieldsOf('levelTwoAreas.list')).toMatchObject([{ country }])
})

test('an answer without the contact is a failure, and nothing is stored', async () => {
  const { run, getState } = start()
  // There is data, but no id that equals the one asked for. The handler returns the failure
  // instead of throwing it.
  service.answers['contacts.info'] = () => ({ data: {} })
  expect(await run(() => handleFetchContact({ payload: 'ann' }))).toHaveProperty('error')
  expect(selectContactsById(getState()).size).toBe(0)
})
