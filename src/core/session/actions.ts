import { creator } from '@/core/kit/actions'
import { createDomainActionString, createRequestActionStrings } from '@/core/kit/actionStrings'

const triple = (action: string) => createRequestActionStrings({ domain: 'auth', action })

const [request, success, failure] = triple('login')

export const loginRequest = creator(request)
export const loginSuccess = creator(success)
/** Takes an error code. */
export const loginFailure = creator<string>(failure)

export const endSplashScreen = creator<{ shouldAnimate: boolean }>(triple('end-splash-screen')[0])
export const resetSplashScreen = creator(triple('reset-splash-screen')[0])

export const actionCreators = { loginRequest, loginSuccess, loginFailure, endSplashScreen, resetSplashScreen }

/** Ends the session: whatever runs for it stops, and nothing of it is stored any more. */
export const logout = creator('LOGOUT')

/** The flows have stopped, and with them all requests under way. The session itself goes on. */
export const endRuns = creator(createDomainActionString({ domain: 'application', action: 'end-runs' }))

/** Comes at the end of a logout, when the login screen is open. */
export const resetState = creator('RESET_STATE')

/** Somebody else has signed in: whatever the store holds of the former account starts anew. */
export const forgetAccountData = creator(
  createDomainActionString({ domain: 'application', action: 'forget-account-data' }),
)
