/*
 * Follows a work order from the building of its PDF to the moment the user leaves. One `stage`,
 * derived from the stored errors, the send hook and the building flag, decides whether progress, a
 * failure or the document with its footer is shown. The PDF is asked for in the viewer stage
 * alone. The back button, "Done", editing and the back handler all go through `leave`, which
 * freezes the stage and takes effect once. A failure offers to repeat the stored request that
 * failed, or else to edit the draft.
 */
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { animations, icons, illustrations } from '@/common/assets/images'
import { errorLines } from '@/core/errors'
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { actionCreators as toasts } from '@/core/toasts/actions'
import type { RootState } from '@/core/root/rootState'
import { PdfPages } from '@/extensions/documents/PdfPages'
import { ShareButton } from '@/extensions/documents/ShareButton'
import { usePDF } from '@/extensions/documents/usePDF'
import { StateLabel } from '@/extensions/workOrders/StateLabel'
import { selectDraft } from '@/features/workorders/draft/selectors'
import { Footer } from '@/features/workorders/finalize/parts'
import { useFinalize } from '@/features/workorders/finalize/useFinalize'
import { NoAnswer, PicturesFailed } from '@/features/workorders/lifecycle/errors'
import { useWayOut } from '@/features/workorders/lifecycle/leaveWorkOrder'
import {
  selectErrors,
  selectFailedFinalize,
  selectFailedSend,
  selectIsBuilding,
} from '@/features/workorders/lifecycle/selectors'
import { translate } from '@/localisation/translate'
import { workOrderTemplateList } from '@/records/mailTemplates/selectors'
import { actionCreators } from '@/records/workOrders/actions'
import { selectBaseRoute, selectWorkOrderByIdSelectorFactory } from '@/records/workOrders/selectors'
import { Divider } from '@/ui/bars/Divider'
import { ListMissing } from '@/ui/feedback/ListMissing'
import { Message, MessageButton } from '@/ui/feedback/Message'
import { ModalFrame } from '@/ui/frame/ModalFrame'
import { Header } from '@/ui/header/Header'
import { TitleBar } from '@/ui/header/TitleBar'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'
import { useBackInFront } from '@/ui/navigation/useBackInFront'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { useSend } from './useSend'

/**
 * 'building' and 'sending' are also pieces of keys: `${stage}WorkOrder` picks the animation and
 * `work_orders.${stage}_work_order` the title. Renaming a stage means renaming those as well.
 */
type Stage = 'building' | 'sending' | 'error' | 'viewer'

/** Waits for the service's document, shows it, and sends it to the customer. */
export function WorkOrderPdfScreen({ workOrderId, parentIsOverview }: ScreenProps<typeof ROUTES.MENU_WORK_ORDERS_PDF>) {
  const dispatch = useDispatch()
  const isBuilding = useSelector(selectIsBuilding)
  const errors = useSelector(selectErrors)
  const storedState = useSelectorFor(selectWorkOrderByIdSelectorFactory, workOrderId)?.state
  const send = useSend(workOrderId)
  const wayOut = useWayOut()
  const baseRoute = useSelector(selectBaseRoute)

  // Leaving empties the store while the screen still slides away. It must not ask for a document then.
  const [stageWhenLeft, setStageWhenLeft] = useState<Stage>()
  // The order matters. An error outranks a send that has started, because `send.hasStarted` stays
  // true after a failure. For the same reason a repeated send shows as 'sending' again once the
  // error is gone, and not as 'viewer'.
  const stage = stageWhenLeft ?? (errors ? 'error' : send.hasStarted ? 'sending' : isBuilding ? 'building' : 'viewer')
  // The id is held back until the viewer stage, since before that the document is still being
  // built, is being sent or has failed.
  const pdf = usePDF('workOrders', stage === 'viewer' ? workOrderId : undefined, 'workorder')
  // The record is fetched again after finalizing, and may not have come.
  const state = stage === 'viewer' && storedState === 'draft' ? 'finalized' : storedState
  // A work order that has been sent is just shown, without the footer. A state that isn't known
  // yet doesn't block sending.
  const canSend = stage === 'viewer' && state !== 'sent'
  // "Done" and the back button exclude each other: where "Done" is offered, the title bar has no
  // back button. Coming from the overview there is no "Done", so the back button stays.
  const offersDone = canSend && !parentIsOverview

  // A ref and not state: a second press before the next render would still read the old state, but
  // it sees the ref at once.
  const hasLeft = useRef(false)
  // The stage is kept before `wayOut` runs. Otherwise, leaving from 'error' would clear the
  // errors, turn the stage into 'viewer' and start a download on a screen that is going away. The
  // toast is for a finished work order, not for one that is left to be edited or after a failure.
  function leave({ isDone }: { isDone: boolean }) {
    if (hasLeft.current) return
    hasLeft.current = true
    setStageWhenLeft(stage)
    wayOut()
    if (isDone) dispatch(toasts.showToast({ title: translate('work_orders.work_order_finalised'), isClearable: true }))
  }
  // Leaves first and asks for the draft after that, because leaving empties the store that the
  // draft is to be loaded into.
  function edit() {
    leave({ isDone: false })
    dispatch(actionCreators.showDraftWorkOrderRequest({ id: workOrderId, baseRoute }))
  }
  // Going back from the viewer counts as finishing unless the overview is the parent, so it shows
  // the same toast as "Done". From any other stage it leaves silently.
  useBackInFront(() => leave({ isDone: stage === 'viewer' && !parentIsOverview }))

  return (
    <ModalFrame>
      <TitleBar
        light
        left={!offersDone && <Header.BackButton onPress={() => leave({ isDone: false })} />}
        title={translate('work_orders.menu_title')}
        status={state && <StateLabel state={state} />}
      >
        {pdf.file && <ShareButton file={pdf.file} />}
      </TitleBar>
      <Divider wide />
      {(stage === 'building' || stage === 'sending') && (
        <Message
          picture={animations[`${stage}WorkOrder`]}
          title={translate(`work_orders.${stage}_work_order`)}
          text={translate(stage === 'building' ? 'work_orders.saving_pdf' : 'work_orders.sending_pdf')}
        />
      )}
      {Boolean(errors) && <Failure id={workOrderId} error={errors} onEdit={edit} />}
      {stage === 'viewer' && <PdfPages pdf={pdf} />}
      {canSend && (
        <View style={styles.strip}>
          <Divider wide />
          {send.hasAddress && <ListMissing list={workOrderTemplateList} />}
          <Footer
            outlined={
              send.isPossible && {
                text: translate('work_orders.send'),
                icon: icons.mail,
                onPress: send.handleSendPress,
              }
            }
            filled={
              offersDone && {
                text: translate('done'),
                icon: icons.checkmark,
                onPress: () => leave({ isDone: true }),
              }
            }
          />
        </View>
      )}
    </ModalFrame>
  )
}

/** Finalizing can be tried again with the same signature: the customer needn't sign twice. */
function Failure({ id, error, onEdit }: { id: string; error: unknown; onEdit: () => void }) {
  // Two requests may have failed, and the store keeps what each was asked with. These stored
  // arguments are what makes a retry possible without asking the user for anything again.
  const dispatch = useDispatch()
  const failedFinalize = useSelector(selectFailedFinalize)
  const failedSend = useSelector(selectFailedSend)
  const hasEnded = useSelector((state: RootState) => Boolean(selectDraft(state, id)?.end))
  const finalize = useFinalize()

  // No answer doesn't mean that nothing was done: the mail may have gone out. The title then says
  // "perhaps", and the retry passes the doubt on with the request.
  const isInDoubt = error instanceof NoAnswer
  const notSent = isInDoubt ? 'work_orders.perhaps_sent' : 'work_orders.not_sent'
  const reasons = errorLines(error, failedSend ? 'communication.something_went_wrong' : 'work_orders.error_pdf')
  // A failed send comes first, since a work order that could be sent needs no second finalizing.
  // With neither request stored, `retry` is empty and the branch below takes over.
  const retry = failedSend
    ? () => dispatch(actionCreators.sendWorkOrder.request({ ...failedSend, isInDoubt }))
    : failedFinalize && (() => finalize(failedFinalize))

  // Somebody else has changed it: the customer has to see that before signing again.
  if (!retry) {
    // With nothing to repeat, the reasons themselves become the title. Editing is offered as long
    // as the draft has no `end`.
    return (
      <Message picture={illustrations.puzzle} title={reasons.join('\n')}>
        {!hasEnded && <MessageButton text={translate('work_orders.edit')} onPress={onEdit} />}
      </Message>
    )
  }
  // When pictures are what failed there is a second way on: the same finalize request with
  // `despitePictures` added, so the signature is kept here too.
  return (
    <Message
      picture={illustrations.noInternet}
      title={translate(failedSend ? notSent : 'work_orders.pdf_not_available')}
      text={reasons.join('\n')}
    >
      <MessageButton text={translate('alert.retry')} onPress={retry} />
      {error instanceof PicturesFailed && (
        <MessageButton
          text={translate('work_orders.finalise_anyway')}
          onPress={() => finalize({ ...failedFinalize, despitePictures: true })}
        />
      )}
    </Message>
  )
}

const styles = StyleSheet.create({
  strip: { minHeight: 4 * Metrics.gridSize, backgroundColor: Tints.neutralLightest },
})
