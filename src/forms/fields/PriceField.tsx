/*
 * Puts a currency around a `NumberField`: the typed text becomes an amount, and the two go to the
 * form together as one price. The text is held here while the report to the form may come later,
 * so leaving the field has to flush it.
 */
import { memo, useState } from 'react'
import { StyleSheet } from 'react-native'
import { useSelector } from 'react-redux'
import { selectAccountCurrency } from '@/records/departments/selectors'
import type { Money } from '@/records/types/common'
import { Body } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { useLateReport } from '../kit/lateReports'
import type { FieldProps } from '../kit/types'
import { NumberField } from './NumberField'
import { readNumber } from './numberText'
import type { TypedProps } from './TextField'
import { type NumberRules, useNumberText } from './useNumberTyping'

/** An amount of money. A price keeps its currency; a new one takes the account's. Emptied, it is no price: null. */
export const PriceField = memo(function PriceField(props: FieldProps<Money, Money | null> & TypedProps & NumberRules) {
  const { value, onChange, onBlur, ...rest } = props
  const accountCurrency = useSelector(selectAccountCurrency)
  // Outlives the moment in which the amount is wiped to type another.
  const [ownCurrency, setOwnCurrency] = useState(value?.currency)
  // Setting state while rendering makes React render again at once, and the comparison ends that
  // after one round. A null value is skipped, which is what keeps the currency of a wiped price.
  if (value && value.currency !== ownCurrency) setOwnCurrency(value.currency)
  const currency = ownCurrency || accountCurrency

  const [{ text }, hold] = useNumberText(value?.amount ?? null)
  const late = useLateReport(onChange)

  function change(typed: string | null) {
    const amount = readNumber(typed)
    // The text is kept beside its number, since the number alone forgets how it was typed: "12.50"
    // would come back as 12.5.
    hold({ text: typed ?? '', number: amount })
    late.report(amount === null ? null : { currency, amount })
  }

  return (
    <NumberField
      {...rest}
      required={false}
      value={text}
      onChange={change}
      onBlur={() => {
        // Flushed first, so that the form has the last amount before it hears that the field was
        // left.
        late.flush()
        onBlur?.()
      }}
      suffix={<Body style={[styles.currency, !text && styles.unused]}>{currency}</Body>}
    />
  )
})

const styles = StyleSheet.create({
  currency: { marginLeft: Metrics.gridSize, color: Tints.neutralDarkest },
  unused: { color: Tints.neutral },
})
