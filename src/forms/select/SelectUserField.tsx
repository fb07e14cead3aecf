/*
 * Shows the chosen colleague in a form row and opens the user picker when the row is pressed. Of
 * the value only the id is used: name and avatar come from the store by that id, and the picker
 * hands its choice to onChange alone, without onBlur.
 */
import { useSelector } from 'react-redux'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { getEntityName } from '@/core/users/entityName'
import { userByIdSelectorFactory } from '@/core/users/selectors'
import type { Identified } from '@/records/types/common'
import type { StoredUser } from '@/records/types/people'
import { TableCell } from '@/ui/rows/TableCell'
import { type SelectProps, SelectRow } from './SelectRow'

/** A colleague, as the store holds them. */
export function SelectUserField(props: SelectProps<Identified, StoredUser>) {
  const { value, onChange, clearable = false } = props
  const user = useSelector(userByIdSelectorFactory(value?.id))
  // The selector must give an object even for an unknown id, as it is taken apart at once. Without
  // an id in it, both the avatar and selectedUser are left out.
  const { id, first_name, last_name, avatar_url } = user
  const open = () =>
    navigationService.open({
      routeName: ROUTES.MODALS_USER_SELECT,
      params: { onSelectUser: onChange, isClearable: clearable, ...(id && { selectedUser: { ...user, id } }) },
    })
  return (
    <SelectRow
      {...props}
      text={getEntityName({ first_name, last_name })}
      avatar={id && <TableCell.NamedAvatar id={id} firstName={first_name} lastName={last_name} url={avatar_url} />}
      onPress={open}
      onRemove={clearable && value && (() => onChange(null))}
    />
  )
}
