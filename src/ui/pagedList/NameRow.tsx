/*
 * Draws a name as a pressable row inside a `SectionRow`, which receives the remaining props as its
 * place. `memo` only helps while `onPress` stays the same function; taking the id lets rows share
 * one.
 */
import { memo } from 'react'
import { type RowPlace, SectionRow } from '@/ui/pagedList/SectionRow'
import { TableCell } from '@/ui/rows/TableCell'
import { Body } from '@/ui/text/typography'

interface NameRowProps extends RowPlace {
  id: string
  name: string
  onPress: (id: string) => void
}

/** A row of a paged list that is only a name. */
export const NameRow = memo(function NameRow({ id, name, onPress, ...place }: NameRowProps) {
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
