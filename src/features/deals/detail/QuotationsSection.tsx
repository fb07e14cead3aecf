/*
 * Lists the quotations of a deal, each with its status and a way to open its PDF. The deal can
 * hold entries that are not merged with their details yet, so the section looks at the first entry
 * and at the deal's load to choose between rows, a spinner, a retry line and nothing. Within a
 * row, the touch area and the PDF button share one handler.
 */
import { StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { translate } from '@/localisation/translate'
import { QUOTATION_STATUS } from '@/records/deals/actions'
import { isMerged, type QuotationEntry } from '@/records/deals/quotations'
import type { DetailLoad } from '@/ui/detail/Detail'
import { DetailSection } from '@/ui/detail/DetailSection'
import { RowButton } from '@/ui/detail/rows'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { SpinnerRow } from '@/ui/feedback/SpinnerRow'
import { StatusLabel } from '@/ui/labels/StatusLabel'
import { TableCell } from '@/ui/rows/TableCell'
import { Body, Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'

interface QuotationsSectionProps {
  quotations?: readonly QuotationEntry[] | null
  /** Of the deal, which brings its quotations along. */
  load: DetailLoad
}

export function QuotationsSection({ quotations, load }: QuotationsSectionProps) {
  // Covers undefined, null and an empty list alike, so the title never stands above nothing.
  if (!quotations?.[0]) return null
  // The first entry answers for all of them: the list is taken to be merged as a whole or not at
  // all.
  const areLoaded = isMerged(quotations[0])
  // The screen tells of a failed load itself.
  if (!areLoaded && load.error) return null
  // Once merged, the rows stay during a reload and even after a failed one. The retry line is for
  // entries still unmerged with no load running and no error, hence the null it is given.
  return (
    <DetailSection title={translate('deal.quotations')}>
      {areLoaded ? (
        quotations.map((quotation) => <QuotationRow key={quotation.id} quotation={quotation} />)
      ) : load.isPending ? (
        <SpinnerRow />
      ) : (
        <LoadFailedLine error={null} onRetry={load.retry} />
      )}
    </DetailSection>
  )
}

function QuotationRow({ quotation }: { quotation: QuotationEntry }) {
  // An empty name counts as missing: name '' with title 'Roof' gives 'Roof'. The result is both
  // the text in the row and the file name passed to the quotation screen.
  const filename = quotation.name || quotation.title || ''
  const open = () =>
    navigationService.open({
      routeName: ROUTES.MODALS_QUOTATION,
      params: { quotationId: quotation.id, filename },
    })
  // The button stands beside the row's touch area: a screen reader can't reach one button inside another.
  return (
    <View style={styles.row}>
      <TableCell onPress={open} style={styles.cell}>
        <TableCell.TitleGroup>
          <TableCell.Title>
            <Meta>{translate('deal.quotation_title')}</Meta>
          </TableCell.Title>
          <TableCell.Subtitle>
            <Body>{filename}</Body>
          </TableCell.Subtitle>
        </TableCell.TitleGroup>
        <StatusLabel light {...labelOf(quotation)} />
      </TableCell>
      <RowButton icon={icons.pdf} isColored label={`PDF: ${filename}`} onPress={open} />
    </View>
  )
}

/**
 * The order of the checks decides: an accepted quotation is labelled accepted whether or not it is
 * marked as sent. Any other status is told apart only by `sent`.
 */
function labelOf({ status, sent }: QuotationEntry) {
  if (status === QUOTATION_STATUS.ACCEPTED)
    return { type: 'mint', text: translate('deal.quotation_status.accepted') } as const
  if (sent) return { type: 'violet', text: translate('deal.quotation_status.sent') } as const
  return { type: 'neutral', text: translate('deal.quotation_status.unsent') } as const
}

/**
 * The cell takes the width that the PDF button leaves over.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingRight: Metrics.gridSize },
  cell: { flex: 1 },
})
