/*
 * Gives the camera screen its bottom bar and the two kinds of button that stand in it. The bar has
 * three places, of which the middle one is for the shutter, and it reserves its own height against
 * toasts while it is shown.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { translate } from '@/localisation/translate'
import { PressArea } from '@/ui/controls/PressArea'
import { glide } from '@/ui/motion/glide'
import { MotionView } from '@/ui/motion/MotionView'
import { Body } from '@/ui/text/typography'
import { useToastClearance } from '@/ui/toasts/clearance'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/**
 * Used for the style of the bar and for the toast clearance, which have to agree.
 */
const BAR_HEIGHT = 90

export function ControlBar({ left, children, right }: { left?: ReactNode; children?: ReactNode; right?: ReactNode }) {
  // The toast about one picture must not cover the shutter for the next.
  useToastClearance(BAR_HEIGHT)
  // The side places are drawn even when empty. Both have flex 1 and so take equal widths, which
  // keeps the shutter centred with a button on one side only.
  return (
    <View style={styles.bar}>
      <View style={styles.left}>{left}</View>
      {children}
      <View style={styles.right}>{right}</View>
    </View>
  )
}

export const TextButton = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <PressArea onPress={onPress} style={styles.textButton}>
    <Body style={styles.text}>{title}</Body>
  </PressArea>
)

/**
 * Three nested discs of 60, 52 and 46 make a light rim 4 wide, a black gap 3 wide and a light
 * core. While pressed, the core scales by 38 / 46 and so measures 38. The handler is called
 * without the press event.
 */
export const ShutterButton = ({ onPress }: { onPress: () => void }) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={translate('camera.take_picture')}
    onPress={() => onPress()}
    style={styles.rim}
  >
    {({ pressed }) => (
      <View style={styles.gap}>
        <MotionView style={[styles.core, shrinking, { transform: [{ scale: pressed ? 38 / 46 : 1 }] }]} />
      </View>
    )}
  </Pressable>
)

const shrinking = glide({ transform: 100 })

/**
 * Half the size as radius turns the square into a circle, and the centring puts the next smaller
 * disc in its middle.
 */
const disc = (size: number, backgroundColor: string) =>
  ({
    width: size,
    height: size,
    borderRadius: size / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor,
  }) as const

const styles = StyleSheet.create({
  bar: { height: BAR_HEIGHT, flexDirection: 'row', alignItems: 'center', backgroundColor: Tints.trueBlack },
  left: { flex: 1, alignItems: 'flex-start' },
  right: { flex: 1, alignItems: 'flex-end' },
  textButton: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 2 * Metrics.gridSize },
  text: { fontSize: 18, lineHeight: 24, color: Tints.neutralLightest },
  rim: disc(60, Tints.neutralLightest),
  gap: disc(52, Tints.trueBlack),
  core: disc(46, Tints.neutralLightest),
})
