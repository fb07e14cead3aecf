/*
 * Offers the last choices before a work order is finalized: the document layout, signing first, or
 * finishing at once. If the draft is outdated, the text says so and all three choices disappear,
 * leaving only the way back. The chosen layout is not kept here: the picker dispatches an update
 * of the draft, and the label is read from the store again.
 */
import { selectSections } from '@/features/workorders/editor/selectors'
import { StyleSheet, Text } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { animations, icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { navigationService } from '@/core/navigation/navigationService'
import type { ScreenProps } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import {
  selectCurrentDocumentTemplate,
  selectDocumentTemplates,
} from '@/features/workorders/finalize/documentTemplates'
import { selectIsOutdated } from '@/features/workorders/draft/selectors'
import { getSectionName } from '@/features/workorders/customFields/fields'
import { useWayOut } from '@/features/workorders/lifecycle/leaveWorkOrder'
import { translate } from '@/localisation/translate'
import { PickerRow } from '@/pickers/generic/rows'
import type { SingleSelectProps } from '@/pickers/types'
import type { DocumentTemplate } from '@/records/types/account'
import { actionCreators } from '@/records/workOrders/actions'
import { PressArea } from '@/ui/controls/PressArea'
import { Message } from '@/ui/feedback/Message'
import { ModalFrame } from '@/ui/frame/ModalFrame'
import { useBackInFront } from '@/ui/navigation/useBackInFront'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { Meta } from '@/ui/text/typography'
import { Tints } from '@/ui/tokens/tints'
import { BackHeader, Footer } from './parts'
import { useFinalize } from './useFinalize'

/** The last stop at which a work order is still a draft. */
export function FinalizeScreen({ fromOverview }: ScreenProps<typeof ROUTES.MENU_WORK_ORDERS_FINALIZE>) {
  const dispatch = useDispatch()
  // Used for tracking only. This list also counts pictures that are still on their way, unlike
  // `selectShownSections`.
  const sections = useSelector(selectSections)
  const isOutdated = useSelector(selectIsOutdated)
  const finalize = useFinalize()
  const leave = useWayOut()
  const close = useCloseScreen()
  // From the overview there is no editor to return to, so going back takes the way out of the work
  // order; otherwise closing this screen is enough. The header's button and `useBackInFront` share
  // the result, so both lead to the same place.
  const goBack = fromOverview ? leave : close
  useBackInFront(goBack)

  function sign() {
    navigationService.open({ routeName: ROUTES.MENU_WORK_ORDERS_SIGNING })
    // Reports the names of the draft's sections along with the event, in the order of the cards.
    dispatch(track(EVENTS.WORK_ORDER.STARTED_SIGNING, undefined, sections.map(getSectionName)))
  }
  // `finalize` is wrapped in an arrow function so that the press event does not reach it as an
  // argument.
  return (
    <ModalFrame>
      <BackHeader
        text={translate(fromOverview ? 'work_orders.back_to_overview' : 'work_orders.back_to_work_order')}
        onPress={goBack}
      />
      <Message
        picture={animations.finalizeWorkOrder}
        title={translate('work_orders.finish_your_work_order')}
        text={translate(isOutdated ? 'work_orders.changed_elsewhere' : 'work_orders.add_signature_before_finalizing')}
      >
        {!isOutdated && <DocumentLayout />}
      </Message>
      {!isOutdated && (
        <Footer
          outlined={{ text: translate('work_orders.sign_first'), icon: icons.sign, onPress: sign }}
          filled={{ text: translate('work_orders.finish_now'), icon: icons.checkmark, onPress: () => finalize() }}
        />
      )}
    </ModalFrame>
  )
}

/**
 * The default template goes by the translated word and not by its own name, and so does a missing
 * one. Any other template shows its name.
 */
const createDocumentTemplateString = (template: DocumentTemplate | null) =>
  template && !template.is_default ? template.name : translate('default')

/** Shows only where there is something to choose. */
function DocumentLayout() {
  const dispatch = useDispatch()
  const documentTemplates = useSelector(selectDocumentTemplates)
  const current = useSelector(selectCurrentDocumentTemplate)
  // With no template or a single one there is no choice, so the row is left out. This comes after
  // the hooks, since the number of templates can change between renders.
  if (documentTemplates.length < 2) return null

  const choose = () =>
    navigationService.open({
      routeName: ROUTES.MODALS_SINGLE_SELECT,
      params: {
        title: translate('work_orders.select_document_layout'),
        tabs: {
          documentTemplates: {
            data: documentTemplates,
            renderItem: (template) => <PickerRow title={createDocumentTemplateString(template)} />,
          },
        },
        onSelect(template) {
          // The picker can report no template; then nothing is sent and the draft keeps its
          // layout. Otherwise only the template's id goes into the update.
          if (template) dispatch(actionCreators.updateDraftWorkOrder.request({ document_template_id: template.id }))
        },
      } satisfies SingleSelectProps<DocumentTemplate>,
    })
  return (
    <PressArea onPress={choose} style={styles.layout}>
      <Meta numberOfLines={2} style={styles.layoutText}>
        {`${translate('work_orders.document_layout')}: `}
        <Text style={styles.link}>{createDocumentTemplateString(current)}</Text>
      </Meta>
    </PressArea>
  )
}

/**
 * The minimum height keeps a one-line label large enough for a thumb.
 */
const styles = StyleSheet.create({
  layout: { minHeight: 44, justifyContent: 'center' },
  layoutText: { textAlign: 'center', color: Tints.tealDarkest },
  link: { color: Tints.aquaDark },
})
