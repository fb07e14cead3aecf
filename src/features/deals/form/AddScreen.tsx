/*
 * Takes the values of a new deal and sends them off with `addDeal`. Until the account defaults
 * have come the form gets no initial values, because a new amount takes its currency from them.
 */
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { DealForm } from '@/features/deals/form/DealForm'
import { FormScreen } from '@/forms/FormScreen'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/deals/actions'
import type { DealFormValues } from '@/records/deals/types'
import { accountDefaults } from '@/records/departments/selectors'
import { useReferenceList } from '@/ui/kit/useReferenceList'
import { useAddRequest } from '@/ui/navigation/useAddRequest'

/**
 * `lead` is the customer to start with. The deals overview opens this screen with empty params:
 * `lead` is then undefined and has to be chosen in the form, where it is required.
 */
export function AddScreen({ lead }: ScreenProps<typeof ROUTES.MODALS_DEALS_ADD>) {
  const save = useAddRequest(actionCreators.addDeal, 'deal')
  // Without them an amount would be stored in a currency that is only a guess.
  const defaults = useReferenceList(accountDefaults)
  return (
    <FormScreen<DealFormValues>
      title={translate('deal.new')}
      initialValues={defaults.hasCome ? { lead } : undefined}
      load={defaults}
      status={save}
      topMargin={4}
      onSubmit={(deal) => save.send({ deal })}
    >
      <DealForm />
    </FormScreen>
  )
}
