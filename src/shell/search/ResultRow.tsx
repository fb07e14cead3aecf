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
  /** In a wide window the rows of a section together make a box. */
  isInBox: boolean
  onPress: (id: string) => void
}

export const ResultRow = memo(function ResultRow(props: ResultRowProps) {
  const { id, name, isFirst, isLast, isInBox, onPress } = props
  return (
    <View
      style={[
        styles.row,
        isInBox && styles.sides,
        isInBox && isFirst && styles.top,
        isInBox && isLast && styles.bottom,
      ]}
    >
      <TableCell id={id} onPress={onPress}>
        <TableCell.TitleGroup>
          <TableCell.Title>
            <Body>{name}</Body>
          </TableCell.Title>
        </TableCell.TitleGroup>
      </TableCell>
      {isLast ? !isInBox && <Divider wide /> : <Divider />}
    </View>
  )
})

const radius = Metrics.gridSize / 2
const line = 2 * StyleSheet.hairlineWidth

const styles = StyleSheet.create({
  row: { backgroundColor: Tints.neutralLightest },
  sides: { borderLeftWidth: line, borderRightWidth: line, borderColor: Tints.neutral },
  top: { borderTopWidth: line, borderTopLeftRadius: radius, borderTopRightRadius: radius },
  bottom: { borderBottomWidth: line, borderBottomLeftRadius: radius, borderBottomRightRadius: radius },
})
