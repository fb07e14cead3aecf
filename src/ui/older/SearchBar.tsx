import { useMemo, useState } from 'react'
import { Image, type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { ThemeProvider } from '@/ui/header/theme'
import { SearchBar as SearchField } from '@/ui/search/SearchBar'
import { Body } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface SearchBarProps {
  onSearchTextChanged: (text: string) => void
  onCancelSearch: () => void
  /** Called when nothing has been typed for half a second. */
  onSearchTimeoutReached?: (text: string) => void
  onFocus?: () => void
  onPressExtraFilter?: () => void
  filterEnabled?: boolean
  /** When it isn't empty, it shows whatever the user types. */
  searchText?: string | null
  /** Empties the bar when it turns false. */
  isSearching?: boolean
  light?: boolean
  style?: StyleProp<ViewStyle>
}

/** A search field that keeps its own text and can be cancelled. Screens with a header use the `SearchBar` in `search`. */
export function SearchBar(props: SearchBarProps) {
  const { onSearchTextChanged, onCancelSearch, onFocus, searchText, isSearching = false, light = false } = props
  const { onPressExtraFilter, filterEnabled = false } = props
  const [text, setText] = useState(searchText ?? '')
  const [isActive, setIsActive] = useState(false)
  const [wasSearching, setWasSearching] = useState(isSearching)
  if (wasSearching !== isSearching) {
    setWasSearching(isSearching)
    if (wasSearching) {
      setText('')
      setIsActive(false)
    }
  }
  // A new field in place of a cancelled one: the search that it still had in mind goes with it.
  const [round, setRound] = useState(0)
  const theme = useMemo(() => ({ light }), [light])

  const change = (changed: string) => {
    setText(changed)
    setIsActive(true)
    onSearchTextChanged(changed)
  }
  const cancel = () => {
    setText('')
    setIsActive(false)
    setRound(round + 1)
    onCancelSearch()
  }
  const activate = () => {
    setIsActive(true)
    onFocus?.()
  }

  return (
    <ThemeProvider value={theme}>
      <View style={[styles.row, light && styles.light, props.style]}>
        <View onFocus={activate} style={styles.field}>
          <SearchField
            key={round}
            placeholder={translate('search.search')}
            searchText={searchText || text}
            onChangeText={change}
            onSearch={() => props.onSearchTimeoutReached?.(text)}
          />
        </View>
        {onPressExtraFilter && (
          <TouchableOpacity
            accessibilityRole="button"
            accessibilityLabel={translate('activity_feed.no_active_filter')}
            aria-pressed={filterEnabled}
            onPress={() => onPressExtraFilter()}
            style={[styles.filter, filterEnabled && styles.activeFilter]}
          >
            <Image source={icons.filterFilled} style={styles.filterIcon} />
          </TouchableOpacity>
        )}
        {isActive && (
          <Body onPress={cancel} style={[styles.cancel, { color: light ? Tints.mint : Tints.neutralLightest }]}>
            {translate('search.cancel')}
          </Body>
        )}
      </View>
    </ThemeProvider>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingTop: 2 * Metrics.gridSize, backgroundColor: Tints.tealDarkest },
  light: { backgroundColor: Tints.neutralLight },
  field: { flex: 1 },
  filter: {
    width: 40,
    height: 4 * Metrics.gridSize,
    marginRight: 2 * Metrics.gridSize,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: Tints.tealDark,
  },
  activeFilter: { backgroundColor: Tints.mint },
  filterIcon: { tintColor: Tints.neutralLightest },
  // As high as the field, which has a space of its own below it.
  cancel: { paddingRight: 2 * Metrics.gridSize, lineHeight: 4 * Metrics.gridSize },
})
