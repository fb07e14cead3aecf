import { type ReactNode, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { isAndroidLook } from '@/platform/device'
import { useScrollProps } from '@/ui/collapsable/useScrollProps'
import { EmptyViewDetails } from '@/ui/feedback/emptyViews'
import { centred } from '@/ui/layout/centred'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { Metrics } from '@/ui/tokens/metrics'

/** The scrolling column of sections inside a `Detail` or one of its tabs. */
export function DetailColumn({ children }: { children: ReactNode }) {
  const isTabletMode = useTabletMode()
  return (
    <ScrollView {...useScrollProps()} contentContainerStyle={[styles.column, isTabletMode && [centred, styles.boxes]]}>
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
  // On Android the last row can be scrolled out from under the floating button.
  column: { paddingBottom: (isAndroidLook ? 11 : 2) * Metrics.gridSize },
  empty: { height: 50 * Metrics.gridSize },
  boxes: { paddingTop: 2 * Metrics.gridSize },
})
