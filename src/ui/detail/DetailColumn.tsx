import { createContext, type ReactNode, useContext, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useScrollProps } from '@/ui/collapsable/useScrollProps'
import { EmptyViewDetails } from '@/ui/feedback/emptyViews'
import { centred } from '@/ui/layout/centred'
import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { SectionDivider } from '@/ui/sections/SectionDivider'
import { Metrics } from '@/ui/tokens/metrics'

/** Whether a button floats over the column's end. `Detail` knows. */
export const FloatingContext = createContext(false)

interface DetailColumnProps {
  children: ReactNode
  /** The grey band that lies between sections stands above the first one too. */
  hasBandOnTop?: boolean
}

/** The scrolling column of sections inside a `Detail` or one of its tabs. */
export function DetailColumn({ children, hasBandOnTop }: DetailColumnProps) {
  const isTabletMode = useTabletMode()
  const { hasReachedMaxWidth } = useDimensionInfo()
  const isUnderButton = useContext(FloatingContext)
  return (
    <ScrollView
      {...useScrollProps()}
      contentContainerStyle={[
        isTabletMode && [centred, hasReachedMaxWidth && styles.boxes],
        isUnderButton && styles.underButton,
      ]}
    >
      {hasBandOnTop && (!isTabletMode || hasReachedMaxWidth) && <SectionDivider />}
      {children}
    </ScrollView>
  )
}

/** For a record that may have nothing but its name. Each section knows only of itself, so they are measured together. */
export function DetailColumnOrEmpty({ children }: { children: ReactNode }) {
  const [isEmpty, setIsEmpty] = useState(false)
  return (
    <DetailColumn>
      {/* In a browser a covered screen has no size at all. */}
      <View onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setIsEmpty(layout.height === 0)}>
        {children}
      </View>
      {isEmpty && (
        <View style={styles.empty}>
          <EmptyViewDetails />
        </View>
      )}
    </DetailColumn>
  )
}

const styles = StyleSheet.create({
  boxes: { paddingVertical: 2 * Metrics.gridSize },
  // The last row can be scrolled out from under it.
  underButton: { paddingBottom: 9 * Metrics.gridSize },
  empty: { height: 50 * Metrics.gridSize },
})
