/*
 * Draws a warning as a row of icon, text and closing button, of which the first and the last can
 * be left out. It doesn't hide itself: `onClose` only reports the press, and the caller has to
 * stop rendering it.
 */
import { StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { ActionButton } from '@/ui/buttons/ActionButton'
import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { TableCell } from '@/ui/rows/TableCell'
import { Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface BannerProps {
  /**
   * Cut off after three lines, so the essential part belongs at the start.
   */
  text: string
  icon?: boolean
  /**
   * Its presence brings both the button and the style that pushes it to the far end.
   */
  onClose?: () => void
}

/** A warning above the content of a screen. */
export function Banner({ text, icon = true, onClose }: BannerProps) {
  // Once the greatest width is reached the banner gets round corners and a distance from what lies
  // above; below that it runs from edge to edge.
  const { hasReachedMaxWidth } = useDimensionInfo()
  return (
    <View style={[styles.banner, hasReachedMaxWidth && styles.box, onClose && styles.spread]}>
      {icon && <TableCell.Icon icon={icons.warningBadged} color={Tints.goldDarkest} style={styles.icon} />}
      <Meta numberOfLines={3} style={styles.text}>
        {text}
      </Meta>
      {onClose && (
        <ActionButton
          icon={icons.close}
          accessibilityLabel={translate('communication.close')}
          onPress={onClose}
          style={styles.close}
        />
      )}
    </View>
  )
}

/**
 * The text may shrink but doesn't grow. Shrinking makes a long one wrap instead of pushing the
 * button out, and since a short one leaves room, `spread` is needed to move the button to the end.
 * Icon and text both start 1.5 grid units from the top, which keeps the icon beside the first line
 * when the text wraps.
 */
const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    minHeight: 6 * Metrics.gridSize,
    paddingHorizontal: Metrics.gridSize / 4,
    borderWidth: 1,
    borderColor: Tints.gold,
    backgroundColor: Tints.goldLightest,
  },
  box: { marginTop: 2 * Metrics.gridSize, borderRadius: Metrics.gridSize / 2 },
  spread: { justifyContent: 'space-between' },
  icon: { marginTop: 1.5 * Metrics.gridSize, marginLeft: 1.25 * Metrics.gridSize },
  text: { flexShrink: 1, margin: 1.5 * Metrics.gridSize, lineHeight: 21, color: Tints.goldDarkest },
  close: { alignSelf: 'center', backgroundColor: Tints.goldLightest },
})
