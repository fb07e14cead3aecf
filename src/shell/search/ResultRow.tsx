import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { Divider } from '@/ui/bars/Divider'
import { TableCell } from '@/ui/rows/TableCell'
import { Body } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface ResultRowProps {
  id: string
  name: string
  isFirst: boolean
  isLast: boolean
  /** Gives the section's first and last row the round corners of a block. */
  isRounded: boolean
  onPress: (id: string) => void
}

export const ResultRow = memo(function ResultRow(props: ResultRowProps) {
  const { id, name, isFirst, isLast, isRounded, onPress } = props
  return (
    <View style={[styles.row, isRounded && isFirst && styles.top, isRounded && isLast && styles.bottom]}>
      <TableCell id={id} onPress={onPress}>
        <TableCell.TitleGroup>
          <TableCell.Title>
            <Body>{name}</Body>
          </TableCell.Title>
        </TableCell.TitleGroup>
      </TableCell>
      {!isLast && <Divider />}
    </View>
  )
})

const radius = Metrics.gridSize / 2

const styles = StyleSheet.create({
  row: { backgroundColor: Tints.neutralLightest },
  top: { borderTopLeftRadius: radius, borderTopRightRadius: radius },
  bottom: { borderBottomLeftRadius: radius, borderBottomRightRadius: radius },
})
