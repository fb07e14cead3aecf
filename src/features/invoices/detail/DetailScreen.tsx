/*
 * Shows one invoice with its amounts, its parties and the actions for its status. `RecordScreen`
 * gets the id, the permission and the fetch, and hands over the invoice and how its loading
 * stands. The inner component joins these with a second state kept for the invoice's id, which
 * tells whether the invoice is outdated and which error came last. The status shown depends on
 * today's date as well as on the invoice.
 */
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { actionCreators } from '@/features/invoices/detail/actions'
import { AmountHeader } from '@/features/invoices/detail/AmountHeader'
import { AmountSection } from '@/features/invoices/detail/AmountSection'
import {
  CustomerSection,
  DepartmentSection,
  ForAttentionOfSection,
  PaidSection,
  PDFSection,
} from '@/features/invoices/detail/sections'
import { invoiceDetailSelectorFactory } from '@/features/invoices/detail/selectors'
import { useStatusActions } from '@/features/invoices/detail/useStatusActions'
import { getDaysOverdue } from '@/features/invoices/overdue'
import { selectInvoiceByIdSelectorFactory } from '@/features/invoices/records/selectors'
import { translate } from '@/localisation/translate'
import type { Invoice } from '@/records/types/invoices'
import { Detail, DetailPlaceholder } from '@/ui/detail/Detail'
import { DetailColumn } from '@/ui/detail/DetailColumn'
import { RecordScreen } from '@/ui/detail/RecordScreen'
import type { LoadStatus } from '@/ui/kit/useLoad'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'
import { useToday } from '@/ui/kit/useToday'
import type { WhenRenewed } from '@/ui/kit/useWhenRenewed'
import { StatusLabel } from '@/ui/labels/StatusLabel'

export const DetailScreen = ({ invoiceId: id }: ScreenProps<typeof ROUTES.MENU_INVOICES_DETAIL>) => (
  <RecordScreen
    id={id}
    permission={PERMISSION_MODULES.INVOICES}
    actions={actionCreators.fetchInvoiceDetail}
    request={id}
    selectorFor={selectInvoiceByIdSelectorFactory}
  >
    {(invoice, load, whenRenewed) => <InvoiceDetail invoice={invoice} load={load} whenRenewed={whenRenewed} />}
  </RecordScreen>
)

/**
 * The keys double as the set of statuses that have a colour and a translation. 'overdue' is worked
 * out from the date further down, and then takes the place of the invoice's own status.
 */
const labelTypes = { draft: 'neutral', outstanding: 'violet', matched: 'mint', overdue: 'ruby' } as const

interface InvoiceDetailProps {
  invoice: Invoice
  load: LoadStatus
  whenRenewed: WhenRenewed<Invoice>
}

function InvoiceDetail({ invoice, load, whenRenewed }: InvoiceDetailProps) {
  const { invoicee } = invoice
  // Kept beside the invoice itself. Its `errors` replace the error of `load` below. Together with
  // `isOutdated` they decide on the paid part: it is hidden only if the invoice is outdated and
  // there is an error too. An outdated invoice without an error still shows it.
  const detail = useSelectorFor(invoiceDetailSelectorFactory, invoice.id)
  // Depends on today as well, so an invoice can become overdue without any new data.
  const daysOverdue = getDaysOverdue(invoice, useToday())
  // Above the placeholder: its dialog may be answered after a renewal, as when the connection was lost meanwhile.
  const statusActions = useStatusActions(invoice, detail, whenRenewed)
  // What a list has brought, maybe hours ago, isn't shown: its amounts may have changed.
  if (load.isPending && !load.hasLoaded) return <DetailPlaceholder load={load} />

  // One day too late is enough: an 'outstanding' invoice with `daysOverdue` at 1 is shown as
  // 'overdue', at 0 still as 'outstanding'.
  const status = daysOverdue > 0 ? 'overdue' : invoice.status
  // The service may know a status that this version doesn't: the number then stands alone.
  const isKnown = Object.hasOwn(labelTypes, status)
  // `trim` takes away the space that is left when one of the parts is missing. A draft without a
  // number shows just its status, and an unknown status with number '12' shows '12'. With neither,
  // the text is empty and the screen gets no status label.
  const label = `${isKnown ? translate(`invoices.status.${status}`) : ''} ${invoice.invoice_number ?? ''}`.trim()
  return (
    <Detail
      // The last fetch may be the one that followed a booking or a payment.
      load={{ ...load, error: detail.errors }}
      title={invoicee.for_attention_of?.contact ? invoicee.for_attention_of.name : invoicee.name}
      status={label ? <StatusLabel type={isKnown ? labelTypes[status] : 'neutral'} text={label} /> : undefined}
      bar={<AmountHeader invoice={invoice} hidesPaidPart={detail.isOutdated && Boolean(detail.errors)} />}
    >
      <DetailColumn>
        {statusActions}
        <AmountSection total={invoice.total} />
        <PDFSection invoice={invoice} />
        <PaidSection invoice={invoice} daysOverdue={daysOverdue} />
        <CustomerSection invoicee={invoicee} />
        <ForAttentionOfSection invoicee={invoicee} />
        <DepartmentSection departmentId={invoice.department?.id} />
      </DetailColumn>
    </Detail>
  )
}
