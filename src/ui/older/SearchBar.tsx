/*
 * Draws a row with a text field, an optional filter button and a cancel text, and reports typing
 * to its owner. Each change of the text goes through `change`, which stores it, tells the owner at
 * once and restarts the timer for the pause call. `text`, `isActive` and `isTyping` are emptied
 * together by `reset`, either when the user cancels or when `isSearching` turns false. Losing the
 * keyboard hides the clear button but leaves the text and the cancel text in place.
 */
import { useCallback, useEffect, useRef, useState } from 'react'
import {
  Image,
  Keyboard,
  type StyleProp,
  StyleSheet,
  TextInput,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { isAndroidLook } from '@/platform/device'
import { useLatest } from '@/ui/kit/useLatest'
import { Body } from '@/ui/text/typography'
import { FontStyles } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface SearchBarProps {
  /**
   * Runs on every change, with an empty string when the clear button is pressed. Cancelling
   * doesn't call it, so an owner that keeps the text must empty it in `onCancelSearch`.
   */
  onSearchTextChanged: (text: string) => void
  onCancelSearch: () => void
  /** Called when nothing has been typed for half a second. */
  onSearchTimeoutReached?: (text: string) => void
  onFocus?: () => void
  /**
   * The filter button is there only when this is given; `filterEnabled` just sets how it looks and
   * its pressed state.
   */
  onPressExtraFilter?: () => void
  filterEnabled?: boolean
  /** When it isn't empty, it shows whatever the user types. */
  searchText?: string | null
  /** Empties the bar when it turns false. */
  isSearching?: boolean
  light?: boolean
  style?: StyleProp<ViewStyle>
}

const SETTLE_MS = 500

/** A search field that keeps its own text and can be cancelled. Screens with a header use the `SearchBar` in `search`. */
export function SearchBar(props: SearchBarProps) {
  const { onSearchTextChanged, onCancelSearch, onFocus, searchText, isSearching = false, light = false } = props
  const { onPressExtraFilter, filterEnabled = false } = props
  // `searchText` fills this once. Later values reach the field through `searchText || text`, so
  // when the owner's text becomes empty or null, the text kept here shows again.
  const [text, setText] = useState(searchText ?? '')
  const [isActive, setIsActive] = useState(false)
  // The clear button shows from a change of the text until the keyboard is given up.
  const [isTyping, setIsTyping] = useState(false)
  const [wasSearching, setWasSearching] = useState(isSearching)
  const reset = () => {
    setText('')
    setIsActive(false)
    setIsTyping(false)
  }
  // Compares the prop with its value at the last render and adjusts the state while rendering, so
  // the old text isn't painted first. `wasSearching` has to be updated here, or the condition
  // would stay true and rendering would loop. A change from false to true is only remembered.
  if (wasSearching !== isSearching) {
    setWasSearching(isSearching)
    if (wasSearching) reset()
  }
  const input = useRef<TextInput>(null)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  // The timer looks up `settle.current` when it fires, not when it is set, so it isn't tied to the
  // `text` of the render in which the key was pressed.
  const settle = useLatest(() => props.onSearchTimeoutReached?.(text))
  // Has no dependencies, so it stays the same function and the effect below subscribes to the
  // keyboard once.
  const stopTyping = useCallback(() => {
    input.current?.blur()
    setIsTyping(false)
  }, [])
  // On unmount the pending timer goes along with the listener, so the owner isn't called by a bar
  // that is gone.
  useEffect(() => {
    const listening = Keyboard.addListener('keyboardDidHide', stopTyping)
    return () => {
      listening.remove()
      clearTimeout(timer.current)
    }
  }, [stopTyping])

  // Clearing the old timer first leaves one running at most: changes at 0 and 300 ms give a single
  // pause call, at 800 ms.
  const change = (changed: string) => {
    clearTimeout(timer.current)
    timer.current = setTimeout(() => settle.current(), SETTLE_MS)
    setText(changed)
    setIsActive(true)
    setIsTyping(changed !== '')
    onSearchTextChanged(changed)
  }
  // The timer is stopped first, so no pause call follows a cancelled search.
  const cancel = () => {
    clearTimeout(timer.current)
    input.current?.blur()
    reset()
    onCancelSearch()
  }
  const activate = () => {
    setIsActive(true)
    onFocus?.()
  }
  const quiet = light ? Tints.neutralDarkest : Tints.tealLight

  return (
    <View style={[styles.row, light && styles.light, props.style]}>
      <View style={[styles.field, light && styles.lightField]}>
        <Image source={icons.search} style={{ tintColor: quiet }} />
        <TextInput
          ref={input}
          accessibilityLabel={translate('search.search')}
          autoCorrect={false}
          onChangeText={change}
          onFocus={activate}
          onSubmitEditing={stopTyping}
          placeholder={translate('search.search')}
          placeholderTextColor={quiet}
          style={[styles.input, { color: light ? Tints.tealDarkest : Tints.neutralLightest }]}
          underlineColorAndroid={Tints.transparent}
          value={searchText || text}
        />
        {isTyping && (
          <TouchableOpacity
            accessibilityRole="button"
            accessibilityLabel={translate('communication.clear')}
            onPress={() => change('')}
            style={styles.clear}
          >
            <Image source={isAndroidLook ? icons.close : icons.closeBadgedFilledSmall} style={{ tintColor: quiet }} />
          </TouchableOpacity>
        )}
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
  )
}

/**
 * The field, both buttons and the line of the cancel text all measure 44, which keeps them level
 * in the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2 * Metrics.gridSize,
    padding: 2 * Metrics.gridSize,
    backgroundColor: Tints.tealDarkest,
  },
  light: { backgroundColor: Tints.neutralLight },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: Metrics.gridSize,
    borderRadius: 4,
    backgroundColor: Tints.tealDark,
  },
  lightField: { backgroundColor: Tints.neutralLightest },
  input: { ...FontStyles.body, flex: 1, minWidth: 0, minHeight: 44, paddingHorizontal: Metrics.gridSize },
  clear: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  filter: {
    width: 40,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: Tints.tealDark,
  },
  activeFilter: { backgroundColor: Tints.mint },
  filterIcon: { tintColor: Tints.neutralLightest },
  cancel: { lineHeight: 44 },
})
