/*
 * Draws a rounded pill around a text, with a button at its end when the caller gives `onDelete`.
 * It keeps no state: a press only calls `onDelete`, and the pill stays until the caller stops
 * drawing it.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { ActionButton } from '@/ui/buttons/ActionButton'
import { Body } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

export interface ChipLabelProps {
  children?: string
  /**
   * Comes after the pill's own style, so what is given here wins.
   */
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  /** Shows the delete end. */
  onDelete?: () => void
  /**
   * Without `onDelete` this and `iconColor` have no effect.
   */
  buttonStyle?: StyleProp<ViewStyle>
  iconColor?: string
}

/** A pill with one value, such as a tag. The labels that state facts about a record are in `kitLabels`. */
export function Label(props: ChipLabelProps) {
  // Without `children` the button's spoken label is the translated word alone, as `trim` takes off
  // the space after it.
  const { children, style, textStyle, onDelete, buttonStyle, iconColor = Tints.neutralLightest } = props
  return (
    <View style={[styles.pill, style]}>
      <Body style={[styles.text, textStyle]}>{children}</Body>
      {onDelete ? (
        <ActionButton
          accessibilityLabel={`${translate('alert.remove')} ${children ?? ''}`.trim()}
          onPress={onDelete}
          icon={icons.closeSmall}
          color={iconColor}
          style={[styles.deleteEnd, buttonStyle]}
        />
      ) : null}
    </View>
  )
}

/**
 * The radius is half the height, 20 of 40, which makes the ends round, so the two change together.
 * `maxWidth` and the text's `flexShrink` make a long value give way to the delete end.
 */
const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: '100%',
    height: 40,
    marginRight: 10,
    marginTop: 2 * Metrics.gridSize,
    borderRadius: 20,
    backgroundColor: Tints.mint,
  },
  text: { flexShrink: 1, paddingHorizontal: 2 * Metrics.gridSize, color: Tints.neutralLightest },
  deleteEnd: {
    height: 40,
    marginHorizontal: 0,
    paddingHorizontal: 17,
    borderTopLeftRadius: 0,
    borderBottomLeftRadius: 0,
    backgroundColor: Tints.mintDark,
  },
})
