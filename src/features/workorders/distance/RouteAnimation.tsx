/*
 * Draws a small decorative map that screen readers skip. One animated number runs from 0 to two
 * past the count of dots, and each part of the picture takes its own stretch of that run, so a
 * single animation keeps them in order.
 */
import { useEffect } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { timing, useAnimatedNumber } from '@/ui/motion/tween'
import { Tints } from '@/ui/tokens/tints'

/** The dots of the road, as left and top in a square of 120. */
const ROAD = [
  [26, 88],
  [37, 92],
  [48, 91],
  [56, 84],
  [56, 73],
  [61, 64],
  [72, 62],
] as const

/** A road is drawn dot by dot, and a marker drops at its end. It plays once. */
export function RouteAnimation() {
  // Counts in dots: between 3 and 4 the dot with index 3 fades in, and the last two steps belong
  // to the marker.
  const step = useAnimatedNumber(0)
  useEffect(() => {
    timing(step, ROAD.length + 2, 1200, 300).start()
    // Ends the run when the component goes away before it is over.
    return () => step.stopAnimation()
  }, [step])
  // The clamp keeps a part at its first value before its stretch and at its last value after it.
  const during = (from: number, to: number, outputRange: number[]) =>
    step.interpolate({ inputRange: [from, to], outputRange, extrapolate: 'clamp' })
  // With seven dots this is the stretch from 7 to 9. At 8 the marker is half visible and 6 above
  // its place.
  const atEnd = (outputRange: number[]) => during(ROAD.length, ROAD.length + 2, outputRange)

  return (
    <View aria-hidden style={styles.map}>
      {ROAD.map(([left, top], place) => (
        <Animated.View key={place} style={[styles.dot, { left, top, opacity: during(place, place + 1, [0, 1]) }]} />
      ))}
      <View style={styles.start} />
      <Animated.Image
        source={icons.marker}
        style={[styles.marker, { opacity: atEnd([0, 1]), transform: [{ translateY: atEnd([-12, 0]) }] }]}
      />
    </View>
  )
}

/**
 * The marker's lower edge lies at 28 + 36 = 64, level with the last dot, which reaches from 62 to
 * 67. Whoever moves the end of the road has to move the marker too.
 */
const styles = StyleSheet.create({
  map: { width: 120, height: 120, borderRadius: 60, backgroundColor: Tints.mintLightest },
  dot: { position: 'absolute', width: 5, height: 5, borderRadius: 3, backgroundColor: Tints.mintDark },
  start: {
    position: 'absolute',
    left: 14,
    top: 72,
    width: 14,
    height: 14,
    borderWidth: 3,
    borderRadius: 7,
    borderColor: Tints.mintDark,
    backgroundColor: Tints.white,
  },
  marker: { position: 'absolute', left: 67, top: 28, width: 36, height: 36, tintColor: Tints.ruby },
})
