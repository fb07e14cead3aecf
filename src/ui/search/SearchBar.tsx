/*
 * Lays out a search field with an optional filter button and, while a filter is active, a Cancel
 * beside it. The text belongs to the screen: each change goes out through `onChangeText` and has
 * to come back as `searchText`, while `SearchInput` waits for a pause before it calls `onSearch`.
 * The header's theme picks one of two colour sets, and the styles of an active filter are laid
 * over either of them.
 */
import { useRef } from 'react'
import { Image, StyleSheet, type TextInput, TouchableOpacity, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { HeaderRow } from '@/ui/header/parts'
import { useHeaderTheme } from '@/ui/header/theme'
import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { SearchInput } from './SearchInput'

interface SearchBarProps {
  /** Held by the screen, which passes it back after each change. */
  searchText?: string
  placeholder?: string
  /**
   * Called at once with each change, and with an empty text when the field is cleared; `onSearch`
   * follows later with the same text.
   */
  onChangeText?: (text: string) => void
  /** Called when nothing has been typed for half a second. */
  onSearch?: (text: string) => void
  /** Shows the filter button. */
  onPressFilter?: () => void
  /**
   * Has an effect only together with `onPressFilter`: it fills the filter button and shows Cancel.
   */
  isFilterActive?: boolean
  /**
   * Cancel is shown even if this is left out, and then does nothing.
   */
  onCancelFilterPress?: () => void
}

/**
 * Counted from the last change, so letters typed at shorter intervals lead to a single search.
 */
const SEARCH_DELAY_MS = 500

/** The search field of overviews (dark) and pickers (light); the header around it decides which. */
export function SearchBar(props: SearchBarProps) {
  const { searchText = '', placeholder = '', onChangeText, onSearch } = props
  const { onPressFilter, isFilterActive = false, onCancelFilterPress } = props
  const { light } = useHeaderTheme()
  // Side padding is added only while the window is narrower than the greatest content width;
  // beyond that the row is held to its maximum and centred by the bar.
  const { hasReachedMaxWidth } = useDimensionInfo()
  const input = useRef<TextInput>(null)
  const look = light ? lightStyles : darkStyles

  // The field gives up the focus first, which puts the keyboard away before the filter opens. A
  // search that is still waiting is not dropped by this and runs when its time is up.
  const openFilter = () => {
    if (input.current?.isFocused()) input.current.blur()
    onPressFilter?.()
  }
  return (
    <View style={styles.bar}>
      <HeaderRow style={[styles.row, !hasReachedMaxWidth && styles.sidePadding]}>
        <SearchInput
          ref={input}
          light={light}
          placeholder={placeholder}
          text={searchText}
          onChangeText={onChangeText}
          onSearch={onSearch}
          searchDelay={SEARCH_DELAY_MS}
        />
        {onPressFilter ? (
          <TouchableOpacity
            accessibilityRole="button"
            accessibilityLabel={translate('activity_feed.no_active_filter')}
            aria-pressed={isFilterActive}
            onPress={openFilter}
            style={styles.filterArea}
          >
            <View style={[styles.filter, look.filter, isFilterActive && styles.activeFilter]}>
              <Image
                source={isFilterActive ? icons.filterFilled : icons.filter}
                style={[look.filterIcon, isFilterActive && styles.activeFilterIcon]}
              />
            </View>
          </TouchableOpacity>
        ) : null}
        {onPressFilter && isFilterActive ? (
          <TouchableOpacity accessibilityRole="button" onPress={() => onCancelFilterPress?.()} style={styles.cancel}>
            <Meta style={look.cancelText}>{translate('search.cancel')}</Meta>
          </TouchableOpacity>
        ) : null}
      </HeaderRow>
    </View>
  )
}

/**
 * The negative margins cancel the extra touch area in the layout: 32 plus twice 6 makes 44 to
 * touch, yet the row still counts 32 in height. On the left, padding 6 and margin 2 leave a
 * visible gap of 8 before the button. Cancel does the same in height, 44 less twice 6.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'center' },
  row: { flex: 1, maxWidth: Metrics.contentMaxWidth, alignItems: 'center' },
  sidePadding: { paddingHorizontal: 2 * Metrics.gridSize },
  // The button is 32 high, and reaches out to the 44 that a thumb needs.
  filterArea: { padding: 6, margin: -6, marginLeft: 2 },
  filter: {
    width: 32,
    height: 32,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  activeFilter: { backgroundColor: Tints.mint },
  activeFilterIcon: { tintColor: Tints.neutralLightest },
  cancel: { minHeight: 44, minWidth: 44, marginVertical: -6, marginLeft: Metrics.gridSize, justifyContent: 'center' },
})

/**
 * Both colour sets must have the same keys, since the bar reads them through one variable.
 */
const darkStyles = StyleSheet.create({
  filter: { backgroundColor: Tints.tealDark },
  filterIcon: { tintColor: Tints.tealLightest },
  cancelText: { color: Tints.neutralLightest },
})

const lightStyles = StyleSheet.create({
  filter: { backgroundColor: Tints.neutralLightest },
  filterIcon: { tintColor: Tints.neutralDarkest },
  cancelText: { color: Tints.neutralDarkest },
})
