/*
 * A form section that lists the employees of an entry and opens a picker to change them. The
 * field's value is a list of ids; `useEmployees` turns it into people for the rows and the picker,
 * and the choice is reduced to ids again.
 */
import { Keyboard } from 'react-native'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { Card } from '@/features/workorders/cards/Card'
import { useEmployees } from '@/features/workorders/hours/useEmployees'
import { FormSection } from '@/forms/FormSection'
import type { FieldProps } from '@/forms/kit/types'
import { translate } from '@/localisation/translate'
import { PickerRow } from '@/pickers/generic/rows'
import { personLook } from '@/pickers/people'

/** The employees of an entry. Its picker doesn't let the last one go. */
export function SelectUsersSection({ label, value, onChange }: FieldProps<readonly string[]>) {
  // A field without a value counts as an empty list.
  const selectedUsers = useEmployees(value ?? [])
  // The keyboard goes first, as a text field of the form may still have it open.
  function choose() {
    Keyboard.dismiss()
    navigationService.open({
      routeName: ROUTES.MODALS_USERS_SELECT,
      params: {
        selectedUsers,
        onSelectUsers: (users) => onChange(users.map(({ id }) => id)),
      },
    })
  }
  return (
    <FormSection
      title={label}
      action={<Card.HeaderButton onPress={choose}>{translate('work_orders.edit')}</Card.HeaderButton>}
    >
      {selectedUsers.map((user) => (
        <PickerRow key={user.id} {...personLook(user)} />
      ))}
    </FormSection>
  )
}
