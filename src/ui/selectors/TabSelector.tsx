/*
 * Draws a row of tabs and reports presses on them. Neither part keeps a selection: a press hands
 * the tab's `id` to `onTabSelect`, and the highlight moves only when the owner renders again with
 * another `selected`. The strip does not pass `light` down, so the owner sets it on both.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native'
import { pressBySpace } from '@/ui/controls/pressBySpace'
import { SectionTitle } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface TabSelectorProps {
  children?: ReactNode
  /** Each tab takes the flag too. */
  light?: boolean
  style?: StyleProp<ViewStyle>
}

/** The strip of tabs under a header. */
export const TabSelector = ({ children, light, style }: TabSelectorProps) => (
  <View style={[styles.bar, light && styles.lightBar, style]}>
    <View accessibilityRole="tablist" style={styles.tabs}>
      {children}
    </View>
  </View>
)

interface TabProps<Id> {
  /** The title, shown in capitals. */
  children: string
  /**
   * Handed back as it is on a press; without it the callback receives undefined.
   */
  id?: Id
  selected?: boolean
  light?: boolean
  onTabSelect?: (id: Id) => void
}

/** What fits into one of four equal tabs on a narrow phone. */
const LETTERS_IN_A_TAB = 11

/**
 * The length decides the width: 11 letters keep an equal share, 12 get 1.4 shares. With one such
 * title among four tabs it takes 1.4 / 4.4, about 32% of the strip, and the others about 23% each.
 * The label keeps the title's own case; only the drawn text is in capitals.
 */
function Tab<Id>({ children, id, selected = false, light, onTabSelect }: TabProps<Id>) {
  const colors = light ? lightColors : darkColors
  return (
    <TouchableOpacity
      {...pressBySpace}
      accessibilityRole="tab"
      accessibilityLabel={children}
      aria-selected={selected}
      onPress={() => onTabSelect?.(id as Id)}
      style={[styles.tab, children.length > LETTERS_IN_A_TAB && styles.wideTab, selected && styles.selectedTab]}
    >
      <SectionTitle
        numberOfLines={1}
        style={[selected ? colors.selected : colors.title, selected && !light && styles.aboveUnderline]}
      >
        {children.toUpperCase()}
      </SectionTitle>
    </TouchableOpacity>
  )
}

TabSelector.Tab = Tab

const darkColors = { title: { color: Tints.tealLight }, selected: { color: Tints.neutralLightest } }
const lightColors = { title: { color: Tints.neutralDarkest }, selected: { color: Tints.tealDarkest } }

/**
 * The 3 high underline takes its room from inside the selected tab, which would lift a centred
 * title by 1.5. The margin of -3 in `aboveUnderline` cancels that, so a dark strip's title stays
 * level with its neighbours.
 */
const styles = StyleSheet.create({
  bar: {
    width: '100%',
    height: 6 * Metrics.gridSize,
    flexDirection: 'row',
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderBottomColor: Tints.tealDark,
    backgroundColor: Tints.tealDarkest,
  },
  lightBar: { borderBottomColor: Tints.neutralDark, backgroundColor: Tints.neutralLightest },
  tabs: { flex: 1, maxWidth: Metrics.contentMaxWidth, flexDirection: 'row' },
  tab: { flex: 1, height: 6 * Metrics.gridSize, alignItems: 'center', justifyContent: 'center' },
  wideTab: { flex: 1.4 },
  selectedTab: { borderBottomWidth: 3, borderBottomColor: Tints.mint },
  aboveUnderline: { marginBottom: -3 },
})
