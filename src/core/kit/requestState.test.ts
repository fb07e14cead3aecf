import type { Action, Reducer } from 'redux'
import { logout } from '@/core/session/actions'
import { creator } from './actions'
import { createLoadingReducer, createSavingReducer } from './requestState'

const edit = [creator('EDIT'), creator('EDITED'), creator<unknown>('NOT_EDITED')] as const
const remove = [creator('REMOVE'), creator('REMOVED'), creator<unknown>('NOT_REMOVED')] as const

test.each<[flag: string, reducer: Reducer]>([
  ['isLoading', createLoadingReducer(edit, remove) as Reducer],
  ['isSaving', createSavingReducer(edit, remove) as Reducer],
])('%s holds until the request or the session ends; an error stays until the next request', (flag, reducer) => {
  let state: { toJS: () => object } | undefined
  const after = (action: Action) => (state = reducer(state, action) as { toJS: () => object }).toJS()
  expect(after(edit[0]())).toEqual({ [flag]: true, error: null })
  expect(after(edit[2]('no reply'))).toEqual({ [flag]: false, error: 'no reply' })
  expect(after({ type: 'SOMETHING_ELSE' })).toEqual({ [flag]: false, error: 'no reply' })
  expect(after(remove[0]())).toEqual({ [flag]: true, error: null })
  expect(after(remove[1]())).toEqual({ [flag]: false, error: null })
  after(edit[0]())
  expect(after(logout())).toEqual({ [flag]: false, error: null })
})
