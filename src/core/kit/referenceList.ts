import type { Action } from 'redux'
import type { RootState } from '@/core/root/rootState'

/**
 * A short list of the account, such as its work types. It is asked for once, and that may fail: so a screen that needs it
 * takes `useReferenceList` or draws `ListMissing`, and never takes "not there" for "the account has none".
 */
export interface ReferenceList {
  readonly ask: () => Action
  /** The list itself has come, be it empty. Records that came on their own or along with others don't count. */
  readonly selectHasCome: (state: RootState) => boolean
  readonly selectIsLoading: (state: RootState) => boolean
  readonly selectError: (state: RootState) => unknown
}
