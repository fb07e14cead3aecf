import { type Action, applyMiddleware, combineReducers, legacy_createStore, type Reducer, type Store } from 'redux'
import createSagaMiddleware, { type Task } from 'redux-saga'
import { mapperMiddleware, normaliserMiddleware } from '@/core/normalisation/middleware'
import { rootFlow } from '@/core/root/rootFlow'
import { type RootState, slices } from '@/core/root/rootState'
import { connectDispatch } from '@/core/store'
import { reportError } from '@/platform/crashReports'

export const rootReducer: Reducer<RootState> = combineReducers(slices)

const flowMiddleware = createSagaMiddleware({ onError: (error) => reportError(error) })

/** Lives as long as the process. The flows see an action when all slices have answered it. */
export const store: Store<RootState, Action> = legacy_createStore(
  rootReducer,
  undefined,
  applyMiddleware(flowMiddleware, normaliserMiddleware, mapperMiddleware),
)

connectDispatch(store.dispatch)

/** The root component calls it each time it has mounted, with everything in it. */
export const runRootFlow = (): Task => flowMiddleware.run(rootFlow)
