/*
 * Lets the user choose one colleague or several. Both pickers take their single tab from
 * `useUsersTab`: a typed term becomes a `fetchUsers` request, and its answer decides which of the
 * stored users are shown. The rows come from the store, so what was loaded there earlier shows too
 * until something is typed.
 */
import { useState } from 'react'
import { useSelector, useStore } from 'react-redux'
import { toIds } from '@/core/kit/records'
import type { RootState } from '@/core/root/rootState'
import { actionCreators } from '@/core/users/actions'
import { selectSearchTerm, selectUsers } from '@/core/users/selectors'
import { translate } from '@/localisation/translate'
import { without } from '@/pickers/generic/items'
import { MultiSelect } from '@/pickers/generic/MultiSelect'
import { PinnedRow } from '@/pickers/generic/rows'
import { SingleSelect } from '@/pickers/generic/SingleSelect'
import type { Person, SelectUserParams, SelectUsersParams } from '@/pickers/params'
import { personLook, renderPerson, renderUnticked, tickedPeople } from '@/pickers/people'
import { useOnClose } from '@/pickers/search/usePickerList'
import type { StoredUser } from '@/records/types/people'
import { useLoad } from '@/ui/kit/useLoad'

/**
 * The chosen person is pinned above the rows, so `without` takes them out of the list; otherwise
 * they would appear twice.
 */
export function SelectUserModal({ title, selectedUser, onSelectUser, isClearable }: SelectUserParams) {
  const users = useUsersTab()
  return (
    <SingleSelect<StoredUser, Person>
      title={title ?? translate('work_orders.add_colleagues')}
      tabs={{ users: { ...users, data: without(users.data, selectedUser), renderItem: renderPerson } }}
      onSelect={onSelectUser}
      selectedItem={selectedUser}
      renderSelectedItem={(user, clear) => (
        <PinnedRow {...personLook(user)} onClear={isClearable ? clear : undefined} />
      )}
    />
  )
}

export function SelectUsersModal({ title, selectedUsers, onSelectUsers }: SelectUsersParams) {
  const users = useUsersTab()
  return (
    <MultiSelect<Person>
      {...tickedPeople}
      required
      title={title ?? translate('work_orders.add_colleagues')}
      tabs={{ users: { ...users, renderItem: renderUnticked } }}
      selectedItems={selectedUsers}
      onSave={onSelectUsers}
    />
  )
}

/** Every colleague that the store holds, or those that the service finds. It doesn't page. */
function useUsersTab() {
  // The store itself, because the term has to be read as it is at closing, not as it was when last
  // drawn.
  const store = useStore<RootState>()
  const [term, setTerm] = useState<string>()
  // Before any typing the request has no filter. A field emptied again sends an empty term, and
  // `data` below then falls back to all stored users.
  const load = useLoad(actionCreators.fetchUsers, term === undefined ? {} : { filter: { term } })
  const users = useSelector(selectUsers)
  // By this search's own answer: until that has come, the store holds the last one's.
  const found = toIds(load.value ?? [])
  // The term lives in the users' store, where it would narrow every other list of colleagues.
  useOnClose(() => {
    // If another list has searched since, its term is left alone.
    if (term && term === selectSearchTerm(store.getState())) store.dispatch(actionCreators.fetchUsers.request({}))
  })
  return {
    data: term ? users.filter(({ id }) => found.includes(id)) : users,
    onSearch: setTerm,
    isLoading: load.isPending,
    error: load.error,
    onRetry: load.retry,
  }
}
