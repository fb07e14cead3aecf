/*
 * Draws a small box with a tick in it when `checked`, and reports presses without changing
 * anything itself. The parent owns the state and has to pass the new `checked` back. A readonly
 * box is a plain view that takes no press; the other form reacts to touch and, in the browser, to
 * the space bar.
 */
import { Image, Pressable, StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { Metrics } from '@/ui/tokens/metrics'
import { colorString, PressedTints, Tints } from '@/ui/tokens/tints'
import { pressBySpace } from './pressBySpace'

interface TickBoxProps {
  checked: boolean
  readonly: boolean
  radius: number
  role: 'checkbox' | 'radio'
  accessibilityLabel?: string
  onPress: () => void
}

/** What `CheckBox` and `RadioButton` draw. */
export function TickBox({ checked, readonly, radius, role, accessibilityLabel, onPress }: TickBoxProps) {
  const tick = checked ? (
    <Image
      source={icons.checkmarkSmall}
      resizeMode="contain"
      style={[styles.tick, { tintColor: readonly ? Tints.neutralDark : Tints.neutralLightest }]}
    />
  ) : null
  // Shared by both forms below, so that role, name and state are the same whether or not the box
  // is readonly.
  const state = { accessibilityRole: role, accessibilityLabel, 'aria-checked': checked }
  if (readonly)
    return (
      <View {...state} aria-disabled style={[styles.box, styles.readonly, { borderRadius: radius }]}>
        {tick}
      </View>
    )
  // Later styles win: while pressed, a checked box shows the pressed colour too.
  return (
    <Pressable
      {...state}
      {...pressBySpace}
      onPress={onPress}
      style={({ pressed }) => [
        styles.box,
        { borderRadius: radius },
        checked && styles.checked,
        pressed && styles.pressed,
      ]}
    >
      {tick}
    </Pressable>
  )
}

/**
 * `readonly` replaces both colours of `box`, and `checked` isn't applied with it, so only the tick
 * tells a checked readonly box from an empty one.
 */
const styles = StyleSheet.create({
  box: {
    width: 3 * Metrics.gridSize,
    height: 3 * Metrics.gridSize,
    borderWidth: 1,
    borderColor: Tints.mint,
    backgroundColor: Tints.transparent,
    alignItems: 'center',
    justifyContent: 'center',
  },
  checked: { backgroundColor: Tints.mint },
  pressed: { backgroundColor: PressedTints.mint },
  readonly: { borderColor: Tints.neutralDark, backgroundColor: colorString(Tints.neutralDark, { fade: 0.9 }) },
  tick: { width: 14, height: 1.25 * Metrics.gridSize },
})
