/*
 * Edits or deletes an existing contact. The record is brought into the form's shape once per
 * render, and that object is both what the form compares with and what the update sends as
 * `before`. Saving closes the screen; deleting also tells the opener.
 */
import { useSelector } from 'react-redux'
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { selectCurrentUserISO6391 } from '@/core/users/selectors'
import { ContactForm } from '@/features/contacts/form/ContactForm'
import { readDate } from '@/forms/fields/DatePicker'
import { FormScreen } from '@/forms/FormScreen'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/contacts/actions'
import { concatenateContactName } from '@/records/contacts/helpers'
import { customFieldsInForm } from '@/records/kit/customFields'
import { mappedContactByIdSelectorFactory } from '@/records/contacts/selectors'
import { DeleteButton } from '@/ui/buttons/DeleteButton'
import { useFormRecord } from '@/ui/kit/useFormRecord'
import { useRequest } from '@/ui/kit/useRequest'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'

export function EditScreen(props: ScreenProps<typeof ROUTES.MODALS_CONTACTS_EDIT>) {
  const { contact: opened, scrollAfterMount, onDeleteSuccessful } = props
  const contact = useFormRecord(opened, mappedContactByIdSelectorFactory, actionCreators.fetchContact, opened.id)
  const close = useCloseScreen()
  const save = useRequest(actionCreators.updateContact, close)
  // The opener's callback comes before closing, so it runs while this screen is still there.
  const remove = useRequest(actionCreators.deleteContact, () => {
    onDeleteSuccessful()
    close()
  })
  // Keeps undefined out of the texts of the delete dialog when the contact has no name to show.
  const name = concatenateContactName(contact) ?? ''
  const language = useSelector(selectCurrentUserISO6391)
  // The spread comes first, so that the birthdate read for the date picker replaces the one in the
  // record.
  const stored = {
    ...contact,
    customFields: customFieldsInForm(contact.custom_fields),
    birthdate: readDate(contact.birthdate),
  }
  // Only `initialValues` gets the fallback language. For a contact without one and a user with
  // `nl`, the form starts at `nl` while `stored` stays empty, so the update still sees the
  // difference. `||` replaces an empty string as well as null.
  return (
    <FormScreen
      title={translate('contact.edit')}
      stored={stored}
      // Without a language the contact could be sent no work order.
      initialValues={{ ...stored, language: stored.language || language }}
      status={[save, remove]}
      openAt={scrollAfterMount}
      onSubmit={(values) => save.send({ contact: values, before: stored })}
    >
      <ContactForm />
      <DeleteButton
        text={translate('contact.delete_contact')}
        title={translate('alert.delete_contact', { name })}
        subTitle={translate('alert.delete_contact_copy', { name })}
        onDelete={() => remove.send({ id: contact.id })}
      />
    </FormScreen>
  )
}
