import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useDispatch } from 'react-redux'
import { icons } from '@/common/assets/images'
import { Interrupted, type RequestActions } from '@/core/kit/requests'
import { showError } from '@/core/toasts/showError'
import { actionCreators } from '@/features/deals/detail/actions'
import { Phase } from '@/features/deals/detail/Phase'
import { dealPhaseList, phaseHistorySelectorFactory } from '@/features/deals/phases/selectors'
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

interface PhasesTabProps {
  dealId: string
  status: DealStatus
}

export const PhasesTab = (props: PhasesTabProps) => (
  <DetailColumn>
    <DetailSection>
      <StatusSelect {...props} />
    </DetailSection>
    <Timeline dealId={props.dealId} />
  </DetailColumn>
)

function StatusSelect({ dealId: id, status }: PhasesTabProps) {
  const win = useEveryPress(actionCreators.winDeal)
  const lose = useEveryPress(actionCreators.loseDeal)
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

function Timeline({ dealId }: { dealId: string }) {
  const phases = useSelectorFor(phaseHistorySelectorFactory, dealId)
  const move = useEveryPress(actionCreators.moveDeal)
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

/** Unlike `useRequest` it takes every press: a slip of the finger is put right by another at once. */
function useEveryPress<P>(actions: RequestActions<P, void>) {
  const dispatch = useDispatch()
  const [pending, setPending] = useState<P>()
  function send(payload: P) {
    setPending(payload)
    dispatch(
      actions.request(payload, {
        answer(outcome) {
          setPending((last) => (last === payload ? undefined : last))
          if ('error' in outcome && !(outcome.error instanceof Interrupted)) showError(outcome.error)
        },
      }),
    )
  }
  return { pending, send }
}

const styles = StyleSheet.create({
  spinner: { marginHorizontal: Metrics.gridSize },
})
