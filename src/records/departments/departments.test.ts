/*
 * Runs the department flow against a stubbed service and checks what the selectors make of the
 * stored departments. The start helper builds the store, starts the watcher, sets the answers and
 * dispatches the initial action. The tests then look at which details were requested and what the
 * selectors return.
 */
import { service, settle } from '@/core/kit/testService'
import { actionCreators } from '@/records/departments/actions'
import { watchDepartmentFlow } from '@/records/departments/flow'
import {
  selectAccountCurrency,
  selectActiveDepartments,
  selectDepartments,
  selectPrimaryDepartmentCountry,
} from '@/records/departments/selectors'
import { departmentModuleReducer } from '@/records/departments/slice'
import { createRecordStore } from '@/records/kit/testStore'

async function start(departments: readonly object[]) {
  const store = createRecordStore({ departmentModule: departmentModuleReducer })
  // Must be listening before the initial action is dispatched below, or nothing would react to it.
  void store.run(watchDepartmentFlow)
  service.answers = {
    'departments.list': () => ({ data: departments }),
    'departments.info': ({ id }: { id: string }) => ({
      data: { id, name: 'Main', status: 'active', currency: 'USD', address: { country: 'NL' } },
    }),
  }
  store.dispatch(actionCreators.fetchInitialDepartmentsData())
  await settle()
  return store
}

test('the first department is fetched whole and gives the currency and the country', async () => {
  // The first entry has no currency or address, so USD and NL can only come from departments.info.
  // Its id is the higher number: a plain object keyed by id would put "3" before "20" and lose the
  // order of the list.
  const { dispatch, getState } = await start([
    { id: '20', name: 'Main', status: 'active' },
    { id: '3', name: 'Old', status: 'archived', currency: 'GBP', address: { country: 'GB' } },
  ])
  expect(service.fieldsOf('departments.info')).toEqual([{ id: '20' }])
  // A later list has less to say about it.
  dispatch(
    actionCreators.fetchDepartments.success([
      { id: '20', name: 'Head', status: 'active' },
      { id: '3', name: 'Old', status: 'archived' },
    ]),
  )
  expect(selectDepartments(getState()).map(({ name }) => name)).toEqual(['Head', 'Old'])
  expect(selectActiveDepartments(getState())).toHaveLength(1)
  // Still there after the second list, which changed the name but brought no currency.
  expect(selectAccountCurrency(getState())).toBe('USD')
  expect(selectPrimaryDepartmentCountry(getState())).toBe('NL')
})

test('an account without departments asks for none and has the defaults', async () => {
  const { getState } = await start([])
  expect(service.fieldsOf('departments.info')).toEqual([])
  // Nothing is stored, so this and the country are the selectors' fallbacks.
  expect(selectAccountCurrency(getState())).toBe('EUR')
  expect(selectPrimaryDepartmentCountry(getState())).toBe('BE')
})
