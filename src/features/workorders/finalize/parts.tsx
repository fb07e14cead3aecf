/*
 * Draws a header with a back link and a footer with up to two buttons. Both get their texts and
 * press handlers from the screen that uses them and keep no state. The footer also reports how
 * much room toasts have to leave for it.
 */
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { PrimaryButton } from '@/ui/buttons/PrimaryButton'
import { SecondaryButtonDark } from '@/ui/buttons/SecondaryButton'
import { PressArea } from '@/ui/controls/PressArea'
import { Header } from '@/ui/header/Header'
import { centred } from '@/ui/layout/centred'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { Body } from '@/ui/text/typography'
import { useToastClearance } from '@/ui/toasts/clearance'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

// What the screens before and after the editor are made of.

/** A header that only says where back leads. */
export const BackHeader = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Header light style={styles.header}>
    <PressArea onPress={onPress} style={styles.back}>
      <Image source={icons.arrowLeft} style={styles.arrow} />
      <Body style={styles.backText}>{text}</Body>
    </PressArea>
  </Header>
)

/**
 * Spread onto the button as it is, so these names have to match the button's props, and a field
 * added here reaches the button too.
 */
interface Action {
  text: string
  icon: ImageSourcePropType
  onPress: () => void
}

/** An outlined and a filled button of equal width. One that stands alone has all of it. */
export function Footer({ outlined, filled }: { outlined?: Action | false; filled?: Action | false }) {
  // Covers the bottom padding and a button's least height, which reaches to the upper edge of the
  // buttons, not of the footer. It is claimed even when both actions are left out.
  useToastClearance(BUTTON_HEIGHT + 2 * gridSize)
  // The hook inside the style list runs on each render. It must not move into one of the
  // conditional buttons, where it would be called only at times.
  return (
    <View style={[styles.footer, useTabletMode() && centred]}>
      {outlined ? <SecondaryButtonDark {...outlined} style={[styles.button, styles.outlined]} /> : null}
      {filled ? <PrimaryButton {...filled} style={styles.button} /> : null}
    </View>
  )
}

const { gridSize } = Metrics
/**
 * Used twice: as the least height in the styles and in the toast clearance, so the two change
 * together.
 */
const BUTTON_HEIGHT = 48

const styles = StyleSheet.create({
  header: { paddingTop: 2, alignItems: 'flex-start' },
  back: {
    maxWidth: '100%',
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 2 * gridSize,
  },
  arrow: { width: 24, height: 24, marginRight: gridSize, tintColor: Tints.tealDarkest },
  backText: { flexShrink: 1 },
  footer: { flexDirection: 'row', gap: gridSize, paddingHorizontal: gridSize, paddingVertical: 2 * gridSize },
  button: { flex: 1, minHeight: BUTTON_HEIGHT, paddingHorizontal: gridSize },
  outlined: { backgroundColor: Tints.neutralLightest },
})
