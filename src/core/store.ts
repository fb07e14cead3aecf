import type { Action } from 'redux'

/**
 * The store's dispatch for code that runs neither in a screen nor in a flow: callbacks of the platform, form decorators,
 * alerts. The store fills it when it is made; before that there is nobody to tell.
 */
let dispatchToStore: (action: Action) => unknown = () => undefined

export const dispatch = <A extends Action>(action: A): A => {
  dispatchToStore(action)
  return action
}

export const connectDispatch = (storeDispatch: (action: Action) => unknown) => {
  dispatchToStore = storeDispatch
}
