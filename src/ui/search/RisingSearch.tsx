import { type ReactNode, useRef, useState } from 'react'
import { Animated, Easing, StyleSheet, type TextInput, View } from 'react-native'
import { translate } from '@/localisation/translate'
import { noteViewChange } from '@/platform/doublePress'
import { PressArea } from '@/ui/controls/PressArea'
import { centred } from '@/ui/layout/centred'
import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { useAnimatedNumber } from '@/ui/motion/tween'
import { Meta, Title } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { SearchInput } from './SearchInput'

const SEARCH_DELAY_MS = 250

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
  const [questionHeight, setQuestionHeight] = useState(0)
  const [cancelWidth, setCancelWidth] = useState(0)
  const place = useAnimatedNumber(RESTING)
  const { hasReachedMaxWidth } = useDimensionInfo()
  const isWide = useTabletMode() && hasReachedMaxWidth

  /** `then` doesn't run when another movement takes over. */
  const move = (toValue: number, duration: number, then?: () => void, easing = Easing.ease) =>
    Animated.timing(place, { toValue, duration, easing, useNativeDriver: false }).start(
      ({ finished }) => finished && then?.(),
    )
  const showCancel = () => move(BESIDE_CANCEL, 150)

  function handleFocus() {
    if (isRisen) return showCancel()
    // The results come to lie where the box was touched.
    noteViewChange()
    const handleArrival = () => {
      onRisenChange(true)
      showCancel()
    }
    move(AT_TOP, 250, handleArrival, Easing.back(1))
  }
  function handleClose() {
    input.current?.blur()
    move(AT_TOP, 150, () => {
      onRisenChange(false)
      move(RESTING, 250)
    })
  }

  const between = (inputRange: [number, number], outputRange: [number, number]) =>
    place.interpolate({ inputRange, outputRange, extrapolate: 'clamp' })
  const rising = (resting: number, risen: number) => between([RESTING, AT_TOP], [resting, risen])
  // The box swings back a little before it rises, to below its resting place.
  const roomAbove = place.interpolate({
    inputRange: [RESTING, AT_TOP],
    outputRange: [1, 0],
    extrapolateRight: 'clamp',
  })
  return (
    <View style={styles.area}>
      <Animated.View style={{ flexGrow: roomAbove }} />
      <Animated.View
        style={[
          styles.top,
          isWide && centred,
          // What looks like the middle of a screen lies a little above it.
          { paddingBottom: rising(6, 0), opacity: questionHeight > 0 ? 1 : 0 },
        ]}
      >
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
      <View style={styles.results}>{isRisen && children}</View>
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
  results: { flex: 1 },
})
