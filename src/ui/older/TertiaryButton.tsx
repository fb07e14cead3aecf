/*
 * Draws a small rounded label, solid or outlined, that can be pressed when it has an `onPress`.
 * The exported variants are the same component with one flag fixed, so a change to
 * `TertiaryButton` reaches them all.
 */
import { type GestureResponderEvent, Image, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { icons } from '@/common/assets/images'
import { Small, XxtraSmall } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { colorString, PressedTints, Tints } from '@/ui/tokens/tints'

interface TertiaryButtonProps {
  text: string
  /**
   * Without it the pill has no button role and can't take focus, so it reads as plain text.
   */
  onPress?: (event: GestureResponderEvent) => void
  outline?: boolean
  xxtraSmall?: boolean
  /** Shows a close cross after the text. */
  cross?: boolean
  /**
   * Wins over the resting colours but not over the pressed ones, which come last.
   */
  style?: StyleProp<ViewStyle>
}

/** A small pill, used as a tag. Only one that does something is a button. */
export function TertiaryButton({ text, onPress, outline, xxtraSmall, cross, style }: TertiaryButtonProps) {
  // Affects the text only; the padding of the pill stays the same.
  const Label = xxtraSmall ? XxtraSmall : Small
  return (
    <Pressable
      accessibilityRole={onPress && 'button'}
      focusable={onPress !== undefined}
      onPress={onPress}
      style={({ pressed }) => [
        styles.pill,
        outline ? styles.outline : styles.solid,
        style,
        pressed && (outline ? styles.outlinePressed : styles.solidPressed),
      ]}
    >
      <Label style={{ color: outline ? Tints.tealLight : Tints.neutralLightest }}>{text}</Label>
      {cross ? <Image source={icons.closeSmall} style={styles.cross} /> : null}
    </Pressable>
  )
}

/**
 * The very same component under another name, so `outline` still works on it.
 */
export const TertiaryButtonSolid = TertiaryButton

/**
 * The flag follows the spread, so a caller can't switch it off: `xxtraSmall={false}` still gives
 * the smallest text. The same goes for `outline` below.
 */
export const TertiaryButtonSolidTag = (props: TertiaryButtonProps) => <TertiaryButton {...props} xxtraSmall />

export const TertiaryButtonOutline = (props: TertiaryButtonProps) => <TertiaryButton {...props} outline />

/**
 * The cross has no press handler of its own, so pressing it counts as pressing the pill.
 */
const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    paddingTop: 2,
    paddingBottom: 3,
    borderRadius: 1.5 * Metrics.gridSize,
  },
  solid: { backgroundColor: Tints.mint },
  solidPressed: { backgroundColor: PressedTints.mint },
  outline: { borderWidth: 1, borderColor: Tints.tealLight },
  outlinePressed: { backgroundColor: colorString(Tints.tealLight, { alpha: 0.1 }) },
  cross: { marginLeft: 10, tintColor: Tints.neutralLightest },
})
