/*
 * Edits or deletes a deal that exists already. The deal handed over by the caller goes into
 * `useFormRecord` with a selector and a fetch for its id, and what comes out is turned into form
 * values. These are both what the form shows as stored and the `before` that is sent along with an
 * update. Saving and deleting are separate requests, but the form follows the status of both.
 */
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { DealForm } from '@/features/deals/form/DealForm'
import { FormScreen } from '@/forms/FormScreen'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/deals/actions'
import { dealDetailSelectorFactory } from '@/records/deals/selectors'
import { toFormValues } from '@/records/deals/values'
import { accountDefaults } from '@/records/departments/selectors'
import { DeleteButton } from '@/ui/buttons/DeleteButton'
import { useFormRecord } from '@/ui/kit/useFormRecord'
import { useReferenceList } from '@/ui/kit/useReferenceList'
import { useRequest } from '@/ui/kit/useRequest'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'

export function EditScreen({ deal: opened, onDeleteSuccessful }: ScreenProps<typeof ROUTES.MODALS_DEALS_EDIT>) {
  const { id } = opened
  const deal = useFormRecord(opened, dealDetailSelectorFactory, actionCreators.fetchDeal, { id })
  const { title } = deal
  const stored = toFormValues(deal)
  const close = useCloseScreen()
  const save = useRequest(actionCreators.updateDeal, close)
  // The caller hears of the deletion first, then the screen closes.
  const remove = useRequest(actionCreators.deleteDeal, () => {
    onDeleteSuccessful()
    close()
  })
  // A deal with an amount brings its own currency, so its form needn't wait for the defaults. For
  // a deal without one `stored` is held back until they have come.
  const defaults = useReferenceList(accountDefaults)
  return (
    <FormScreen
      title={translate('deal.edit')}
      stored={deal.estimated_value || defaults.hasCome ? stored : undefined}
      load={defaults}
      status={[save, remove]}
      topMargin={4}
      onSubmit={(values) => save.send({ id, deal: values, before: stored })}
    >
      <DealForm deal={deal} />
      <DeleteButton
        text={translate('alert.delete_button.deal')}
        title={translate('alert.delete_deal', { title })}
        subTitle={translate('alert.delete_deal_copy', { title })}
        onDelete={() => remove.send({ id })}
      />
    </FormScreen>
  )
}
