/*
 * Draws one invoice as a pressable row: the invoicee's name, the invoice number, a mark when it is
 * overdue, and the total including tax. It reads nothing from the store, and takes the lateness
 * ready-made from the caller.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { openRecord } from '@/core/navigation/openRecord'
import { formatMoney } from '@/localisation/money'
import { translate } from '@/localisation/translate'
import type { Invoice } from '@/records/types/invoices'
import { CircleIndicator } from '@/ui/labels/CircleIndicator'
import { type RowPlace, SectionRow } from '@/ui/pagedList/SectionRow'
import { TableCell } from '@/ui/rows/TableCell'
import { Body, Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'

interface InvoiceTableCellProps extends RowPlace {
  invoice: Invoice
  isOverdue: boolean
}

/**
 * Needs only the id of the row, so one function outside the component serves every row and never
 * changes between renders.
 */
const handlePressInvoice = (id: string) => openRecord({ type: 'invoice', id })

/**
 * `memo` skips a row while its props are equal one by one. A changed invoice has to be a new
 * object to be drawn again.
 */
export const InvoiceTableCell = memo(function InvoiceTableCell(props: InvoiceTableCellProps) {
  // What is left after these two is the row's place, which only `SectionRow` needs.
  const { invoice, isOverdue, ...place } = props
  return (
    <SectionRow {...place}>
      <TableCell id={invoice.id} onPress={handlePressInvoice}>
        <TableCell.TitleGroup>
          <TableCell.Title>
            <Body>{invoice.invoicee.name}</Body>
          </TableCell.Title>
          {invoice.status !== 'draft' && (
            <TableCell.Subtitle>
              <Meta>{invoice.invoice_number}</Meta>
            </TableCell.Subtitle>
          )}
        </TableCell.TitleGroup>
        {isOverdue && (
          <View role="img" aria-label={translate('invoices.status.overdue')}>
            <CircleIndicator />
          </View>
        )}
        <Meta style={styles.amount}>{formatMoney(invoice.total.tax_inclusive)}</Meta>
      </TableCell>
    </SectionRow>
  )
})

const styles = StyleSheet.create({ amount: { flexShrink: 0, paddingRight: Metrics.gridSize } })
