import type { ReactNode } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { CLOSED_HEIGHT } from '@/features/workorders/editor/sheetGeometry'
import type { PullSheetControl } from '@/features/workorders/editor/usePullSheet'
import { translate } from '@/localisation/translate'
import { dragStyle } from '@/ui/motion/tween'
import { Metrics } from '@/ui/tokens/metrics'
import { colorString, Tints } from '@/ui/tokens/tints'

/** The handle is 32 high and a thumb needs 44: it reaches this far above the sheet. */
const REACH = 12

interface PullSheetProps {
  sheet: PullSheetControl
  /** Stands in place of the children while the sheet is empty. */
  emptyView: ReactNode
  children: ReactNode
}

/** The panel at the foot of its parent, which a thumb pulls up by its handle. */
export function PullSheet({ sheet, emptyView, children }: PullSheetProps) {
  const { pullAnimation, contentAnimation, panHandlers, parentHeight, position, isEmpty } = sheet
  const height = pullAnimation.interpolate({
    inputRange: [0, 1],
    outputRange: [CLOSED_HEIGHT + REACH, Math.max(CLOSED_HEIGHT, parentHeight) + REACH],
  })
  const opacity = contentAnimation.interpolate({ inputRange: [0, 100], outputRange: [0, 1] })
  return (
    <>
      {sheet.showsBodies ? (
        <Animated.View {...panHandlers} style={[styles.backdrop, styles.grip, { opacity }]} />
      ) : null}
      <Animated.View style={[styles.box, { height }]}>
        <View testID="pull-sheet" style={styles.panel}>
          {isEmpty ? emptyView : children}
        </View>
        {/* One view is both button and grip: a browser ends a drag when the press gives the focus to another view. */}
        <View
          {...panHandlers}
          // For keys and screen readers. React Native has the property; only its TypeScript types lack it.
          {...{ onClick: sheet.tap }}
          accessible
          focusable
          accessibilityRole="button"
          accessibilityLabel={translate('work_orders.items')}
          aria-expanded={position === 'open'}
          style={[styles.handle, styles.grip]}
        >
          <View style={styles.bar} />
        </View>
      </Animated.View>
    </>
  )
}

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: colorString(Tints.tealDarkest, { alpha: 0.84 }) },
  box: { position: 'absolute', right: 0, bottom: 0, left: 0, paddingTop: REACH },
  panel: {
    flex: 1,
    overflow: 'hidden',
    paddingTop: 20,
    borderTopLeftRadius: Metrics.gridSize,
    borderTopRightRadius: Metrics.gridSize,
    backgroundColor: Tints.neutralLight,
  },
  handle: {
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    height: 32 + REACH,
    alignItems: 'center',
    paddingTop: 6 + REACH,
    cursor: 'pointer',
  },
  grip: dragStyle('none'),
  bar: { width: 36, height: 6, borderRadius: 4, backgroundColor: Tints.neutralDark },
})
