import { closeDeletedRecord, leaveDeletedRecord } from '@/core/navigation/openRecord'
import type { ScreenProps } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { DealForm } from '@/features/deals/form/DealForm'
import { FormScreen } from '@/forms/FormScreen'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/deals/actions'
import { toFormValues } from '@/records/deals/values'
import { DeleteButton } from '@/ui/detailKit/DeleteButton'
import { useRequest } from '@/ui/kit/useRequest'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'

export function EditScreen({ deal, onDeleteSuccessful }: ScreenProps<typeof ROUTES.MODALS_DEALS_EDIT>) {
  const { id, title } = deal
  const save = useRequest(actionCreators.updateDeal, useCloseScreen())
  const remove = useRequest(actionCreators.deleteDeal, () => {
    if (!onDeleteSuccessful)
      return leaveDeletedRecord({ screen: ROUTES.MENU_DEALS, params: { screen: ROUTES.MENU_DEALS_OVERVIEW } })
    closeDeletedRecord()
    onDeleteSuccessful()
  })
  return (
    <FormScreen
      title={translate('deal.edit')}
      isEdit
      initialValues={toFormValues(deal)}
      status={[save, remove]}
      onSubmit={(values, before) => save.send({ id, deal: values, before })}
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
