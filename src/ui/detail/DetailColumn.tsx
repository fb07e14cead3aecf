import type { ReactNode } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { isAndroidLook } from '@/platform/device'
import { useScrollProps } from '@/ui/collapsable/useScrollProps'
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

const styles = StyleSheet.create({
  // On Android the last row can be scrolled out from under the floating button.
  column: { paddingBottom: (isAndroidLook ? 11 : 2) * Metrics.gridSize },
  boxes: { paddingTop: 2 * Metrics.gridSize },
})
