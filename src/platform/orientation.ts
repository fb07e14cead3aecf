/*
 * Holds the screen upright, or in landscape either way round, until another call replaces or lifts
 * the lock.
 */
import * as ScreenOrientation from 'expo-screen-orientation'

const { OrientationLock } = ScreenOrientation

export const lockToPortrait = () => ScreenOrientation.lockAsync(OrientationLock.PORTRAIT_UP)
export const lockToLandscape = () => ScreenOrientation.lockAsync(OrientationLock.LANDSCAPE)
export const unlockOrientation = () => ScreenOrientation.unlockAsync()
