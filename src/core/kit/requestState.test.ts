/*
 * Drives one reducer through a chain of actions, for the loading and the saving flag alike; each
 * expectation builds on the state that the one before left.
 */
import type { Action, Reducer } from 'redux'
import { endRuns } from '@/core/session/actions'
import { requestActions } from './requests'
import { createLoadingReducer, createSavingReducer } from './requestState'

const edit = requestActions('EDIT')
const remove = requestActions('REMOVE')

test.each<[flag: string, reducer: Reducer]>([
  ['isLoading', createLoadingReducer(edit, remove) as Reducer],
  ['isSaving', createSavingReducer(edit, remove) as Reducer],
])('%s holds until the request or the session ends; an error stays until the next request', (flag, reducer) => {
  let state: { toJS: () => object } | undefined
  const after = (action: Action) => (state = reducer(state, action) as { toJS: () => object }).toJS()
  expect(after(edit.request())).toEqual({ [flag]: true, error: null })
  expect(after(edit.failure('no reply'))).toEqual({ [flag]: false, error: 'no reply' })
  expect(after({ type: 'SOMETHING_ELSE' })).toEqual({ [flag]: false, error: 'no reply' })
  // Both requests share one flag and one error, so this one clears what the edit left.
  expect(after(remove.request())).toEqual({ [flag]: true, error: null })
  expect(after(remove.success())).toEqual({ [flag]: false, error: null })
  after(edit.request())
  // No case in the table answers this action: `createReducer` itself puts the flag back to its
  // initial value.
  expect(after(endRuns())).toEqual({ [flag]: false, error: null })
})
