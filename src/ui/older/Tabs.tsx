/*
 * Draws a row of tabs and marks one as selected, without remembering which. The owner passes the
 * selection as `selectedIndex`, or by `initial` on a tab, and hears of a press through `onSelect`.
 * Each child is cloned with its selected state and text style and wrapped in a touchable that
 * carries the press and the underline.
 */
import { Children, cloneElement, isValidElement, type ReactElement, type ReactNode } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, TouchableOpacity, View, type ViewStyle } from 'react-native'
import { isAndroidLook } from '@/platform/device'
import { pressBySpace } from '@/ui/controls/pressBySpace'
import { useIsKeyboardUp } from '@/ui/kit/useIsKeyboardUp'
import { Tints } from '@/ui/tokens/tints'

/** What the strip reads of each tab, and hands to it. */
export interface TabProps {
  /**
   * Part of the React key of the tab, so names must differ within one strip. The position is used
   * when there is none.
   */
  name?: string
  initial?: boolean
  /**
   * Set by the strip on the clone; a value from the caller is overwritten.
   */
  selected?: boolean
  /**
   * Replaces the `onSelect` of the strip for this tab, so the strip's own isn't called as well.
   */
  onSelect?: (tab: ReactElement<TabProps>) => void
  pressOpacity?: number
  style?: StyleProp<TextStyle>
  selectedStyle?: StyleProp<TextStyle>
  selectedIconStyle?: StyleProp<ViewStyle>
}

interface TabsProps {
  children: ReactNode
  onSelect: (tab: ReactElement<TabProps>) => void
  selectedIndex?: number
  /** Then only a long press selects. */
  locked?: boolean
  light?: boolean
  style?: StyleProp<ViewStyle>
  selectedStyle?: StyleProp<TextStyle>
  selectedIconStyle?: StyleProp<ViewStyle>
}

/** A strip of tabs of equal width. On Android it makes room for the keyboard. */
export function Tabs(props: TabsProps) {
  const { children, onSelect, selectedIndex = 0, locked = false, light = false, selectedStyle } = props
  const isKeyboardUp = useIsKeyboardUp()
  // Must stay below the hook, because React needs the same hooks in every render.
  if (isAndroidLook && isKeyboardUp) return null

  // `toArray` drops null and booleans and the filter drops text, so positions count only elements:
  // with a null between two tabs, the second still has index 1.
  const tabs = Children.toArray(children).filter((child) => isValidElement<TabProps>(child))
  // The last tab marked `initial` wins, at every render and not just the first. If tabs 1 and 2
  // are both marked, 2 is selected whatever `selectedIndex` says; with none marked the result is
  // -1 and `selectedIndex` counts.
  const initial = tabs.findLastIndex((tab) => tab.props.initial)
  const selected = initial >= 0 ? initial : selectedIndex
  const colors = light ? lightColors : darkColors
  return (
    <View accessibilityRole="tablist" style={[styles.strip, light ? styles.lightStrip : styles.darkStrip, props.style]}>
      {tabs.map((tab, index) => {
        const isSelected = index === selected
        const select = () => (tab.props.onSelect ?? onSelect)(tab)
        // Here the style of the strip goes before that of the tab, the reverse of `onSelect`. The
        // default underline is replaced, not merged.
        const underline = props.selectedIconStyle ?? tab.props.selectedIconStyle ?? styles.underline
        return (
          <TouchableOpacity
            key={`${tab.props.name ?? index}touch`}
            {...pressBySpace}
            accessibilityRole="tab"
            aria-selected={isSelected}
            activeOpacity={tab.props.pressOpacity}
            onPress={locked ? undefined : select}
            onLongPress={select}
            style={[styles.tab, isSelected && underline]}
          >
            {cloneElement(tab, {
              selected: isSelected,
              style: isSelected
                ? [colors.selected, tab.props.style, selectedStyle, tab.props.selectedStyle]
                : colors.others,
            })}
          </TouchableOpacity>
        )
      })}
    </View>
  )
}

const darkColors = { selected: { color: Tints.neutralLightest }, others: { color: Tints.tealLight } }
const lightColors = { selected: { color: Tints.tealDarkest }, others: { color: Tints.neutralDarkest } }

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', height: 60, borderBottomWidth: 1 },
  lightStrip: { borderColor: Tints.neutralDark },
  darkStrip: { borderColor: Tints.tealDark, backgroundColor: Tints.tealDarkest },
  tab: { flex: 1, height: 60, alignItems: 'center', justifyContent: 'center' },
  underline: { borderBottomWidth: 3, borderColor: Tints.mint },
})
