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

/** The user wants to leave. */
export const logout = creator('LOGOUT')

/** The flows have stopped, and with them all requests under way. The session itself goes on. */
export const endRuns = creator(createDomainActionString({ domain: 'application', action: 'end-runs' }))

/** Nobody is signed in. Runs stop where they wait, and store and screens start anew: nothing of the last user is left. */
export const resetState = creator('RESET_STATE')

/** The service has ended the session, and the user hasn't. Everything waits below the sign-in until it goes on. */
export const sessionEnded = creator(createDomainActionString({ domain: 'application', action: 'session-ended' }))
export const sessionResumed = creator(createDomainActionString({ domain: 'application', action: 'session-resumed' }))
