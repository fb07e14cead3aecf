import { type ReactNode, useRef, useState } from 'react'
import { Animated, Easing, StyleSheet, type TextInput, View } from 'react-native'
import { translate } from '@/localisation/translate'
import { noteViewChange } from '@/platform/doublePress'
import { PressArea } from '@/ui/controls/PressArea'
import { centred } from '@/ui/layout/centred'
import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { timing, tween, useAnimatedNumber } from '@/ui/motion/tween'
import { Meta, Title } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { SearchInput } from './SearchInput'

const SEARCH_DELAY_MS = 250
/** The box at rest with the space around it. */
const BOX_ROOM = 70

// Where the box is on its way.
const RESTING = 0
const AT_TOP = 1
const BESIDE_CANCEL = 2

interface RisingSearchProps {
  question: string
  placeholder: string
  /** The box has arrived at the top. */
  isRisen: boolean
  onRisenChange: (isRisen: boolean) => void
  /** Gets the trimmed text, when typing has paused. */
  onSearch: (term: string) => void
  /** The results. They have room only while the box is at the top. */
  children: ReactNode
}

/** A question and a search box in the middle of the screen. A touch takes the box to the top, above its results. */
export function RisingSearch({ question, placeholder, isRisen, onRisenChange, onSearch, children }: RisingSearchProps) {
  const input = useRef<TextInput>(null)
  const [text, setText] = useState('')
  const [areaHeight, setAreaHeight] = useState(0)
  const [questionHeight, setQuestionHeight] = useState(0)
  const [cancelWidth, setCancelWidth] = useState(0)
  const place = useAnimatedNumber(RESTING)
  const { hasReachedMaxWidth } = useDimensionInfo()
  const isWide = useTabletMode() && hasReachedMaxWidth

  const showCancel = () => tween(place, BESIDE_CANCEL, 150)
  function handleFocus() {
    if (isRisen) return showCancel()
    // The results come to lie where the box was touched.
    noteViewChange()
    timing(place, AT_TOP, 250, 0, Easing.back(1)).start(({ finished }) => {
      if (!finished) return
      onRisenChange(true)
      showCancel()
    })
  }
  function handleClose() {
    input.current?.blur()
    tween(place, AT_TOP, 150, () => {
      onRisenChange(false)
      tween(place, RESTING, 250)
    })
  }

  const between = (inputRange: [number, number], outputRange: [number, number]) =>
    place.interpolate({ inputRange, outputRange, extrapolate: 'clamp' })
  const rising = (resting: number, risen: number) => between([RESTING, AT_TOP], [resting, risen])
  // The box swings back a little before it rises, to below its resting place.
  const paddingTop = place.interpolate({
    inputRange: [RESTING, AT_TOP],
    outputRange: [Math.max(0, (areaHeight - BOX_ROOM - questionHeight) / 2), 0],
    extrapolateRight: 'clamp',
  })
  return (
    <View
      // The keyboard makes the area lower, and must not move the place where the box rests.
      onLayout={({ nativeEvent: { layout } }) => !input.current?.isFocused() && setAreaHeight(layout.height)}
      style={styles.area}
    >
      <Animated.View style={[styles.top, isWide && centred, { paddingTop, opacity: areaHeight > 0 ? 1 : 0 }]}>
        <Animated.View
          aria-hidden
          style={{
            opacity: rising(1, 0),
            height: between([0.75, AT_TOP], [questionHeight, 0]),
            marginBottom: rising(16, 0),
          }}
        >
          <Title
            numberOfLines={2}
            onLayout={({ nativeEvent: { layout } }) => setQuestionHeight(layout.height)}
            style={[styles.question, isWide && styles.wideQuestion]}
          >
            {question}
          </Title>
        </Animated.View>
        <View style={styles.row}>
          <Animated.View style={[styles.box, { minHeight: rising(48, 36) }]}>
            <SearchInput
              light
              isLarge
              ref={input}
              autoCorrect={false}
              placeholder={placeholder}
              text={text}
              onChangeText={setText}
              onSearch={(typed) => onSearch(typed.trim())}
              searchDelay={SEARCH_DELAY_MS}
              onFocus={handleFocus}
              style={isRisen && styles.smallText}
            />
          </Animated.View>
          <Animated.View
            aria-hidden={!isRisen}
            style={[styles.cancelArea, { width: between([AT_TOP, BESIDE_CANCEL], [0, cancelWidth]) }]}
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

const { gridSize } = Metrics

const styles = StyleSheet.create({
  area: { flex: 1, overflow: 'hidden' },
  top: { paddingHorizontal: 2 * gridSize },
  // What is measured stands outside the flow of the box that grows and shrinks.
  question: { position: 'absolute', left: 0, right: 0, fontSize: 24, lineHeight: 32 },
  wideQuestion: { textAlign: 'center' },
  row: { flexDirection: 'row', alignItems: 'center' },
  box: { flex: 1, flexDirection: 'row' },
  smallText: { fontSize: 14 },
  cancelArea: { height: 44, overflow: 'hidden' },
  cancelPlace: { position: 'absolute', left: 0, width: 200, flexDirection: 'row' },
  cancel: { height: 44, justifyContent: 'center', paddingLeft: 2 * gridSize },
  cancelText: { color: Tints.tealDarkest },
})
