/*
 * Lays the given children out in a row of ringed discs, each after the first pulled 6 to the left
 * over its neighbour. `Children.toArray` drops null and false children, so an avatar left out by a
 * condition takes no place and isn't counted.
 */
import { Children, type ReactNode } from 'react'
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { FontStyles } from '@/ui/tokens/fonts'
import { Tints } from '@/ui/tokens/tints'

const MOST = 3

interface AvatarStackProps {
  children?: ReactNode
  /**
   * Turns the overlap round: with three places the layers run 0, 1, 2 rather than 3, 2, 1.
   */
  isLastOnTop?: boolean
  style?: StyleProp<ViewStyle>
}

/** Round avatars that overlap, the first on top. Of more than three the third place counts the rest. */
export function AvatarStack({ children, isLastOnTop, style }: AvatarStackProps) {
  const avatars = Children.toArray(children)
  const rest = (
    <View style={styles.disc}>
      <Text allowFontScaling={false} style={styles.count}>{`+${avatars.length - (MOST - 1)}`}</Text>
    </View>
  )
  // Five avatars become two and "+3", which is 5 - (3 - 1). Three still fit as they are, so the
  // count starts at +2.
  const shown = avatars.length > MOST ? [...avatars.slice(0, MOST - 1), rest] : avatars
  return (
    <View style={[styles.row, style]}>
      {shown.map((avatar, place) => (
        <View
          key={place}
          style={[styles.ring, place > 0 && styles.overlapped, { zIndex: isLastOnTop ? place : MOST - place }]}
        >
          {avatar}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  ring: { borderWidth: 2, borderRadius: 20, borderColor: Tints.white },
  overlapped: { marginLeft: -6 },
  disc: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: Tints.neutralDarkest,
  },
  count: { ...FontStyles.xtraSmallBold, letterSpacing: 0.6, color: Tints.white },
})
