import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Divider } from '@/ui/bars/Divider'
import { TableCell } from '@/ui/rows/TableCell'
import { Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface FieldFrameProps {
  children?: ReactNode
  error?: string | null
  hideBottomBorder?: boolean
  /** Draws the line in the colour of the message. */
  marksLine?: boolean
}

/** What all fields share: their row, the line under it, and under that the message. */
export const FieldFrame = ({ children, error, hideBottomBorder, marksLine }: FieldFrameProps) => (
  <View style={styles.field}>
    {children}
    {hideBottomBorder ? null : <Divider style={error && marksLine ? styles.wrongLine : null} />}
    {error ? (
      <Meta role="alert" numberOfLines={2} style={styles.error}>
        {error}
      </Meta>
    ) : null}
  </View>
)

/** The label with its mark, or with the blank that keeps the mark's place. */
export const captionOf = (label: string | undefined, required?: boolean) =>
  label ? `${label} ${required ? '*' : ''}` : ''

/** The label with its mark, or bare. */
export const markedLabel = (label: string | undefined, required?: boolean) => (label && required ? `${label} *` : label)

/** A caption, where there is one, over a value. */
export const Captioned = ({ caption, children }: { caption?: string; children?: ReactNode }) => (
  <TableCell.TitleGroup>
    {caption ? (
      <TableCell.Title>
        <Meta>{caption}</Meta>
      </TableCell.Title>
    ) : null}
    <TableCell.Subtitle>{children}</TableCell.Subtitle>
  </TableCell.TitleGroup>
)

const styles = StyleSheet.create({
  field: { backgroundColor: Tints.neutralLightest },
  wrongLine: { borderColor: Tints.error },
  error: { marginHorizontal: 2 * Metrics.gridSize, marginVertical: Metrics.gridSize, color: Tints.error },
})
