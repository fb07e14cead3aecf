import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { setStatusBar } from '@/platform/statusBar'

/** The status bar's look while the screen around the component is the one that the user sees. */
export const useScreenStatusBar = (color: string, style: 'light' | 'dark') =>
  useFocusEffect(useCallback(() => setStatusBar({ color, style }), [color, style]))
