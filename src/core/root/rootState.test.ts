import '@/core/root/testApp'
import { isMap } from 'immutable'
import type { RootState } from '@/core/root/rootState'
import { rootReducer } from '@/core/root/store'
import { endRuns } from '@/core/session/actions'

/** The state with `change` applied to every flag that is named like something under way, such as `isSaving`. */
function withFlags(state: unknown, change: (path: string, flag: boolean) => boolean, path = ''): unknown {
  if (typeof state === 'boolean') return /\.is[A-Z][a-z]+ing[A-Za-z]*$/.test(path) ? change(path, state) : state
  const inner = (value: unknown, key: unknown) => withFlags(value, change, `${path}.${String(key)}`)
  if (isMap(state)) return state.map(inner)
  if (state?.constructor !== Object) return state
  return Object.fromEntries(Object.entries(state).map(([key, value]) => [key, inner(value, key)]))
}

/** These belong to a screen, or to the login, which ends its own. */
const notOfARun = /\.(isLoggingIn|isRunningTimerModalOpen|pdf\.isWaiting)$/

test('no slice goes on waiting for a run that was ended', () => {
  const initialState = rootReducer(undefined, { type: 'start' })
  const busy = withFlags(initialState, (path, flag) => flag || !notOfARun.test(path)) as RootState
  const flagsOn = (state: RootState) => {
    const paths: string[] = []
    withFlags(state, (path, flag) => flag && paths.push(path) > 0)
    return paths
  }
  expect(flagsOn(busy)).not.toEqual(flagsOn(initialState))
  expect(flagsOn(rootReducer(busy, endRuns()))).toEqual(flagsOn(initialState))
})
