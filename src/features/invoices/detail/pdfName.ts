import { translate } from '@/localisation/translate'

/** The number "2024 / 15" gives "Invoice_2024_15.pdf". */
export const getPdfName = (number: string | null | undefined) =>
  `${translate('invoices.invoice')}_${(number ?? '').replaceAll('/', '').replace(/\s+/g, '_')}.pdf`
