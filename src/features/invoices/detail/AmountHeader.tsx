/*
 * Shows the payable sum of an invoice and, if there is a paid part to show, that part before it
 * and a progress bar below.
 */
import { StyleSheet, View } from 'react-native'
import { getPaidPart } from '@/features/invoices/detail/amounts'
import { formatMoney } from '@/localisation/money'
import type { Invoice } from '@/records/types/invoices'
import { translate } from '@/localisation/translate'
import { ProgressBar } from '@/ui/bars/ProgressBar'
import { Title } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface AmountHeaderProps {
  invoice: Invoice
  /** The invoice may lack its last payment. No sum is better than a wrong one. */
  hidesPaidPart: boolean
}

/** What is to be paid, and how much of it has been. */
export function AmountHeader({ invoice, hidesPaidPart }: AmountHeaderProps) {
  const payable = formatMoney(invoice.total.payable)
  // Text, font size and bar all depend on this one value. If the paid text is '€ 40' and the
  // payable sum '€ 100', the title is '€ 40 / € 100' with a bar under it; without a paid part it
  // is '€ 100' alone.
  const paid = hidesPaidPart ? undefined : getPaidPart(invoice)
  // React Native takes 0 for `numberOfLines` as no limit, so two long sums wrap instead of being
  // cut off.
  return (
    <View style={styles.header}>
      <Title numberOfLines={0} style={[styles.text, paid ? styles.part : styles.whole]}>
        {paid ? `${paid.text} / ${payable}` : payable}
      </Title>
      {paid && (
        <View style={styles.barRoom}>
          <ProgressBar progress={paid.fraction} label={translate('invoices.status.matched')} style={styles.bar} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: 2 * Metrics.gridSize, paddingBottom: 2 * Metrics.gridSize },
  text: { textAlign: 'center', color: Tints.neutralLightest },
  whole: { fontSize: 24, lineHeight: 24 },
  part: { fontSize: 20, lineHeight: 20 },
  barRoom: { alignItems: 'center', marginTop: 6, paddingHorizontal: 6 * Metrics.gridSize },
  bar: { width: '100%', maxWidth: Metrics.contentMaxWidth },
})
