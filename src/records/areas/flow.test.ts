/*
 * Runs the areas flow against a fake service and the real reducer, to show that a failure leaves a
 * country open to another request while a success closes it.
 */
import { refuse, service } from '@/core/kit/testService'
import { ask } from '@/core/kit/onRequest'
import { createRecordStore } from '@/records/kit/testStore'
import { actionCreators } from './actions'
import { watchAreaLevelTwoFlow } from './flow'
import { selectAreaLevelTwosByCountryByIdFactory, selectAreaLevelTwoState } from './selectors'
import { areaLevelTwoReducer } from './slice'

test("a country's areas are asked for until they have come, and then no more", async () => {
  const store = createRecordStore({ areaLevelTwo: areaLevelTwoReducer })
  void store.run(watchAreaLevelTwoFlow)
  const load = (country: string) =>
    store.run(() => ask(actionCreators.fetchAreaLevelTwoList, { country, language: 'en' }))

  // The refusal must reach both the asker and the country's entry in the store.
  service.answers['levelTwoAreas.list'] = () => refuse()
  expect(await load('BE')).toHaveProperty('error')
  const errors = () => selectAreaLevelTwoState(store.getState()).get('errorsByCountry')
  expect(errors().get('BE')).toBeDefined()
  service.answers['levelTwoAreas.list'] = ({ country }: { country: string }) => ({
    data: [{ id: `${country}-1`, name: 'Limburg', country }],
  })
  for (const country of ['BE', 'NL', 'BE']) await load(country)

  // Four loads make three calls: BE refused, BE answered, NL answered. The last BE finds its
  // country in the store and stays off the network.
  expect(service.fieldsOf('levelTwoAreas.list')).toMatchObject([
    { country: 'BE' },
    { country: 'BE' },
    { country: 'NL' },
  ])
  expect([...selectAreaLevelTwosByCountryByIdFactory('BE')(store.getState()).keys()]).toEqual(['BE-1'])
  // The second BE request has cleared the earlier error.
  expect(errors().get('BE')).toBeUndefined()
})
