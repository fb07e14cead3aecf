import { useSelector } from 'react-redux'
import { selectById } from '@/core/users/selectors'
import type { Person } from '@/pickers/params'

/** One whose record isn't known keeps its place, without a name. */
export function useEmployees(ids: readonly string[]): Person[] {
  const users = useSelector(selectById)
  return ids.map((id) => users.get(id) ?? { id })
}
