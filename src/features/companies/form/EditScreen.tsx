/*
 * Edits or deletes an existing company. The record that comes with the route is passed through
 * `useFormRecord`, gets its custom fields in the form's shape and then fills the form. Saving and
 * deleting are separate requests, and the form screen is given the status of both.
 */
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { CompanyForm } from '@/features/companies/form/CompanyForm'
import { FormScreen } from '@/forms/FormScreen'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/companies/actions'
import { mappedCompanyByIdSelectorFactory } from '@/records/companies/selectors'
import { customFieldsInForm } from '@/records/kit/customFields'
import { DeleteButton } from '@/ui/buttons/DeleteButton'
import { useFormRecord } from '@/ui/kit/useFormRecord'
import { useRequest } from '@/ui/kit/useRequest'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'

export function EditScreen(props: ScreenProps<typeof ROUTES.MODALS_COMPANIES_EDIT>) {
  const { company: opened, scrollAfterMount, onDeleteSuccessful } = props
  // The hook gets the opened company along with a selector and a fetch action for the same id. Use
  // its result from here on, not `opened`.
  const company = useFormRecord(opened, mappedCompanyByIdSelectorFactory, actionCreators.fetchCompany, opened.id)
  const { id, name } = company
  // One object serves as the form's starting point and as `before` in the update, so both refer to
  // the same state of the company.
  const stored = { ...company, customFields: customFieldsInForm(company.custom_fields) }
  const close = useCloseScreen()
  const save = useRequest(actionCreators.updateCompany, close)
  // The opener is told first, and then the screen closes.
  const remove = useRequest(actionCreators.deleteCompany, () => {
    onDeleteSuccessful()
    close()
  })
  return (
    <FormScreen
      title={translate('company.edit')}
      stored={stored}
      status={[save, remove]}
      openAt={scrollAfterMount}
      onSubmit={(values) => save.send({ company: values, before: stored })}
    >
      <CompanyForm id={id} />
      <DeleteButton
        text={translate('alert.delete_button.company')}
        title={translate('alert.delete_company', { name })}
        subTitle={translate('alert.delete_company_copy', { name })}
        onDelete={() => remove.send({ id })}
      />
    </FormScreen>
  )
}
