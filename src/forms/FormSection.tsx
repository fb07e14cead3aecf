import { Children, type ReactNode, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { SectionComponent } from '@/ui/sections/SectionComponent'
import { SectionDivider } from '@/ui/sections/SectionDivider'
import { Metrics } from '@/ui/tokens/metrics'
import { usePlace } from './kit/useBinding'

interface FormSectionProps {
  title?: string
  /** The title stands in the middle of its line, not at its foot. */
  centered?: boolean
  /** What a screen's `openAt` calls it. */
  name?: string
  /** A button at the right end of the title's line. */
  action?: ReactNode
  children?: ReactNode
}

/** A block of fields, under its title. Without one a grey band parts it from what stands above it, if anything does. */
export function FormSection({ title, centered, name, action, children }: FormSectionProps) {
  const isTabletMode = useTabletMode()
  const view = useRef<View>(null)
  const [isFirst, setIsFirst] = useState(false)
  useLayoutEffect(() => setIsFirst(view.current?.previousElementSibling === null), [])
  usePlace(useMemo(() => (name ? { name, view } : undefined), [name]))
  return (
    <View ref={view} collapsable={false} style={isTabletMode && styles.apart}>
      {title ? (
        <SectionComponent.OverviewHeader noBorder centered={centered}>
          <SectionComponent.OverviewHeaderTitle>{title}</SectionComponent.OverviewHeaderTitle>
        </SectionComponent.OverviewHeader>
      ) : isTabletMode || isFirst ? null : (
        <SectionDivider />
      )}
      {action ? <View style={styles.action}>{action}</View> : null}
      <SectionComponent.Content border style={[styles.block, !isTabletMode && styles.edgeToEdge]}>
        <View style={styles.rows}>{children}</View>
      </SectionComponent.Content>
    </View>
  )
}

/** Fields side by side, all as wide. */
export const Columns = ({ children }: { children: ReactNode }) => (
  <View style={styles.columns}>
    {Children.map(children, (field) => (
      <View style={styles.column}>{field}</View>
    ))}
  </View>
)

const styles = StyleSheet.create({
  columns: { flexDirection: 'row' },
  column: { flex: 1 },
  action: { position: 'absolute', top: 4, right: Metrics.gridSize, zIndex: 1 },
  apart: { marginBottom: 2 * Metrics.gridSize },
  block: { overflow: 'hidden' },
  edgeToEdge: { borderLeftWidth: 0, borderRightWidth: 0 },
  // The line under the last row, whichever that is, slips out of the block.
  rows: { marginBottom: -Metrics.lineWidth },
})
