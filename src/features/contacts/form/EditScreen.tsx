import { useSelector } from 'react-redux'
import { leaveDeletedRecord } from '@/core/navigation/openRecord'
import type { ScreenProps } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { selectCurrentUserISO6391 } from '@/core/users/selectors'
import { ContactForm } from '@/features/contacts/form/ContactForm'
import { readDate } from '@/forms/fields/DatePicker'
import { FormScreen } from '@/forms/FormScreen'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/contacts/actions'
import { concatenateContactName } from '@/records/contacts/helpers'
import { DeleteButton } from '@/ui/detailKit/DeleteButton'
import { useRequest } from '@/ui/kit/useRequest'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'

/** It starts from the contact as the detail showed it, not from the store, in which a picker's list may change it. */
export function EditScreen({ contact, scrollAfterMount }: ScreenProps<typeof ROUTES.MODALS_CONTACTS_EDIT>) {
  const userLanguage = useSelector(selectCurrentUserISO6391)
  const save = useRequest(actionCreators.updateContact, useCloseScreen())
  const remove = useRequest(actionCreators.deleteContact, () =>
    leaveDeletedRecord({ screen: ROUTES.MENU_CONTACTS, params: { screen: ROUTES.MENU_CONTACTS_OVERVIEW } }),
  )
  const formerLinks = (contact.companies ?? []).map(({ company, ...link }) => ({ ...link, id: company.id }))
  const name = concatenateContactName(contact) ?? ''
  return (
    <FormScreen
      title={translate('contact.edit')}
      initialValues={{
        ...contact,
        birthdate: readDate(contact.birthdate),
        language: contact.language || userLanguage,
        companies: formerLinks,
      }}
      status={[save, remove]}
      openAt={scrollAfterMount}
      onSubmit={(values) => save.send({ contact: values, formerLinks })}
    >
      <ContactForm contact={contact} />
      <DeleteButton
        text={translate('contact.delete_contact')}
        title={translate('alert.delete_contact', { name })}
        subTitle={translate('alert.delete_contact_copy', { name })}
        onDelete={() => remove.send({ id: contact.id })}
      />
    </FormScreen>
  )
}
