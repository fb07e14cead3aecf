import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { endSplashScreen, loginFailure, loginRequest, loginSuccess, resetSplashScreen } from '@/core/session/actions'

export interface AuthLoginState {
  isLoggingIn: boolean
  /** The code of the last failed login. */
  error: string | null
  isSplashScreenShown: boolean
  /** How the splash overlay was ended: with an animation, or at once. */
  shouldSplashScreenAnimate: boolean
}

export const authLoginReducer = createReducer(
  slice<AuthLoginState>({
    isLoggingIn: false,
    error: null,
    isSplashScreenShown: true,
    shouldSplashScreenAnimate: false,
  }),
  on(loginRequest, (state) => patch(state, { isLoggingIn: true, error: null })),
  on(loginSuccess, (state) => patch(state, { isLoggingIn: false })),
  on(loginFailure, (state, error) => patch(state, { isLoggingIn: false, error })),
  on(endSplashScreen, (state, { shouldAnimate }) =>
    patch(state, { isSplashScreenShown: false, shouldSplashScreenAnimate: shouldAnimate }),
  ),
  on(resetSplashScreen, (state) => patch(state, { isSplashScreenShown: true, shouldSplashScreenAnimate: false })),
)
