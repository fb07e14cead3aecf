import '@/core/root/testApp'
import { isMap } from 'immutable'
import type { RootState } from '@/core/root/rootState'
import { rootReducer } from '@/core/root/store'
import { endRuns, resetState } from '@/core/session/actions'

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

/** The state with this text in place of every value, also in empty records. */
function markAll(state: unknown, text: string): unknown {
  const mark = (value: unknown) => markAll(value, text)
  if (isMap(state)) return state.isEmpty() ? state.set(text, text) : state.map(mark)
  if (state?.constructor !== Object) return text
  const entries = Object.entries(state).map(([key, value]) => [key, mark(value)])
  return entries.length > 0 ? Object.fromEntries(entries) : { [text]: text }
}

test('the next user finds nothing of the last one in any slice', () => {
  const former = markAll(rootReducer(undefined, { type: 'start' }), 'left behind') as RootState
  expect(JSON.stringify(former.contactModule)).toContain('left behind')
  // These belong to the device and to the login itself.
  const kept = ['authLogin', 'connection', 'appState', 'auth']
  const left = Object.entries(rootReducer(former, resetState())).filter(([, state]) =>
    JSON.stringify(state).includes('left behind'),
  )
  expect(left.map(([slice]) => slice)).toEqual(kept)
})
