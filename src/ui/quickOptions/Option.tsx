/*
 * Draws a quick action in its two forms, as a tile in the row and as a line in the sheet. Both
 * take the same props, and `type` serves only to look up the picture, of which each kind has one
 * for either place. The sheet's form adds the closing of the sheet to the press and leaves the
 * drawing to `SheetRow`, which takes any image and so knows nothing of the kinds.
 */
import { Image, type ImageSourcePropType, StyleSheet, TouchableOpacity } from 'react-native'
import { icons } from '@/common/assets/images'
import { Body, Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { colorString, Tints } from '@/ui/tokens/tints'
import { type OptionProps, pictures } from './options'

/** One quick action in the row: a picture above its title. */
export function Option({ type, title, onPress, disabled = false, disabledStylingOnly = false }: OptionProps) {
  // The two flags look alike but differ on a press: `disabled` stops it, while
  // `disabledStylingOnly` lets it through and merely keeps the tile from fading under the finger.
  const looksDisabled = disabled || disabledStylingOnly
  return (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={disabledStylingOnly ? 1 : 0.7}
      disabled={disabled}
      onPress={() => onPress()}
      style={styles.option}
    >
      <Image source={icons[pictures[type].row]} style={[styles.icon, looksDisabled && styles.disabledIcon]} />
      <Meta numberOfLines={2} style={[styles.title, looksDisabled && styles.disabledTitle]}>
        {title}
      </Meta>
    </TouchableOpacity>
  )
}

interface BottomSheetOptionProps extends OptionProps {
  onCloseBottomSheet: () => void
}

/** One quick action in the sheet of further ones, which closes before the action runs. */
export function BottomSheetOption({ onCloseBottomSheet, type, onPress, ...row }: BottomSheetOptionProps) {
  // Closing comes first, so the sheet has been told to close even if the action throws. A disabled
  // option does neither, as its row takes no press.
  const press = () => {
    onCloseBottomSheet()
    onPress()
  }
  return <SheetRow {...row} icon={icons[pictures[type].sheet]} onPress={press} />
}

/** A choice in a sheet: a small picture before its title. */
export function SheetRow(props: Omit<OptionProps, 'type'> & { icon: ImageSourcePropType }) {
  const { icon, title, onPress, disabled = false, disabledStylingOnly = false } = props
  const looksDisabled = disabled || disabledStylingOnly
  return (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={disabledStylingOnly ? 1 : undefined}
      disabled={disabled}
      onPress={() => onPress()}
      style={styles.row}
    >
      <Image source={icon} style={[styles.icon, styles.smallIcon, looksDisabled && styles.disabledIcon]} />
      <Body style={[styles.rowTitle, looksDisabled && styles.disabledTitle]}>{title}</Body>
    </TouchableOpacity>
  )
}

/**
 * In the style arrays the disabled entries come after the plain ones, so their colours win.
 * `smallIcon` sets a size in sheet rows only.
 */
const styles = StyleSheet.create({
  option: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: Metrics.gridSize / 2 },
  icon: { tintColor: Tints.tealDarkest },
  smallIcon: { width: Metrics.iconSize.small, height: Metrics.iconSize.small },
  title: { marginTop: Metrics.gridSize / 2, lineHeight: 21, textAlign: 'center', color: Tints.tealDarkest },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 60, paddingHorizontal: 2 * Metrics.gridSize },
  rowTitle: { flex: 1, marginLeft: 2 * Metrics.gridSize },
  disabledIcon: { tintColor: colorString(Tints.neutralDark, { alpha: 0.84 }) },
  disabledTitle: { color: Tints.neutralDark },
})
