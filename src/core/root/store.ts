import { type Action, applyMiddleware, combineReducers, legacy_createStore, type Reducer, type Store } from 'redux'
import createSagaMiddleware, { type Task } from 'redux-saga'
import { mapperMiddleware, normaliserMiddleware } from '@/core/normalisation/middleware'
import { forgetAccountData } from '@/core/root/actions'
import { rootFlow } from '@/core/root/rootFlow'
import { type RootState, slices } from '@/core/root/rootState'
import { connectDispatch } from '@/core/store'
import { reportError } from '@/platform/crashReports'

const builtSlices = Object.fromEntries(Object.entries(slices).filter(([, reducer]) => reducer !== null))

const combined = combineReducers(builtSlices as Record<string, Reducer>) as unknown as Reducer<RootState>

/** What belongs to the device and to the login itself, whoever signs in. */
const withoutAccountData = ({ auth, authLogin, connection, appState }: RootState) =>
  ({ auth, authLogin, connection, appState }) as RootState

export const rootReducer: Reducer<RootState> = (state, action) =>
  combined(state && action.type === forgetAccountData.type ? withoutAccountData(state) : state, action)

/** A store with its flow runner. The flows see an action when all slices have answered it. */
export function createAppStore(): { store: Store<RootState, Action>; runRootFlow: () => Task } {
  const flowMiddleware = createSagaMiddleware({ onError: (error) => reportError(error) })
  const store = legacy_createStore(
    rootReducer,
    undefined,
    applyMiddleware(flowMiddleware, normaliserMiddleware, mapperMiddleware),
  )
  connectDispatch(store.dispatch)
  return { store, runRootFlow: () => flowMiddleware.run(rootFlow) }
}

export const { store, runRootFlow } = createAppStore()
