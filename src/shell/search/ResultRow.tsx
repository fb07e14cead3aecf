/*
 * Draws one found record as a pressable row with its name. What says where the row stands in its
 * section goes untouched to `SectionRow`.
 */
import { memo } from 'react'
import { type RowPlace, SectionRow } from '@/ui/pagedList/SectionRow'
import { TableCell } from '@/ui/rows/TableCell'
import { Body } from '@/ui/text/typography'

interface ResultRowProps extends RowPlace {
  id: string
  name: string
  /**
   * Takes the id, so that one unchanging function can serve all rows and `memo` can skip them.
   */
  onPress: (id: string) => void
}

export const ResultRow = memo(function ResultRow({ id, name, onPress, ...place }: ResultRowProps) {
  return (
    <SectionRow {...place}>
      <TableCell id={id} onPress={onPress}>
        <TableCell.TitleGroup>
          <TableCell.Title>
            <Body>{name}</Body>
          </TableCell.Title>
        </TableCell.TitleGroup>
      </TableCell>
    </SectionRow>
  )
})
