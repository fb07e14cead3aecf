import { type Ref, useState } from 'react'
import { Image, StyleSheet, TextInput, type TextInputProps, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { isAndroidLook } from '@/platform/device'
import { PressArea } from '@/ui/controls/PressArea'
import { FontStyles } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { useSearchLater } from './useSearchLater'

interface SearchInputProps extends Pick<TextInputProps, 'autoCorrect' | 'onFocus' | 'style'> {
  ref?: Ref<TextInput>
  text: string
  placeholder: string
  onChangeText?: (text: string) => void
  /** Called when nothing has been typed for so long. */
  onSearch?: (text: string) => void
  searchDelay: number
  light?: boolean
  /** Stands by itself, and not in a bar. */
  isLarge?: boolean
}

/** A box with a search icon, the text, and a button that clears it. */
export function SearchInput(props: SearchInputProps) {
  const { text, placeholder, onChangeText, onSearch, searchDelay, light, isLarge, onFocus, style, ...input } = props
  const [isEditing, setIsEditing] = useState(false)
  const searchLater = useSearchLater(onSearch, searchDelay)
  const look = light ? lightStyles : darkStyles
  const inset = isLarge ? 12 : Metrics.gridSize
  const smallClearIcon = isAndroidLook ? icons.close : icons.closeBadgedFilledSmall

  const changeText = (typed: string) => {
    onChangeText?.(typed)
    searchLater(typed)
  }
  return (
    <View style={[styles.box, look.box, isLarge && styles.large, isEditing && [look.editing, isLarge && styles.thick]]}>
      <View style={[styles.icon, { left: inset }]}>
        <Image source={icons.searchSmall} style={look.icon} />
      </View>
      <TextInput
        {...input}
        inputMode="search"
        returnKeyType="search"
        accessibilityLabel={placeholder}
        value={text}
        placeholder={placeholder}
        placeholderTextColor={look.icon.tintColor}
        underlineColorAndroid={Tints.transparent}
        onChangeText={changeText}
        onFocus={(event) => {
          setIsEditing(true)
          onFocus?.(event)
        }}
        onBlur={() => setIsEditing(false)}
        style={[styles.input, look.input, { paddingLeft: inset + 22 }, style]}
      />
      {text ? (
        <PressArea
          accessibilityLabel={translate('communication.clear')}
          onPress={() => changeText('')}
          style={styles.clear}
        >
          <Image
            source={isLarge ? icons.closeBadgedFilled : smallClearIcon}
            style={[look.clearIcon, !isLarge && styles.smallClearIcon]}
          />
        </PressArea>
      ) : null}
    </View>
  )
}

const styles = StyleSheet.create({
  // A least height, as in the input: with a larger system text the box grows.
  box: { flex: 1, flexDirection: 'row', minHeight: 4 * Metrics.gridSize, borderWidth: 1, borderRadius: 6 },
  // With the border it is as thick as the border of a box that is typed in.
  large: { padding: 1 },
  thick: { padding: 0, borderWidth: 2 },
  icon: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center', pointerEvents: 'none' },
  input: {
    ...FontStyles.body,
    flex: 1,
    minWidth: 0,
    // The box's border shows the focus, not a browser's ring.
    outlineStyle: 'solid',
    outlineWidth: 0,
    paddingVertical: 0,
    paddingRight: 0,
  },
  // The box is lower than the 44 that a thumb needs: the button reaches out of it.
  clear: {
    width: 44,
    height: 44,
    marginVertical: -7,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
  },
  smallClearIcon: { opacity: 0.84 },
})

const darkStyles = StyleSheet.create({
  box: { backgroundColor: Tints.tealDark, borderColor: Tints.tealDark },
  editing: { borderColor: Tints.teal },
  icon: { tintColor: Tints.tealLight },
  input: { color: Tints.neutralLightest },
  clearIcon: { tintColor: Tints.neutralLightest },
})

const lightStyles = StyleSheet.create({
  box: { backgroundColor: Tints.neutralLightest, borderColor: Tints.neutralDark },
  editing: { borderColor: Tints.neutralDarkest },
  icon: { tintColor: Tints.neutralDarkest },
  input: { color: Tints.tealDarkest },
  clearIcon: { tintColor: Tints.neutralDarkest },
})
