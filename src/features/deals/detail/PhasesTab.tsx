/*
 * Lets the user change a deal's status and phase. Both parts send their changes through the
 * `changes` object of the screen, and neither alters the deal itself: the status and phases shown
 * come from the props and the store, and a spinner marks what was pressed until the deal has been
 * read again. The timeline combines the list of phases with this deal's history by way of a
 * selector.
 */
import { StyleSheet, View } from 'react-native'
import { icons } from '@/common/assets/images'
import { Phase } from '@/features/deals/detail/Phase'
import { dealPhaseList, phaseHistorySelectorFactory } from '@/features/deals/phases/selectors'
import type { DealChanges } from '@/features/deals/detail/useDealChanges'
import { translate } from '@/localisation/translate'
import { isAndroidLook } from '@/platform/device'
import { showActionSheet } from '@/platform/dialogs'
import { DEAL_STATUS_TYPES } from '@/records/deals/actions'
import type { DealStatus } from '@/records/types/deals'
import { DetailColumn } from '@/ui/detail/DetailColumn'
import { DetailSection } from '@/ui/detail/DetailSection'
import { ListMissing } from '@/ui/feedback/ListMissing'
import { Spinner } from '@/ui/feedback/Spinner'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'
import { TableCell } from '@/ui/rows/TableCell'
import { Body, Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/**
 * Passed whole to both parts, each of which takes what it needs.
 */
interface PhasesTabProps {
  dealId: string
  status: DealStatus
  changes: DealChanges
}

export const PhasesTab = (props: PhasesTabProps) => (
  <DetailColumn hasBandOnTop>
    <DetailSection>
      <StatusSelect {...props} />
    </DetailSection>
    <Timeline {...props} />
  </DetailColumn>
)

/**
 * The status shown is still the old one while the spinner turns. A status outside the known types
 * gives an empty text, so that no translation is looked up under a key made from it.
 */
function StatusSelect({ dealId: id, status, changes: { win, lose } }: PhasesTabProps) {
  // Offers won and lost only, whatever the present status is. Moving to a phase goes through the
  // timeline.
  const choose = () =>
    showActionSheet({
      title: translate('deal.status.status'),
      options: [
        { text: translate('deal.status.won'), onPress: () => win.send({ id }) },
        { text: translate('deal.status.lost'), onPress: () => lose.send({ id }) },
      ],
      cancelText: isAndroidLook ? undefined : translate('alert.cancel'),
    })
  return (
    <TableCell onPress={choose}>
      <TableCell.TitleGroup>
        <TableCell.Title>
          <Meta>{translate('deal.status.status')}</Meta>
        </TableCell.Title>
        <TableCell.Subtitle>
          <Body>{Object.values(DEAL_STATUS_TYPES).includes(status) ? translate(`deal.status.${status}`) : ''}</Body>
        </TableCell.Subtitle>
      </TableCell.TitleGroup>
      {win.pending || lose.pending ? (
        <Spinner color={Tints.mint} style={styles.spinner} />
      ) : (
        <TableCell.Icon icon={icons.chevronDown} />
      )}
    </TableCell>
  )
}

function Timeline({ dealId, changes: { move } }: PhasesTabProps) {
  // With no phases there is nothing to draw, so the notice about the missing list takes the place
  // of the whole section.
  const phases = useSelectorFor(phaseHistorySelectorFactory, dealId)
  // Past this point there is at least one phase. With exactly one, it is both first and last and
  // has no coloured line. Since `move` remembers just the latest press, pressing offer right after
  // slip takes the spinner from slip to offer.
  if (phases.length === 0) return <ListMissing list={dealPhaseList} />
  return (
    <DetailSection>
      <View>
        {phases.map((phase, place) => (
          <Phase
            key={phase.id}
            phase={phase}
            isFirst={place === 0}
            isLast={place === phases.length - 1}
            isPending={move.pending?.phase_id === phase.id}
            onPress={() => move.send({ id: dealId, phase_id: phase.id })}
          />
        ))}
      </View>
    </DetailSection>
  )
}

const styles = StyleSheet.create({
  spinner: { marginHorizontal: Metrics.gridSize },
})
