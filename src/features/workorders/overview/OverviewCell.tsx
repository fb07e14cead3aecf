/*
 * Draws one row of a list of work orders: a heading, a customer line if there is one, the address
 * and a state label. The texts and the deletion flag come from the summary hook, while the address
 * is put together here. A press hands the whole work order back to the parent. While the order is
 * being deleted, a spinner takes the place of the cell, so the row can't be pressed.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { StateLabel } from '@/features/workorders/StateLabel'
import { translate } from '@/localisation/translate'
import type { WorkOrder } from '@/records/types/workOrders'
import { NO_COUNTRY } from '@/ui/addresses/addressTexts'
import { Spinner } from '@/ui/feedback/Spinner'
import { ExtraInfo } from '@/ui/labels/ExtraInfo'
import { type RowPlace, SectionRow } from '@/ui/pagedList/SectionRow'
import { TableCell } from '@/ui/rows/TableCell'
import { Meta, Title } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { useSummary } from './useSummary'

/**
 * The row is memoized, so the parent should pass the same press handler between renders; a new
 * function each time makes every row render again.
 */
interface OverviewCellProps extends RowPlace {
  workOrder: WorkOrder
  onWorkOrderPress: (workOrder: WorkOrder) => void
}

/** A work order of any day but today. */
export const OverviewCell = memo(function OverviewCell({ workOrder, onWorkOrderPress, ...place }: OverviewCellProps) {
  const { heading, customerLine, isBeingDeleted } = useSummary(workOrder)
  // An empty string when nothing is known of the place; the row then shows a translated text
  // without the marker.
  const address = toOneLine(workOrder.location)
  return (
    <SectionRow {...place}>
      {isBeingDeleted ? (
        <Spinner color={Tints.mint} style={styles.row} />
      ) : (
        <TableCell onPress={() => onWorkOrderPress(workOrder)} style={styles.row}>
          <TableCell.TitleGroup>
            <TableCell.Title>
              <Title>{heading}</Title>
            </TableCell.Title>
            {customerLine ? (
              <TableCell.Subtitle>
                <Meta>{customerLine}</Meta>
              </TableCell.Subtitle>
            ) : null}
            <TableCell.Subtitle>
              <ExtraInfo
                icon={address ? icons.markerSmall : undefined}
                iconStyle={styles.marker}
                text={address || translate('work_orders.no_location_or_description')}
              />
            </TableCell.Subtitle>
          </TableCell.TitleGroup>
          <View style={styles.label}>
            <StateLabel state={workOrder.state} />
          </View>
        </TableCell>
      )}
    </SectionRow>
  )
})

/**
 * Empty pieces are filtered out before joining, so they leave no stray separators. "Main Street
 * 1", "1234", "Town" and country "X" give "Main Street 1 1234 Town, X"; without the city, a space
 * comes before the country instead of the comma.
 */
function toOneLine(location: WorkOrder['location']) {
  const { line_1, postal_code, city, country } = location ?? {}
  const place = [line_1, postal_code, city].filter(Boolean).join(' ')
  return [place, country !== NO_COUNTRY && country].filter(Boolean).join(city ? ', ' : ' ')
}

/**
 * The spinner and the cell share the row style, so both keep the same minimum height.
 */
const styles = StyleSheet.create({
  row: { minHeight: 8 * Metrics.gridSize },
  marker: { tintColor: Tints.neutralDark },
  label: { marginRight: Metrics.gridSize },
})
