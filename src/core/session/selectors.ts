import type { RootState } from '@/core/root/rootState'

const selectRoot = (state: RootState) => state.authLogin

export const selectIsLoggingIn = (state: RootState) => selectRoot(state).get('isLoggingIn')
export const selectError = (state: RootState) => selectRoot(state).get('error')
export const selectIsSplashScreenShown = (state: RootState) => selectRoot(state).get('isSplashScreenShown')
export const selectShouldSplashScreenAnimate = (state: RootState) => selectRoot(state).get('shouldSplashScreenAnimate')
