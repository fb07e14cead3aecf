import { type ReactNode, useState, useSyncExternalStore } from 'react'
import { StyleSheet, type ViewStyle } from 'react-native'
import { isAndroidLook } from '@/platform/device'
import { glide } from '@/ui/motion/glide'
import { MotionView } from '@/ui/motion/MotionView'
import { type Collapse, createCollapse, FOLD_DURATION, type ScrollProps } from './collapse'
import { CollapseContext } from './useScrollProps'

interface CollapsableProps {
  /** How far the content is scrolled back before the area returns. Fixed at the first drawing. */
  thresholdType?: 'overview' | 'detail'
  renderCollapsableView?: () => ReactNode
  /** Draws the floating button inside a `MotionView` that takes the style. */
  renderFAB?: (style: ViewStyle) => ReactNode
  /** Holds the scrolling content, which takes over the scroll properties: from `useScrollProps`, or as the argument. */
  children: ReactNode | ((scrollProps: ScrollProps) => ReactNode)
}

const showThresholds = isAndroidLook ? { overview: 40, detail: 60 } : { overview: 40, detail: 144 }

/** Takes the floating button, 56 high and 16 above the edge, just out of sight. */
const BUTTON_DISTANCE = 72

/** The area is seen only while at least this much of it is unfolded. That leaves the last 35 of the 100 ms. */
const SEEN_FROM = 0.74
const SEEN_DURATION = 35

/**
 * An area above a list (search bar, contact bar) that gives its room to the list while one scrolls down and comes back
 * on the way up. The floating button moves along. The list itself is not drawn again for it.
 */
export function Collapsable(props: CollapsableProps) {
  const { thresholdType = 'detail', renderCollapsableView, renderFAB, children } = props
  const [collapse] = useState(() => createCollapse(showThresholds[thresholdType]))
  return (
    <>
      <Area collapse={collapse}>{renderCollapsableView?.()}</Area>
      <CollapseContext value={collapse}>
        {typeof children === 'function' ? children(collapse.scrollProps) : children}
      </CollapseContext>
      {renderFAB && <FloatingButton collapse={collapse} render={renderFAB} />}
    </>
  )
}

const useFold = ({ subscribe, getFold }: Collapse) => useSyncExternalStore(subscribe, getFold, getFold)

function Area({ collapse, children }: { collapse: Collapse; children: ReactNode }) {
  const { areaHeight, progress, isGliding } = useFold(collapse)
  const duration = isGliding ? FOLD_DURATION : 0
  const seenDuration = isGliding ? SEEN_DURATION : 0
  const seenDelay = progress === 1 ? duration - seenDuration : 0
  return (
    <MotionView
      style={[
        styles.box,
        areaHeight > 0 && {
          height: progress * areaHeight,
          opacity: Math.max(progress - SEEN_FROM, 0) / (1 - SEEN_FROM),
        },
        glide({ height: duration, opacity: seenDuration }, { opacity: seenDelay }),
      ]}
    >
      <MotionView
        onLayout={({ nativeEvent }) => collapse.setAreaHeight(nativeEvent.layout.height)}
        // The Tab key reaches a hidden search field too.
        onFocus={collapse.show}
        style={[
          areaHeight > 0 && styles.outsideFlow,
          { transform: [{ translateY: (progress - 1) * areaHeight }] },
          glide({ transform: duration }),
        ]}
      >
        {children}
      </MotionView>
    </MotionView>
  )
}

function FloatingButton({ collapse, render }: { collapse: Collapse; render: (style: ViewStyle) => ReactNode }) {
  const { progress, isGliding } = useFold(collapse)
  return render({
    transform: [{ translateY: (1 - progress) * BUTTON_DISTANCE }],
    ...glide({ transform: isGliding ? FOLD_DURATION : 0 }),
  })
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  // In the flow of a folded box a phone would measure it as 0 high.
  outsideFlow: { position: 'absolute', top: 0, left: 0, right: 0 },
})
