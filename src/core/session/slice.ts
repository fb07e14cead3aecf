import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import {
  endRuns,
  endSplashScreen,
  loginFailure,
  loginRequest,
  loginSuccess,
  resetSplashScreen,
  resetState,
  sessionEnded,
  sessionResumed,
} from '@/core/session/actions'

export interface AuthLoginState {
  isLoggingIn: boolean
  /** The code of the last failed login. */
  error: string | null
  isSplashScreenShown: boolean
  /** How the splash overlay was ended: with an animation, or at once. */
  shouldSplashScreenAnimate: boolean
  /** The service has ended the session, and its user may sign in again to go on. */
  hasSessionEnded: boolean
  /** Counts the users who have left. Each has screens of his or her own. */
  usersLeft: number
}

export const authLoginReducer = createReducer(
  slice<AuthLoginState>({
    isLoggingIn: false,
    error: null,
    isSplashScreenShown: true,
    shouldSplashScreenAnimate: false,
    hasSessionEnded: false,
    usersLeft: 0,
  }),
  on(loginRequest, (state) => patch(state, { isLoggingIn: true, error: null })),
  on(loginSuccess, (state) => patch(state, { isLoggingIn: false })),
  on(loginFailure, (state, error) => patch(state, { isLoggingIn: false, error })),
  on(endSplashScreen, (state, { shouldAnimate }) =>
    patch(state, { isSplashScreenShown: false, shouldSplashScreenAnimate: shouldAnimate }),
  ),
  on(resetSplashScreen, (state) => patch(state, { isSplashScreenShown: true, shouldSplashScreenAnimate: false })),
  on(sessionEnded, (state) => patch(state, { hasSessionEnded: true })),
  on([sessionResumed, endRuns], (state) => patch(state, { hasSessionEnded: false })),
  on(resetState, (state) => patch(state, { hasSessionEnded: false, usersLeft: state.get('usersLeft') + 1 })),
)
