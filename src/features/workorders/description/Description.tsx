/*
 * Shows the description of the open draft on a card and lets the user edit it in a modal. The card
 * reads the draft and opens the modal by its route. The modal takes a copy of the text when it
 * opens, works on that copy, and sends it as one change of the draft on saving. The pending state
 * and the error of that change drive the header, the status line and the lock on the field.
 */
import { useState } from 'react'
import { StyleSheet, TextInput } from 'react-native'
import { useSelector } from 'react-redux'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { CollapsableText, ValueCard } from '@/ui/sheet/PullSheetCard'
import { selectDescription } from '@/features/workorders/draft/selectors'
import { useChange } from '@/features/workorders/draft/useChange'
import { trackInEditor } from '@/features/workorders/editor/analytics'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/workOrders/actions'
import { Divider } from '@/ui/bars/Divider'
import { SaveStatus } from '@/ui/feedback/SaveStatus'
import { Lockable } from '@/ui/frame/Lockable'
import { ModalFrame } from '@/ui/frame/ModalFrame'
import { Header } from '@/ui/header/ModalHeader'
import { FontStyles } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/**
 * The selector is a hook of this card and not of the text inside it, so it has to run on each
 * render, without a condition around it.
 */
export const DescriptionOverviewCard = () => (
  <ValueCard
    title={translate('work_orders.comments')}
    onPress={() => navigationService.open({ routeName: ROUTES.MODALS_WORK_ORDERS_DESCRIPTION })}
  >
    <CollapsableText text={useSelector(selectDescription)} />
  </ValueCard>
)

/**
 * An emptied text is sent as null and not as an empty string: "  Fixed  " goes out as "Fixed", and
 * "   " as null. The header offers removal only when there was a text and the field is now
 * completely empty.
 */
export function DescriptionModal() {
  // The selector runs on each render, but useState keeps only its first answer. A change of the
  // draft while the modal is open therefore doesn't replace what is being typed.
  const [stored] = useState(useSelector(selectDescription) ?? '')
  const [text, setText] = useState(stored)
  const save = useChange(actionCreators.updateDraftWorkOrder, () => {
    if (!stored) trackInEditor('ADDED_DESCRIPTION')
  })
  // A stored text of nothing but spaces counts as none here, and gets the title for adding.
  const isStored = stored.trim() !== ''

  return (
    <ModalFrame>
      <Header
        title={translate(isStored ? 'work_orders.edit_comments' : 'work_orders.add_comments')}
        removeText={isStored && text === '' ? translate('work_orders.remove') : undefined}
        isSaving={save.isPending}
        onSave={() => save.send({ description: text.trim() || null })}
      />
      <Divider wide light />
      <SaveStatus isBusy={save.isPending} error={save.error} />
      <Lockable isLocked={save.isPending} style={styles.place}>
        <TextInput
          autoFocus
          multiline
          accessibilityLabel={translate('work_orders.comments')}
          placeholder={translate('work_orders.add_comment_to_workorder')}
          placeholderTextColor={Tints.neutralDarkest}
          value={text}
          onChangeText={setText}
          style={styles.input}
        />
      </Lockable>
    </ModalFrame>
  )
}

/**
 * The font size has to follow the spread, or the body style would win. The vertical alignment is
 * for Android, which otherwise centres the text in a tall field.
 */
const styles = StyleSheet.create({
  place: { flex: 1 },
  input: {
    ...FontStyles.body,
    flex: 1,
    padding: 2 * Metrics.gridSize,
    fontSize: 14,
    textAlignVertical: 'top',
    color: Tints.tealDarkest,
    backgroundColor: Tints.neutralLightest,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
})
