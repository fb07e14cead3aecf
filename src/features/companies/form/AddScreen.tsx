/*
 * Lets the user create a company. The shared field set sits inside a form screen that starts from
 * a few initial values, and submitting sends the result through a single add request whose status
 * goes back to that screen.
 */
import { useSelector } from 'react-redux'
import { selectCurrentUserId } from '@/core/users/selectors'
import { CompanyForm } from '@/features/companies/form/CompanyForm'
import { FormScreen } from '@/forms/FormScreen'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/companies/actions'
import type { CompanyFormValues } from '@/records/companies/types'
import { useAddRequest } from '@/ui/navigation/useAddRequest'

export function AddScreen() {
  // Without a user id the responsible user starts as null, not as an object that lacks an id.
  const userId = useSelector(selectCurrentUserId)
  const save = useAddRequest(actionCreators.addCompany, 'company')
  return (
    <FormScreen<CompanyFormValues>
      title={translate('company.new')}
      initialValues={{ tags: [], responsible_user: userId ? { id: userId } : null }}
      status={save}
      onSubmit={(company) => save.send({ company })}
    >
      <CompanyForm />
    </FormScreen>
  )
}
