/*
 * Draws the blocks of an invoice's detail screen: PDF, dates, customer, the person it is meant
 * for, and department. The invoice's data comes in as props, and a block or row whose data is
 * missing is left out. DepartmentSection alone reads the store, because it is given just an id.
 * Presses lead away from the screen, to the PDF or to the record of a customer or contact.
 */
import { StyleSheet, View } from 'react-native'
import { useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { navigationService } from '@/core/navigation/navigationService'
import { openRecord } from '@/core/navigation/openRecord'
import { ROUTES } from '@/core/navigation/routes'
import { getPdfName } from '@/features/invoices/detail/pdfName'
import { apiDateToDate, dateToLongDateString, isoToDate } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { departmentByIdSelectorFactory, departmentList } from '@/records/departments/selectors'
import type { Invoice } from '@/records/types/invoices'
import { DetailSection } from '@/ui/detail/DetailSection'
import { DetailRow, RecordRow, RowButton } from '@/ui/detail/rows'
import { Error } from '@/ui/feedback/Error'
import { ListMissing } from '@/ui/feedback/ListMissing'
import { TableCell } from '@/ui/rows/TableCell'
import { Metrics } from '@/ui/tokens/metrics'

export function PDFSection({ invoice }: { invoice: Invoice }) {
  // A draft gets no PDF row, whatever its other fields hold.
  if (invoice.status === 'draft') return null
  // The same name labels the row and goes along to the PDF screen, so the two agree.
  const filename = getPdfName(invoice.invoice_number)
  const open = () =>
    navigationService.open({ routeName: ROUTES.MODALS_INVOICEPDF, params: { invoiceId: invoice.id, filename } })
  return (
    <DetailSection>
      <DetailRow label={translate('invoices.invoice')} value={filename} onPress={open}>
        <RowButton icon={icons.pdf} isColored label={`${translate('invoices.invoice')} (PDF)`} onPress={open} />
      </DetailRow>
    </DetailSection>
  )
}

/**
 * Shows the invoice date beside either the day of payment or the day it is due, with a warning
 * above them when daysOverdue is more than 0.
 */
export function PaidSection({ invoice, daysOverdue }: { invoice: Invoice; daysOverdue: number }) {
  const { invoice_date, paid, paid_at, due_on } = invoice
  // The paid flag decides which second date is looked at. A paid invoice without paid_at does not
  // fall back to due_on: that entry is dropped, as is any entry without a date. The first and the
  // last two differ in format, so invoice_date and due_on go through apiDateToDate and paid_at
  // through isoToDate.
  const dates = [
    { label: translate('invoices.invoice_date'), date: invoice_date && apiDateToDate(invoice_date) },
    paid
      ? { label: translate('invoices.paid_at'), date: paid_at && isoToDate(paid_at) }
      : { label: translate('invoices.due_on'), date: due_on && apiDateToDate(due_on) },
  ].flatMap(({ label, date }) => (date ? { label, value: dateToLongDateString(date) } : []))
  // Without dates the block still shows when there is an overdue warning to give.
  if (dates.length === 0 && daysOverdue === 0) return null
  return (
    <DetailSection>
      <View>
        {daysOverdue > 0 && (
          <Error style={styles.overdue}>
            <Error.Container>
              <Error.Icon />
              <Error.Message>{translate('invoices.overdue_in_days', { count: daysOverdue })}</Error.Message>
            </Error.Container>
          </Error>
        )}
        <View style={styles.dates}>
          {dates.map((date) => (
            <DetailRow key={date.label} {...date} numberOfLines={0} style={styles.date} />
          ))}
        </View>
      </View>
    </DetailSection>
  )
}

export function CustomerSection({ invoicee }: Pick<Invoice, 'invoicee'>) {
  const { id, type, name } = invoicee.customer
  // Takes the first two words: of a name of three words the third is dropped, and a single word
  // leaves lastName undefined. These serve the avatar alone; the row shows invoicee.name in full.
  const [firstName, lastName] = name?.split(' ') ?? []
  // With || rather than ??, an empty vat_number also gives way to vat.
  const vat = invoicee.vat_number || invoicee.vat
  return (
    <DetailSection title={translate('invoices.customer')}>
      <RecordRow
        avatar={
          type === 'contact' && name ? (
            <TableCell.NamedAvatar id={id} firstName={firstName} lastName={lastName} />
          ) : (
            <TableCell.Avatar id={id} type={type} />
          )
        }
        name={invoicee.name}
        onPress={() => openRecord({ type: type === 'contact' ? 'contact' : 'company', id })}
      />
      {vat && <DetailRow label={translate('communication.vat')} value={vat} />}
    </DetailSection>
  )
}

export function ForAttentionOfSection({ invoicee }: Pick<Invoice, 'invoicee'>) {
  // The empty object stands in for a missing for_attention_of, so that both names can be read from
  // it.
  const { name, contact } = invoicee.for_attention_of ?? {}
  // A name without a contact shows nothing, as there would be no record to open.
  if (!contact) return null
  return (
    <DetailSection title={translate('invoices.for_attention_of')}>
      <RecordRow
        avatar={<TableCell.Avatar id={contact.id} type="contact" />}
        name={name}
        onPress={() => openRecord({ type: 'contact', id: contact.id })}
      />
    </DetailSection>
  )
}

/**
 * The department's name comes from the separately loaded list of departments. ListMissing shows
 * when the invoice has a department that isn't found and the list has not come yet. Once the list
 * has come without it, neither row shows.
 */
export function DepartmentSection({ departmentId }: { departmentId: string | undefined }) {
  const department = useSelector(departmentByIdSelectorFactory(departmentId))
  const hasCome = useSelector(departmentList.selectHasCome)
  return (
    <DetailSection>
      {department && <DetailRow label={translate('invoices.department')} value={department.name} />}
      {departmentId && !department && !hasCome && <ListMissing list={departmentList} />}
    </DetailSection>
  )
}

/**
 * With flex 1 on each, two dates share the row's width equally, and a single one takes all of it.
 */
const styles = StyleSheet.create({
  overdue: { marginTop: 2 * Metrics.gridSize },
  dates: { flexDirection: 'row' },
  date: { flex: 1 },
})
