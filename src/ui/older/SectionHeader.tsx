/*
 * Draws the headers that divide a list: a plain bar with an optional accessory, and a pressable
 * one with a count and a chevron. Neither keeps any state, so whether a part is open is up to the
 * owner, who passes `collapsed` and changes it in `onPress`. The three exports made by `titled`
 * are the pressable header with a fixed translated title.
 */
import type { ReactNode } from 'react'
import { Image, type StyleProp, StyleSheet, TouchableWithoutFeedback, View, type ViewStyle } from 'react-native'
import { icons } from '@/common/assets/images'
import type { TranslationKey } from '@/localisation/catalogue'
import { translate } from '@/localisation/translate'
import { Divider } from '@/ui/older/KitDivider'
import { SectionTitle, Small, XxtraSmall } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface SectionHeaderProps {
  label: string
  /**
   * Changes the text style as well as the colour: `Small` in the error tint instead of
   * `SectionTitle`.
   */
  warning?: boolean
  accessoryView?: ReactNode
  /**
   * Both dividers are drawn unless hidden, so a header that touches another line can leave out the
   * one on that side.
   */
  hideTopDivider?: boolean
  hideBottomDivider?: boolean
  style?: StyleProp<ViewStyle>
}

/** A label in capitals between two parts of a list. */
export function SectionHeader(props: SectionHeaderProps) {
  const { label, warning = false, accessoryView, hideTopDivider = false, hideBottomDivider = false, style } = props
  const Label = warning ? Small : SectionTitle
  return (
    <View style={[styles.background, style]}>
      {!hideTopDivider && <Divider wide dark />}
      <View style={styles.bar}>
        <Label accessibilityRole="header" style={warning ? styles.warning : styles.label}>
          {label.toUpperCase()}
        </Label>
        {accessoryView && <View style={styles.accessory}>{accessoryView}</View>}
      </View>
      {!hideBottomDivider && <Divider wide dark />}
    </View>
  )
}

interface SectionHeaderDashboardProps {
  onPress: () => void
  title?: string
  /**
   * The badge shows only above zero, so an empty part and one without a count look the same.
   */
  totalItems?: number
  collapsed?: boolean
}

/** Opens and closes the part under it, and says how much that holds. */
export function SectionHeaderDashboard(props: SectionHeaderDashboardProps) {
  // Without `collapsed` the header counts as closed: the chevron points down and `aria-expanded`
  // is false.
  const { onPress, title = '', totalItems = 0, collapsed = true } = props
  // `TouchableWithoutFeedback` takes a single child and draws nothing itself, so the whole row
  // sits in one `View`. The press event isn't handed to `onPress`.
  return (
    <TouchableWithoutFeedback accessibilityRole="button" aria-expanded={!collapsed} onPress={() => onPress()}>
      <View style={[styles.background, styles.dashboard]}>
        {totalItems > 0 && (
          <View style={styles.badge}>
            <XxtraSmall style={styles.count}>{totalItems}</XxtraSmall>
          </View>
        )}
        <SectionTitle numberOfLines={1} style={styles.title}>
          {title.toUpperCase()}
        </SectionTitle>
        <Image source={collapsed ? icons.chevronDownSmall : icons.chevronUpSmall} style={styles.chevron} />
      </View>
    </TouchableWithoutFeedback>
  )
}

/**
 * Makes a header component for one translation key. `title` comes after the spread, so it wins
 * over a title from the caller, and `translate` runs at each render instead of once when the
 * module loads.
 */
const titled = (title: TranslationKey) => (props: SectionHeaderDashboardProps) => (
  <SectionHeaderDashboard {...props} title={translate(title)} />
)

export const SectionHeaderDashboardMeetings = titled('meetings.title')
export const SectionHeaderDashboardCalls = titled('calls.title')
export const SectionHeaderDashboardTasks = titled('tasks.title')

/**
 * Has to stand above `styles`, which reads both values as soon as the module loads.
 */
const { gridSize, iconSize } = Metrics

const styles = StyleSheet.create({
  background: { backgroundColor: Tints.neutralLight },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 48,
    paddingHorizontal: 2 * gridSize,
  },
  label: { color: Tints.neutralDarkest },
  warning: { color: Tints.error },
  accessory: { alignSelf: 'flex-end' },
  dashboard: { flexDirection: 'row', alignItems: 'center', height: 66, paddingLeft: 2 * gridSize },
  badge: {
    minWidth: 26,
    minHeight: 24,
    marginRight: gridSize,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: Tints.mint,
  },
  count: { color: Tints.neutralLightest },
  title: { flex: 1, color: Tints.neutralDarkest },
  chevron: {
    width: iconSize.small,
    height: iconSize.small,
    marginHorizontal: 2 * gridSize,
    tintColor: Tints.neutralDarkest,
  },
})
