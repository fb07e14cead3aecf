/*
 * Supplies the frame that dialogs share: a shade over the whole screen, a card above it for the
 * content, and a row of buttons. While mounted, a layer holds the focus in its card and answers
 * the hardware back button, whether or not it can be left. Both ways out, and the buttons, merely
 * call what the owner passed in; a layer never removes itself, so the owner has to stop rendering
 * it.
 */
import { type ReactNode, useEffect, useRef } from 'react'
import { Platform, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { DialogButton } from '@/platform/dialogs.types'
import { holdFocus } from '@/platform/focus'
import { useViewChange } from '@/ui/kit/useViewChange'
import { useHardwareBack } from '@/ui/navigation/useHardwareBack'
import { Title } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface LayerProps {
  /**
   * Also decides on `aria-modal`, which a menu goes without in the browser.
   */
  role: 'alertdialog' | 'dialog' | 'menu'
  name?: string
  /**
   * Lets the card sit on the lower edge as a sheet, with square lower corners and the safe area
   * added to its padding.
   */
  atBottom?: boolean
  /** What a press outside and the back button do; without it they do nothing. */
  onLeave?: () => void
  /** For the back button alone. */
  onBack?: () => void
  /** Of the card. */
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** The dimmed screen with a card on it, which holds the focus and hears the back button first. */
export function Layer({ role, name, atBottom = false, onLeave, onBack = onLeave, style, children }: LayerProps) {
  const card = useRef<View>(null)
  const { bottom } = useSafeAreaInsets()
  // Runs once per mount, when the ref already points to the card. What `holdFocus` returns serves
  // as the cleanup, so the hold ends with the layer. An owner that swaps its content for another
  // dialog needs a new key to have the focus taken anew.
  useEffect(() => holdFocus(card.current), [])
  useViewChange()
  // Returns true even where `onBack` is missing, which marks the press as handled. Otherwise a
  // dialog that can't be left would let the press through to the screen beneath it. `onBack` falls
  // back to `onLeave`, so passing just the latter covers both ways out.
  useHardwareBack(() => {
    onBack?.()
    return true
  })
  // The shade comes before the card, so the card lies on top and a press on it doesn't count as
  // one outside. The shade is hidden from screen readers and kept out of the tab order, being no
  // control of its own.
  return (
    <View style={[styles.layer, atBottom && styles.layerAtBottom]}>
      <Pressable aria-hidden focusable={false} tabIndex={-1} onPress={() => onLeave?.()} style={styles.shade} />
      <View
        ref={card}
        role={role}
        // The browser allows that mark on dialogs only.
        aria-modal={role === 'menu' && Platform.OS === 'web' ? undefined : true}
        aria-label={name}
        style={[styles.card, atBottom && [styles.sheet, { paddingBottom: gridSize + bottom }], style]}
      >
        {children}
      </View>
    </View>
  )
}

interface DialogButtonsProps {
  /**
   * Drawn in the given order. A style other than `destructive` or `cancel`, or none, gives the
   * colour of a plain action.
   */
  buttons: DialogButton[]
  /** Runs at each press, and decides on what the button does. */
  close: (then?: () => void) => void
}

/**
 * Hands `onPress` to `close` instead of calling it, so that the owner can close first or ignore a
 * repeated press. Two buttons stand side by side, three or more below each other. Keys are places,
 * since two buttons may bear the same text.
 */
export const DialogButtons = ({ buttons, close }: DialogButtonsProps) => (
  <View style={[styles.buttons, buttons.length > 2 && styles.stacked]}>
    {buttons.map(({ text, onPress, style }, index) => (
      <Pressable
        key={index}
        role="button"
        onPress={() => close(onPress)}
        style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      >
        <Title style={style === 'destructive' ? styles.destructive : style === 'cancel' ? styles.quiet : styles.action}>
          {text}
        </Title>
      </Pressable>
    ))}
  </View>
)

const { gridSize } = Metrics

/**
 * The order in the style arrays matters: `sheet` overrides the card's width, lower corners and
 * upper padding, and the caller's `style` comes last and wins over both.
 */
const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 1000,
    elevation: 1000,
    justifyContent: 'center',
    alignItems: 'center',
    paddingHorizontal: 3 * gridSize,
  },
  layerAtBottom: { justifyContent: 'flex-end', paddingHorizontal: 0 },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.45)', cursor: 'auto' },
  card: {
    width: '100%',
    maxWidth: 400,
    maxHeight: '85%',
    borderRadius: gridSize,
    backgroundColor: Tints.white,
    paddingTop: 3 * gridSize,
    boxShadow: '0 8px 24px rgba(0, 0, 0, 0.2)',
  },
  sheet: {
    maxWidth: Metrics.tabBarMaxWidth,
    borderBottomLeftRadius: 0,
    borderBottomRightRadius: 0,
    paddingTop: gridSize,
  },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    padding: gridSize,
    marginTop: gridSize,
  },
  // Three in a row would break after the second on a narrow phone.
  stacked: { flexDirection: 'column', flexWrap: 'nowrap', alignItems: 'flex-end' },
  button: {
    maxWidth: '100%',
    minWidth: 6 * gridSize,
    minHeight: 6 * gridSize,
    justifyContent: 'center',
    paddingHorizontal: 2 * gridSize,
    borderRadius: gridSize / 2,
  },
  pressed: { backgroundColor: Tints.neutralLight },
  action: { color: Tints.mintDark },
  quiet: { color: Tints.teal },
  destructive: { color: Tints.rubyDark },
})
