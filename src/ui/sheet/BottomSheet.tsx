import { Portal } from '@gorhom/portal'
import { type ReactNode, useEffect, useId, useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { translate } from '@/localisation/translate'
import { holdFocus } from '@/platform/focus'
import { Divider } from '@/ui/bars/Divider'
import { useViewChange } from '@/ui/kit/useViewChange'
import { centred } from '@/ui/layout/centred'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { MotionView, riseFrom } from '@/ui/motion/MotionView'
import { useHardwareBack } from '@/ui/navigation/useHardwareBack'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'
import { Body, Title } from '@/ui/text/typography'
import { useToastClearance } from '@/ui/toasts/clearance'
import { Metrics } from '@/ui/tokens/metrics'
import { colorString, Tints } from '@/ui/tokens/tints'
import { useKeyboardAway } from './useKeyboardAway'

const RISE_DURATION = 250
/** Beside the title, which stands in the middle. */
const SIDE_WIDTH = 12 * Metrics.gridSize

interface BottomSheetProps {
  isOpen: boolean
  title?: string
  /** Run by "Close"; without it there is no such button. */
  onCancel?: () => void
  /** Run by a press on the dimmed screen above. */
  onPressOutside?: () => void
  /** The content is a list of its own that scrolls; the sheet then only keeps it within its height. */
  isList?: boolean
  children?: ReactNode
}

/**
 * A panel that rises over the dimmed screen, tab bar and header included. The caller holds `isOpen`: the sheet only says
 * that the user wants to leave it, by a press or by the back button. It is drawn in the outlet "bottomSheet" near the
 * root, so its content reads no context of the screen. A sheet whose screen is covered by another one is not shown.
 */
export function BottomSheet({ isOpen, ...sheet }: BottomSheetProps) {
  const id = useId()
  const isInFront = useIsScreenInFront()
  const [height, setHeight] = useState(0)
  useToastClearance(isOpen ? height : 0)
  if (!isOpen || !isInFront) return null
  return (
    <Portal name={id} hostName="bottomSheet">
      <OpenSheet key={id} {...sheet} onHeight={setHeight} />
    </Portal>
  )
}

type OpenSheetProps = Omit<BottomSheetProps, 'isOpen'> & { onHeight: (height: number) => void }

function OpenSheet({ title, onCancel, onPressOutside, isList = false, onHeight, children }: OpenSheetProps) {
  const panel = useRef<View>(null)
  const { bottom } = useSafeAreaInsets()
  const { hasReachedMaxWidth } = useDimensionInfo()
  const isTabletMode = useTabletMode()

  useKeyboardAway()
  const leave = onCancel ?? onPressOutside
  useViewChange()
  useHardwareBack(() => {
    leave?.()
    return leave !== undefined
  })
  useEffect(() => {
    // Not before the panel has risen: a browser scrolls the page to a focus that lies below the window.
    let release = () => {}
    const risen = setTimeout(() => (release = holdFocus(panel.current)), RISE_DURATION)
    return () => {
      clearTimeout(risen)
      release()
    }
  }, [])

  return (
    <View style={styles.layer}>
      <Pressable aria-hidden focusable={false} tabIndex={-1} onPress={onPressOutside} style={styles.outside} />
      <MotionView
        ref={panel}
        role="dialog"
        aria-modal
        aria-label={title}
        onLayout={({ nativeEvent: { layout } }) => onHeight(layout.height - bottom)}
        style={[styles.panel, isTabletMode && hasReachedMaxWidth && centred, { paddingBottom: bottom }, rising]}
      >
        <View style={styles.header}>
          <View style={styles.side}>
            {onCancel ? (
              <Body onPress={onCancel} style={styles.close}>
                {translate('close')}
              </Body>
            ) : (
              <View style={styles.blank} />
            )}
          </View>
          <Title numberOfLines={3} style={styles.title}>
            {title}
          </Title>
          <View style={[styles.side, styles.blank]} />
        </View>
        <Divider wide light />
        {isList ? (
          <View style={styles.content}>{children}</View>
        ) : (
          <ScrollView bounces={false} keyboardShouldPersistTaps="handled" style={styles.content}>
            {children}
          </ScrollView>
        )}
      </MotionView>
    </View>
  )
}

const rising = riseFrom('100%', RISE_DURATION)

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    overflow: 'hidden',
    backgroundColor: colorString(Tints.tealDarkest, { fade: 0.5 }),
  },
  outside: { flex: 1, cursor: 'auto' },
  panel: {
    maxHeight: '50%',
    overflow: 'hidden',
    borderTopLeftRadius: Metrics.gridSize,
    borderTopRightRadius: Metrics.gridSize,
    backgroundColor: Tints.neutralLightest,
  },
  header: { flexDirection: 'row', alignItems: 'center' },
  side: { flexGrow: 1, alignItems: 'flex-start', paddingVertical: 2 * Metrics.gridSize },
  // The header's inset is the text's own, so that a thumb finds it. A long word takes its room from the title.
  close: { minWidth: SIDE_WIDTH, paddingHorizontal: 2 * Metrics.gridSize },
  blank: { width: SIDE_WIDTH },
  title: { flexShrink: 1, paddingVertical: 2 * Metrics.gridSize, textAlign: 'center' },
  content: { flexGrow: 0, flexShrink: 1 },
})
