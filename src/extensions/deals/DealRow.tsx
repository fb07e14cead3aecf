/*
 * Draws one deal as a pressable list row with its title, an optional customer name and its status.
 */
import { memo } from 'react'
import { DealStatusLabel } from '@/extensions/deals/DealStatusLabel'
import type { Deal } from '@/records/types/deals'
import { type RowPlace, SectionRow } from '@/ui/pagedList/SectionRow'
import { TableCell } from '@/ui/rows/TableCell'
import { Body, Meta } from '@/ui/text/typography'

interface DealRowProps extends RowPlace {
  deal: Deal
  /** Where the list holds the deals of several customers. */
  customerName?: string
  /**
   * Gets the deal's id, so one function can serve all rows.
   */
  onPress: (id: string) => void
}

/**
 * `memo` compares the props shallowly, so a handler made anew on each render would defeat it. The
 * remaining props are the row's place, passed on to `SectionRow`.
 */
export const DealRow = memo(function DealRow({ deal, customerName, onPress, ...place }: DealRowProps) {
  return (
    <SectionRow {...place}>
      <TableCell id={deal.id} onPress={onPress}>
        <TableCell.TitleGroup>
          <TableCell.Title>
            <Body>{deal.title}</Body>
          </TableCell.Title>
          {customerName ? (
            <TableCell.Subtitle>
              <Meta>{customerName}</Meta>
            </TableCell.Subtitle>
          ) : null}
        </TableCell.TitleGroup>
        <DealStatusLabel status={deal.status} light />
      </TableCell>
    </SectionRow>
  )
})
