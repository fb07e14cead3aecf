import type { RootState } from '@/core/root/rootState'

const selectRoot = (state: RootState) => state.authLogin

export const selectIsLoggingIn = (state: RootState) => selectRoot(state).get('isLoggingIn')
export const selectError = (state: RootState) => selectRoot(state).get('error')
export const selectIsSplashScreenShown = (state: RootState) => selectRoot(state).get('isSplashScreenShown')
export const selectHasSessionEnded = (state: RootState) => selectRoot(state).get('hasSessionEnded')
export const selectUsersLeft = (state: RootState) => selectRoot(state).get('usersLeft')
export const selectShouldSplashScreenAnimate = (state: RootState) => selectRoot(state).get('shouldSplashScreenAnimate')
