import { createReducer, on, onType } from '@/core/kit/reducer'
import type { Normalised } from '@/core/normalisation/middleware'
import { resetState } from '@/core/session/actions'

/**
 * The login of the app's first years, still part of the state. It answers the bare action types ("LOGIN"), not the
 * login requests of today.
 */
export interface AuthState {
  user: object | null
  fetching: boolean
  showLoginError: boolean
  showLoginMFARequiredError: boolean
  showLoginInvalidMFAError: boolean
  showLoginInvalidCredentialsError: boolean
  showMFAField: boolean
  accessToken: string | null
  refreshToken: string | null
  userId: string | null
  email: string | null
  loggingIn: boolean
}

const noErrors = {
  showLoginError: false,
  showLoginMFARequiredError: false,
  showLoginInvalidMFAError: false,
  showLoginInvalidCredentialsError: false,
}

const noTokens = { accessToken: null, refreshToken: null }

const initialState: AuthState = {
  user: null,
  fetching: false,
  ...noErrors,
  showMFAField: false,
  ...noTokens,
  userId: null,
  email: null,
  loggingIn: false,
}

const failure = (type: string, flags: Partial<AuthState>) =>
  onType(type, (state: AuthState) => ({
    ...state,
    ...noErrors,
    ...noTokens,
    fetching: false,
    loggingIn: false,
    ...flags,
  }))

export const authReducer = createReducer<AuthState>(
  initialState,
  on(resetState, ({ email }) => ({ ...initialState, email })),
  onType('LOGIN', (state) => ({ ...state, fetching: true, loggingIn: true })),
  onType('LOGIN_SUCCESS', (state, { payload }: { payload?: Partial<AuthState> }) => ({
    ...state,
    ...noErrors,
    fetching: false,
    showMFAField: false,
    ...payload,
  })),
  onType('LOGIN_READY', (state) => ({ ...state, loggingIn: false })),
  failure('LOGIN_FAILURE_MFA_REQUIRED', { showLoginMFARequiredError: true, showMFAField: true }),
  failure('LOGIN_FAILURE_INVALID_MFA', { showLoginInvalidMFAError: true }),
  failure('LOGIN_FAILURE_INVALID_CREDENTIALS', { showLoginInvalidCredentialsError: true }),
  failure('LOGIN_FAILURE', { showLoginError: true }),
  onType('RETRY_LOGIN', (state) => ({ ...state, ...noErrors })),
  onType('REFRESH_ACCESS_TOKEN_SUCCESS', (state, { accessToken, refreshToken }: typeof initialState) => ({
    ...state,
    accessToken,
    refreshToken,
  })),
  onType('REFRESH_ACCESS_TOKEN_FAILURE', (state) => ({ ...state, ...noTokens })),
  onType('GET_USERS_PROFILE_SUCCESS', (state, { payload }: { payload?: Normalised }) => ({
    ...state,
    user: payload?.entities.users?.[payload.result as string] ?? null,
  })),
)
