import { Children, Fragment, type ReactNode, use, useMemo, useRef } from 'react'
import { Animated, Image, Pressable, StyleSheet, TouchableOpacity, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { tween, useAnimatedNumber } from '@/ui/motion/tween'
import { cardStyles } from '@/ui/sections/Card'
import { PullSheetContext } from '@/ui/sheet/PullSheet'
import { LongText } from '@/ui/text/LongText'
import { Meta } from '@/ui/text/typography'
import { fontFamily, FontStyles } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

export const COLLAPSED_HEIGHT = 56
const HEADER_HEIGHT = 78
const BORDERS = 2

/** Gives a size or a colour between that of a collapsed card and that of an expanded one. */
type Between = (...ends: [number, number] | [string, string]) => Animated.AnimatedInterpolation<number>

/** A style that follows the sheet's number. Its frames draw no content again. */
function useShape<Style>(shape: (between: Between) => Style): Style {
  const { contentAnimation } = use(PullSheetContext)
  return useMemo(
    () => shape((...outputRange) => contentAnimation.interpolate({ inputRange: [0, 100], outputRange })),
    [contentAnimation, shape],
  )
}

const stackShape = (between: Between) => ({
  marginHorizontal: between(8, 0),
  paddingHorizontal: between(8, 0),
  borderWidth: between(1, 0),
  borderRadius: between(8, 0),
  backgroundColor: between(Tints.neutralLightest, Tints.neutralLight),
})
const cardShape = (between: Between) => ({
  margin: between(0, 8),
  borderRadius: between(0, 8),
  borderWidth: between(0, 1),
})
const headerShape = (between: Between) => ({
  height: between(COLLAPSED_HEIGHT, HEADER_HEIGHT),
  paddingHorizontal: between(0, 8),
})
const titleShape = (between: Between) => ({ fontSize: between(16, 24), lineHeight: between(24, 30) })
const fadeIn = (between: Between) => ({ opacity: between(0, 1) })
const fadeOut = (between: Between) => ({ opacity: between(1, 0) })
const progress = (between: Between) => between(0, 1)

/** Holds the cards of one sheet. While they are collapsed it draws their one outline, and the lines between them. */
export function CardStack({ children }: { children: ReactNode }) {
  const line = <Animated.View style={[styles.divider, useShape(fadeOut)]} />
  return (
    <Animated.View style={[styles.stack, useShape(stackShape)]}>
      {Children.map(children, (card, place) => (
        <Fragment>
          {place > 0 && line}
          {card}
        </Fragment>
      ))}
    </Animated.View>
  )
}

interface CardProps {
  title: string
  /** Stands at the header's right end while the card is expanded. */
  headerEnd?: ReactNode
  /** Of the expanded card as a whole. A collapsed one opens the sheet. */
  onPress?: () => void
  children?: ReactNode
}

/** One part of what the sheet holds: a flat row while the sheet is down, and a whole card in the open sheet. */
export function Card({ title, headerEnd, onPress, children }: CardProps) {
  const { isOpen, showsBodies, reveal } = use(PullSheetContext)
  const view = useRef<View>(null)
  const bodyHeight = useAnimatedNumber(0)
  const expansion = useShape(progress)
  const { opacity, pressing } = useDimming(isOpen ? onPress : () => reveal(view.current))
  const height = useMemo(() => {
    const growth = Animated.add(bodyHeight, HEADER_HEIGHT + BORDERS - COLLAPSED_HEIGHT)
    return Animated.add(COLLAPSED_HEIGHT, Animated.multiply(expansion, growth))
  }, [bodyHeight, expansion])
  const endShape = useShape(fadeIn)
  const header = (
    <Animated.View style={[styles.header, useShape(headerShape)]}>
      <Animated.Text
        role="heading"
        numberOfLines={1}
        style={[styles.title, !headerEnd && styles.aboveChevron, useShape(titleShape)]}
      >
        {title}
      </Animated.Text>
      {isOpen && headerEnd ? <Animated.View style={endShape}>{headerEnd}</Animated.View> : null}
    </Animated.View>
  )

  return (
    <View ref={view} collapsable={false} role="group" aria-label={title}>
      <Animated.View style={[cardStyles.card, useShape(cardShape), { height, opacity }]}>
        {pressing ? (
          <Pressable accessibilityRole="button" {...pressing}>
            {header}
          </Pressable>
        ) : (
          header
        )}
        {/* Outside the flow: in a box that is too low for it a phone would measure the body as that low. */}
        <View
          onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && bodyHeight.setValue(layout.height)}
          style={[styles.body, !showsBodies && styles.absent]}
        >
          {onPress ? (
            <Pressable accessible={false} tabIndex={-1} {...pressing}>
              {children}
            </Pressable>
          ) : (
            children
          )}
        </View>
      </Animated.View>
    </View>
  )
}

/** A card has two places to press, so that a screen reader finds what is in its body. It dims as one. */
function useDimming(press?: () => void) {
  const opacity = useAnimatedNumber(1)
  const dimTo = (value: number) => tween(opacity, value, 150)
  const pressing = press && {
    onPressIn: () => dimTo(0.2),
    onPressOut: () => dimTo(1),
    onPress() {
      // The header may be no button any more when the finger lifts: the card has opened.
      dimTo(1)
      press()
    },
  }
  return { opacity, pressing }
}

interface ValueCardProps extends Omit<CardProps, 'headerEnd'> {
  /** A short one stands in the header, with a chevron. */
  value?: string
}

/** The card of a single value, which is edited by a press on the card. */
export const ValueCard = ({ value, children, ...card }: ValueCardProps) => (
  <Card
    {...card}
    headerEnd={
      value && (
        <View style={styles.headerButton}>
          <Meta style={styles.value}>{value}</Meta>
          <Image source={icons.chevronRightSmall} style={styles.chevron} />
        </View>
      )
    }
  >
    {children ? <View style={styles.padded}>{children}</View> : null}
  </Card>
)

/** Stands at the end of a row in the body, half-way up the whole card. */
export const CardChevron = () => <Image source={icons.chevronRight} style={styles.cardChevron} />

export const CollapsableText = ({ text }: { text?: string | null }) =>
  text ? <LongText style={styles.text}>{text}</LongText> : null

interface HeaderButtonProps {
  children: string
  onPress: () => void
  destructive?: boolean
}

export const HeaderButton = ({ children, onPress, destructive }: HeaderButtonProps) => (
  <TouchableOpacity accessibilityRole="button" onPress={() => onPress()} style={styles.headerButton}>
    <Meta style={[FontStyles.capitals, { color: destructive ? Tints.rubyDark : Tints.aquaDark }]}>{children}</Meta>
  </TouchableOpacity>
)

/** Stands over a group of rows. */
export const SubHeader = ({ children }: { children: string }) => (
  <Meta style={[FontStyles.capitals, styles.subHeader]}>{children}</Meta>
)

const styles = StyleSheet.create({
  stack: { borderColor: Tints.neutral },
  // It takes no room.
  divider: { zIndex: 1, height: 1, marginBottom: -1, backgroundColor: Tints.neutral },
  header: { flexDirection: 'row', alignItems: 'center' },
  title: {
    flex: 1,
    paddingLeft: Metrics.gridSize,
    fontFamily: fontFamily.MEDIUM,
    fontWeight: '500',
    color: Tints.tealDarkest,
  },
  aboveChevron: { paddingRight: 5 * Metrics.gridSize },
  headerButton: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    minHeight: 48,
    minWidth: 48,
    paddingTop: 4,
    paddingLeft: 2 * Metrics.gridSize,
    paddingRight: Metrics.gridSize,
  },
  value: { ...FontStyles.bold, fontSize: 16, color: Tints.aquaDark },
  chevron: { width: 14, height: 14, marginLeft: Metrics.gridSize, tintColor: Tints.neutralDark },
  cardChevron: {
    top: Metrics.gridSize - HEADER_HEIGHT / 2,
    width: 24,
    height: 24,
    // A line of text is lower, and the row keeps to that.
    marginVertical: -12,
    marginLeft: Metrics.gridSize,
    tintColor: Tints.neutralDark,
  },
  subHeader: { lineHeight: 40, paddingHorizontal: 2 * Metrics.gridSize },
  body: { position: 'absolute', top: HEADER_HEIGHT, right: 0, left: 0 },
  absent: { display: 'none' },
  padded: { paddingHorizontal: 2 * Metrics.gridSize, paddingBottom: 2 * Metrics.gridSize },
  text: { fontSize: 14 },
})
