/*
 * Shows a coloured label for a closed deal, mint when won and ruby when lost, and nothing for
 * other statuses. The check comes before the translation, so only those two need a text under
 * `deal.status.`.
 */
import { StyleSheet } from 'react-native'
import { translate } from '@/localisation/translate'
import { STATUS } from '@/records/deals/actions'
import type { Deal } from '@/records/types/deals'
import { StatusLabel } from '@/ui/labels/StatusLabel'
import { Metrics } from '@/ui/tokens/metrics'

/** Marks a deal that is won or lost. Others have no label. */
export const DealStatusLabel = ({ status, light }: { status: Deal['status']; light?: boolean }) =>
  status === STATUS.WON || status === STATUS.LOST ? (
    <StatusLabel
      text={translate(`deal.status.${status}`)}
      type={status === STATUS.WON ? 'mint' : 'ruby'}
      light={light}
      containerStyle={styles.label}
    />
  ) : null

const styles = StyleSheet.create({
  label: { marginRight: Metrics.gridSize },
})
