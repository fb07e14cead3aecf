/*
 * Lists the amounts of an invoice: the total without tax, the taxes, then the total with tax. The
 * figures are shown as the invoice has them, and nothing is added up here.
 */
import { StyleSheet, View } from 'react-native'
import { formatMoney } from '@/localisation/money'
import { formatPercent } from '@/localisation/percent'
import { translate } from '@/localisation/translate'
import type { Money } from '@/records/types/common'
import type { Invoice } from '@/records/types/invoices'
import { DetailSection } from '@/ui/detail/DetailSection'
import { TableCell } from '@/ui/rows/TableCell'
import { Body, Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'

/**
 * A tax with rate 0 gets no row, and an invoice without `taxes` has none at all: of three taxes
 * with one at 0, two are shown. The index will do as a key, as the rows have no state of their
 * own.
 */
export const AmountSection = ({ total }: Pick<Invoice, 'total'>) => (
  <DetailSection title={translate('invoices.amount')}>
    <AmountRow label={translate('invoices.vat_exclusive')} amount={total.tax_exclusive} />
    <View>
      {(total.taxes ?? [])
        .filter(({ rate }) => rate !== 0)
        .map(({ rate, tax }, place) => (
          <AmountRow
            key={place}
            label={translate('invoices.vat_amount', { taxRate: formatPercent(rate) })}
            amount={tax}
          />
        ))}
    </View>
    <AmountRow label={translate('invoices.vat_inclusive')} amount={total.tax_inclusive} />
  </DetailSection>
)

const AmountRow = ({ label, amount }: { label: string; amount: Money }) => (
  <TableCell style={styles.row}>
    <Meta style={styles.label}>{label}</Meta>
    <Body style={styles.amount}>{formatMoney(amount)}</Body>
  </TableCell>
)

/**
 * The label takes the room that is left and the amount never shrinks, so a long label can't
 * squeeze the sum.
 */
const styles = StyleSheet.create({
  row: { minHeight: 6 * Metrics.gridSize, gap: Metrics.gridSize, paddingHorizontal: 2 * Metrics.gridSize },
  label: { flex: 1 },
  amount: { flexShrink: 0 },
})
