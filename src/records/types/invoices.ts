/*
 * Describes an invoice with its state, its payments, its totals and the party it is addressed to.
 * Amounts are `Money` throughout, so each one carries its own currency.
 */
import type { DateTime, Day, Money, Reference } from './common'

export type InvoiceStatus = 'draft' | 'outstanding' | 'matched'

interface InvoiceTax {
  /** 0.21 is 21%. */
  readonly rate: number
  /**
   * The amount that `rate` applies to: at a rate of 0.21, a taxable amount of 100 gives a tax of
   * 21.
   */
  readonly taxable: Money
  readonly tax: Money
}

export interface Invoice {
  readonly id: string
  readonly status: InvoiceStatus
  readonly invoice_number?: string | null
  readonly invoice_date?: Day | null
  readonly due_on?: Day | null
  readonly paid: boolean
  readonly paid_at?: DateTime | null
  /**
   * Each payment wraps its amount one level deeper, as `payment.amount`. The list itself may be
   * missing.
   */
  readonly payments?: readonly { readonly payment: Money }[] | null
  readonly total: {
    readonly tax_exclusive: Money
    readonly tax_inclusive: Money
    readonly payable: Money
    /** What is still to be paid. */
    readonly due: Money
    readonly taxes: readonly InvoiceTax[]
  }
  readonly invoicee: {
    readonly name: string
    readonly vat?: string | null
    readonly vat_number?: string | null
    /**
     * The name beside this reference is optional, while the invoicee's own `name` above is
     * required.
     */
    readonly customer: Reference<'contact' | 'company'> & { readonly name?: string | null }
    readonly for_attention_of?: { readonly name: string; readonly contact?: Reference<'contact'> | null } | null
  }
  readonly department?: (Reference & { readonly name: string }) | null
  readonly discounts?: readonly { readonly description: string; readonly type: string; readonly value: number }[] | null
}
