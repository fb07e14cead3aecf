import { useRef, useState } from 'react'
import { Image, StyleSheet, TextInput, TouchableOpacity, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { isAndroidLook } from '@/platform/device'
import { HeaderRow } from '@/ui/header/parts'
import { useHeaderTheme } from '@/ui/header/theme'
import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { Meta } from '@/ui/text/typography'
import { FontStyles } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { Icon } from './SearchFieldIcon'
import { useSearchLater } from './useSearchLater'

interface SearchBarProps {
  /** Held by the screen, which passes it back after each change. */
  searchText?: string
  placeholder?: string
  onChangeText?: (text: string) => void
  /** Called when nothing has been typed for half a second. */
  onSearch?: (text: string) => void
  /** Shows the filter button. */
  onPressFilter?: () => void
  isFilterActive?: boolean
  onCancelFilterPress?: () => void
}

const SEARCH_DELAY_MS = 500

/** The search field of overviews (dark) and pickers (light); the header around it decides which. */
export function SearchBar(props: SearchBarProps) {
  const { searchText = '', placeholder = '', onChangeText, onSearch } = props
  const { onPressFilter, isFilterActive = false, onCancelFilterPress } = props
  const { light } = useHeaderTheme()
  const { hasReachedMaxWidth } = useDimensionInfo()
  const [isEditing, setIsEditing] = useState(false)
  const input = useRef<TextInput>(null)
  const searchLater = useSearchLater(onSearch, SEARCH_DELAY_MS)
  const look = light ? lightStyles : darkStyles

  const changeText = (text: string) => {
    onChangeText?.(text)
    searchLater(text)
  }
  const openFilter = () => {
    if (input.current?.isFocused()) input.current.blur()
    onPressFilter?.()
  }
  return (
    <View style={styles.bar}>
      <HeaderRow style={[styles.row, !hasReachedMaxWidth && styles.sidePadding]}>
        <View style={[styles.field, look.field, isEditing && look.editing]}>
          <Icon icon={icons.searchSmall} light={light} />
          <TextInput
            ref={input}
            inputMode="search"
            accessibilityLabel={placeholder}
            value={searchText}
            placeholder={placeholder}
            placeholderTextColor={light ? Tints.neutralDarkest : Tints.tealLight}
            underlineColorAndroid={Tints.transparent}
            returnKeyType="search"
            onChangeText={changeText}
            onFocus={() => setIsEditing(true)}
            onBlur={() => setIsEditing(false)}
            style={[styles.input, look.input]}
          />
          {searchText ? (
            <TouchableOpacity
              accessibilityRole="button"
              accessibilityLabel={translate('communication.clear')}
              onPress={() => changeText('')}
              style={styles.clear}
            >
              <Image
                source={isAndroidLook ? icons.close : icons.closeBadgedFilledSmall}
                style={[styles.clearIcon, look.clearIcon]}
              />
            </TouchableOpacity>
          ) : null}
        </View>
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

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'center' },
  row: { flex: 1, maxWidth: Metrics.contentMaxWidth, alignItems: 'center' },
  sidePadding: { paddingHorizontal: 2 * Metrics.gridSize },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    // A least height, as below: with a larger system text the field grows.
    minHeight: 4 * Metrics.gridSize,
    borderWidth: 1,
    borderRadius: 6,
  },
  input: {
    ...FontStyles.body,
    flex: 1,
    minWidth: 0,
    // Within the field's border.
    minHeight: 4 * Metrics.gridSize - 2,
    // The field's border shows the focus, not a browser's ring.
    outlineStyle: 'solid',
    outlineWidth: 0,
    paddingVertical: 0,
    paddingLeft: 30,
    paddingRight: 0,
  },
  // The bar is 32 high. Its buttons reach out to the 44 that a thumb needs.
  clear: { width: 44, height: 44, marginVertical: -7, alignItems: 'center', justifyContent: 'center' },
  filterArea: { padding: 6, margin: -6, marginLeft: 2 },
  clearIcon: { opacity: 0.84 },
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

const darkStyles = StyleSheet.create({
  field: { backgroundColor: Tints.tealDark, borderColor: Tints.tealDark },
  editing: { borderColor: Tints.teal },
  input: { color: Tints.neutralLightest },
  clearIcon: { tintColor: Tints.neutralLightest },
  filter: { backgroundColor: Tints.tealDark },
  filterIcon: { tintColor: Tints.tealLightest },
  cancelText: { color: Tints.neutralLightest },
})

const lightStyles = StyleSheet.create({
  field: { backgroundColor: Tints.neutralLightest, borderColor: Tints.neutralDark },
  editing: { borderColor: Tints.neutralDarkest },
  input: { color: Tints.tealDarkest },
  clearIcon: { tintColor: Tints.neutralDarkest },
  filter: { backgroundColor: Tints.neutralLightest },
  filterIcon: { tintColor: Tints.neutralDarkest },
  cancelText: { color: Tints.neutralDarkest },
})
