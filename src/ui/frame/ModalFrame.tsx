import { BottomTabBarHeightContext } from '@react-navigation/bottom-tabs'
import { type ReactNode, use } from 'react'
import { StyleSheet } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { useIsKeyboardUp } from '@/ui/kit/useIsKeyboardUp'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Tints } from '@/ui/tokens/tints'

interface ModalFrameProps {
  /** The header has a colour of its own, and reaches under the status bar itself. */
  hasOwnTop?: boolean
  children: ReactNode
}

/**
 * A whole screen on a light ground, clear of the system's bars, which a phone draws over the app. Room for the keyboard
 * is made around all screens; the navigation bar then lies behind the keyboard, as it does behind a tab bar.
 */
export function ModalFrame({ hasOwnTop, children }: ModalFrameProps) {
  const isKeyboardUp = useIsKeyboardUp()
  const isOverTabBar = use(BottomTabBarHeightContext) !== undefined
  const top = hasOwnTop ? 'off' : 'additive'
  const bottom = isKeyboardUp || isOverTabBar ? 'off' : 'additive'
  useScreenStatusBar(hasOwnTop ? undefined : Tints.neutralLight, 'dark')
  return (
    <SafeAreaView edges={{ top, bottom, left: 'additive', right: 'additive' }} style={styles.screen}>
      {children}
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tints.neutralLight },
})
