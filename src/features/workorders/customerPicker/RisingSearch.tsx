/*
 * Shows a search box that rests halfway down its area and, once focused, rises to make room for
 * the results given as children. Two animated values carry the movement: pickerAnimation places
 * the box and folds the question away, secondaryAnimation opens the room for Cancel. The box moves
 * first on the way up and Cancel moves first on the way down, and the parent is told of the new
 * state between the two. Measured heights and widths feed the interpolations, so the box stays
 * invisible until the first layout has come in.
 */
import { type ReactNode, useRef, useState } from 'react'
import { Animated, Easing, Image, StyleSheet, TextInput, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { noteViewChange } from '@/platform/doublePress'
import { PressArea } from '@/ui/controls/PressArea'
import { centred } from '@/ui/layout/centred'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { useAnimatedNumber } from '@/ui/motion/tween'
import { useSearchLater } from '@/ui/search/useSearchLater'
import { Meta, Title } from '@/ui/text/typography'
import { FontStyles } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

const SEARCH_DELAY_MS = 250
/** The box at rest with the space around it. */
const BOX_ROOM = 70

interface RisingSearchProps {
  question: string
  placeholder: string
  /** The box has arrived at the top. */
  isRisen: boolean
  /**
   * Called with true when the rise has finished, and with false when Cancel has folded away, just
   * before the box goes down. The parent has to pass the new value back as isRisen, or the results
   * and Cancel don't follow.
   */
  onRisenChange: (isRisen: boolean) => void
  /** Gets the trimmed text, when typing has paused. */
  onSearch: (term: string) => void
  /** The results. They have room only while the box is at the top. */
  children: ReactNode
}

/**
 * The native driver can't animate padding, height or width, so these animations run in JavaScript.
 */
const move = (value: Animated.Value, toValue: number, duration: number, easing = Easing.ease) =>
  Animated.timing(value, { toValue, duration, easing, useNativeDriver: false })

/**
 * The first output belongs to 0, the second to end and everything beyond it. With an end of 25,
 * values of 100 and 50 both give the resting size, 12.5 gives the middle of the two and 0 the
 * risen size. The question thus fades first and loses its height only in the last quarter.
 */
const between = (value: Animated.Value, risen: number, resting: number, end = 100) =>
  value.interpolate({ inputRange: [0, end], outputRange: [risen, resting], extrapolate: 'clamp' })

/** A question and a search box in the middle of the screen. A touch takes the box to the top, above its results. */
export function RisingSearch({ question, placeholder, isRisen, onRisenChange, onSearch, children }: RisingSearchProps) {
  const input = useRef<TextInput>(null)
  const [text, setText] = useState('')
  // Follows the focus of the field, while isRisen follows the animation: a blur by itself leaves
  // the box at the top.
  const [isActive, setIsActive] = useState(false)
  // 0 means not measured yet, and keeps the box transparent so that nobody sees it jump to its
  // place.
  const [areaHeight, setAreaHeight] = useState(0)
  const [textHeight, setTextHeight] = useState(0)
  const [cancelWidth, setCancelWidth] = useState(0)
  // Both stand at 100 while the screen rests.
  const pickerAnimation = useAnimatedNumber(100)
  const secondaryAnimation = useAnimatedNumber(100)
  const searchLater = useSearchLater(onSearch, SEARCH_DELAY_MS)
  const { hasReachedMaxWidth } = useDimensionInfo()
  const isWide = useTabletMode() && hasReachedMaxWidth

  // The clear button comes through here with an empty text, so the search hears of it just as it
  // hears of typing.
  function handleSearch(typed: string) {
    setText(typed)
    searchLater(typed.trim())
  }
  function handleFocus() {
    // The results come to lie where the box was touched.
    if (!isRisen) noteViewChange()
    setIsActive(true)
    // This easing first goes a little the wrong way: after a third of the time the value is about
    // 103.7, so the box dips before it rises.
    move(pickerAnimation, 0, 250, Easing.back(1)).start(({ finished }) => {
      // A newer animation of the same value ends this one with finished false, and then the newer
      // one decides about isRisen.
      if (!finished) return
      onRisenChange(true)
      move(secondaryAnimation, 0, 150).start()
    })
  }
  // Leaves the typed text in the field, so it is still there at the next touch.
  function handleClose() {
    input.current?.blur()
    move(secondaryAnimation, 100, 150).start(({ finished }) => {
      // The field may have been touched again while Cancel was folding away. handleFocus is then
      // already on its way to the top, and going down here would work against it.
      if (!finished || input.current?.isFocused()) return
      // The results lie below the box in the same column, so they go before the growing padding
      // can push them down.
      onRisenChange(false)
      move(pickerAnimation, 100, 250).start()
    })
  }

  // An area of 600 with a question of 64 leaves (600 - 70 - 64) / 2 = 233 above. An area that is
  // too low, or not measured yet, would give a negative number and gets 0.
  const padding = Math.max(0, (areaHeight - BOX_ROOM - textHeight) / 2)
  // Not clamped, unlike between, or the dip at the start of the rise would be lost.
  const paddingTop = pickerAnimation.interpolate({ inputRange: [0, 100], outputRange: [0, padding] })
  return (
    <View
      // The keyboard makes the area lower, and must not move the place where the box rests.
      onLayout={({ nativeEvent: { layout } }) => !isActive && setAreaHeight(layout.height)}
      style={styles.area}
    >
      <Animated.View style={[styles.top, isWide && centred, { paddingTop, opacity: areaHeight > 0 ? 1 : 0 }]}>
        <Animated.View
          aria-hidden
          style={{
            opacity: between(pickerAnimation, 0, 1),
            height: between(pickerAnimation, 0, textHeight, 25),
            marginBottom: between(pickerAnimation, 0, 16),
          }}
        >
          <Title
            numberOfLines={2}
            onLayout={({ nativeEvent: { layout } }) => setTextHeight(layout.height)}
            style={[styles.question, isWide && styles.wideQuestion]}
          >
            {question}
          </Title>
        </Animated.View>
        <View style={styles.row}>
          <Animated.View
            style={[styles.box, isActive && styles.activeBox, { minHeight: between(pickerAnimation, 36, 48) }]}
          >
            <View style={styles.searchIcon}>
              <Image source={icons.searchSmall} style={styles.icon} />
            </View>
            <TextInput
              ref={input}
              inputMode="search"
              returnKeyType="search"
              autoCorrect={false}
              accessibilityLabel={placeholder}
              placeholder={placeholder}
              placeholderTextColor={Tints.neutralDarkest}
              underlineColorAndroid={Tints.transparent}
              value={text}
              onChangeText={handleSearch}
              onFocus={handleFocus}
              onBlur={() => setIsActive(false)}
              style={[styles.input, isRisen && styles.smallInput]}
            />
            {text ? (
              <PressArea
                accessibilityLabel={translate('communication.clear')}
                onPress={() => handleSearch('')}
                style={styles.clear}
              >
                <Image source={icons.closeBadgedFilled} style={styles.icon} />
              </PressArea>
            ) : null}
          </Animated.View>
          <Animated.View
            aria-hidden={!isRisen}
            style={[styles.cancelArea, { width: between(secondaryAnimation, cancelWidth, 0) }]}
          >
            <View style={styles.cancelPlace}>
              <PressArea onPress={isRisen ? handleClose : undefined} style={styles.cancel}>
                <Meta
                  onLayout={({ nativeEvent: { layout } }) => setCancelWidth(Math.ceil(layout.width) + 2 * gridSize)}
                  style={styles.cancelText}
                >
                  {translate('search.cancel')}
                </Meta>
              </PressArea>
            </View>
          </Animated.View>
        </View>
      </Animated.View>
      {isRisen && children}
    </View>
  )
}

/**
 * The component reads this only when it renders, but the styles below read it at once, so it has
 * to stand before them.
 */
const { gridSize } = Metrics

/**
 * Padding and border of the box add up to 2 in both states, so its content doesn't shift on focus.
 * The clear button is 44 high for the finger but takes 44 - 12 = 32 in the row, which is just what
 * the risen box of 36 has inside.
 */
const styles = StyleSheet.create({
  area: { flex: 1, overflow: 'hidden' },
  top: { paddingHorizontal: 2 * gridSize },
  // What is measured stands outside the flow of the box that grows and shrinks.
  question: { position: 'absolute', left: 0, right: 0, fontSize: 24, lineHeight: 32 },
  wideQuestion: { textAlign: 'center' },
  row: { flexDirection: 'row', alignItems: 'center' },
  box: {
    flex: 1,
    flexDirection: 'row',
    padding: 1,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: Tints.neutralDark,
    backgroundColor: Tints.neutralLightest,
  },
  activeBox: { padding: 0, borderWidth: 2, borderColor: Tints.neutralDarkest },
  searchIcon: { position: 'absolute', top: 0, bottom: 0, left: 12, justifyContent: 'center', pointerEvents: 'none' },
  icon: { tintColor: Tints.neutralDarkest },
  input: {
    ...FontStyles.body,
    flex: 1,
    minWidth: 0,
    paddingVertical: 0,
    paddingLeft: 34,
    paddingRight: 0,
    color: Tints.tealDarkest,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  smallInput: { fontSize: 14 },
  clear: {
    width: 44,
    height: 44,
    marginVertical: -6,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
  },
  cancelArea: { height: 44, overflow: 'hidden' },
  cancelPlace: { position: 'absolute', left: 0, width: 200, flexDirection: 'row' },
  cancel: { height: 44, justifyContent: 'center', paddingLeft: 2 * gridSize },
  cancelText: { color: Tints.tealDarkest },
})
