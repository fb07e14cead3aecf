import { Children, type ReactNode, useMemo, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { SectionComponent } from '@/ui/sections/SectionComponent'
import { SectionDivider } from '@/ui/sections/SectionDivider'
import { Metrics } from '@/ui/tokens/metrics'
import { usePlace } from './kit/useBinding'

interface FormSectionProps {
  title?: string
  /** What a screen's `openAt` calls it. */
  name?: string
  /** A button at the right end of the title's line. */
  action?: ReactNode
  children?: ReactNode
}

/** A block of fields, under a title or a grey band. */
export function FormSection({ title, name, action, children }: FormSectionProps) {
  const isTabletMode = useTabletMode()
  const { hasReachedMaxWidth } = useDimensionInfo()
  const isBox = isTabletMode && hasReachedMaxWidth
  const view = useRef<View>(null)
  usePlace(useMemo(() => (name ? { name, view } : undefined), [name]))
  return (
    <View ref={view} collapsable={false}>
      {title ? (
        <SectionComponent.OverviewHeader noBorder>
          <SectionComponent.OverviewHeaderTitle>{title}</SectionComponent.OverviewHeaderTitle>
        </SectionComponent.OverviewHeader>
      ) : (
        <SectionDivider />
      )}
      {action ? <View style={styles.action}>{action}</View> : null}
      <SectionComponent.Content border style={[styles.block, !isBox && styles.edgeToEdge]}>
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
  block: { overflow: 'hidden' },
  edgeToEdge: { borderLeftWidth: 0, borderRightWidth: 0 },
  // The line under the last row, whichever that is, slips out of the block.
  rows: { marginBottom: -Metrics.lineWidth },
})
