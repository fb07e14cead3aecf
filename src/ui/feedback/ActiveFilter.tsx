/*
 * Draws a strip with two separate touch areas: the description, which takes the free width, and a
 * cross at the right. It keeps no state; what is filtered, and what a press does, comes from the
 * caller. The layout has three forms: full width on a phone, centred in tablet mode, and a
 * bordered box once the greatest width is reached there as well.
 */
import { Image, type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { PressArea } from '@/ui/controls/PressArea'
import { centred } from '@/ui/layout/centred'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { Body } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface ActiveFilterProps {
  /** What the list is filtered by: a name, or names joined by ", ". */
  children?: string
  /**
   * Handed on to `PressArea` as it is, so a missing one stays missing there.
   */
  onFilterPress?: () => void
  /**
   * Without it there is no cross. It is called without arguments, so a handler with an optional
   * parameter doesn't receive the press event.
   */
  onClearFilterPress?: () => void
  /**
   * Applied last, so it wins over the strip's own styles and those for tablets.
   */
  style?: StyleProp<ViewStyle>
}

/** The strip above a list that names the filter in force. A press opens the filter again, the cross clears it. */
export function ActiveFilter({ children, onFilterPress, onClearFilterPress, style }: ActiveFilterProps) {
  const isTabletMode = useTabletMode()
  const { hasReachedMaxWidth } = useDimensionInfo()
  // `box` needs both conditions: outside tablet mode the strip keeps just its lower line, however
  // wide it is.
  return (
    <View style={[styles.strip, isTabletMode && centred, isTabletMode && hasReachedMaxWidth && styles.box, style]}>
      <PressArea onPress={onFilterPress} style={styles.description}>
        <Image source={icons.filterFilled} style={styles.filterIcon} />
        <Body style={styles.text}>{children}</Body>
      </PressArea>
      {onClearFilterPress && (
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel={translate('communication.clear')}
          onPress={() => onClearFilterPress()}
          style={styles.clear}
        >
          <Image source={icons.close} style={styles.icon} />
        </TouchableOpacity>
      )}
    </View>
  )
}

/**
 * Used by the strip and, negated, by its touch areas. They have to stay equal for the sums below
 * to come out at zero.
 */
const padding = 2 * Metrics.gridSize

/**
 * Each negative margin is made up for by a padding of the same size: −2 and +2 grid units leave
 * the content in place while the touch area grows to the strip's edge. The cross also reaches 2
 * units to the left, over the end of the description, and gets the presses there because it is
 * drawn later.
 */
const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    padding,
    borderBottomWidth: 1,
    borderColor: Tints.mint,
    backgroundColor: Tints.mintLightest,
  },
  box: { marginTop: 2 * Metrics.gridSize, borderWidth: 1, borderRadius: Metrics.gridSize / 2 },
  // The touch areas reach over the strip's padding; the strip keeps its height.
  description: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    marginVertical: -padding,
    paddingVertical: padding,
  },
  icon: { tintColor: Tints.mint },
  filterIcon: { marginRight: 2 * Metrics.gridSize, tintColor: Tints.mint },
  text: { flex: 1, color: Tints.mintDark },
  clear: { margin: -padding, padding },
})
