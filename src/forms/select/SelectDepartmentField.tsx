/*
 * Keeps just a department's id in the form and looks its name up in the store on each render. The
 * departments are requested once, also when nothing is chosen yet.
 */
import { useSelector } from 'react-redux'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators } from '@/records/departments/actions'
import { departmentByIdSelectorFactory } from '@/records/departments/selectors'
import { useLoad } from '@/ui/kit/useLoad'
import { type SelectProps, SelectRow } from './SelectRow'

/** A department, by its id. Its picker follows the store, so departments that come late are offered too. */
export function SelectDepartmentField(props: SelectProps<string, string>) {
  // Clearable unless the caller says otherwise.
  const { value, onChange, clearable = true } = props
  useLoad(actionCreators.fetchDepartments, undefined, { once: true })
  // Until the department is in the store the row has no text.
  const department = useSelector(departmentByIdSelectorFactory(value))
  // The picker answers with a record; the form gets its id, or null when nothing was picked.
  const open = () =>
    navigationService.open({
      routeName: ROUTES.MODALS_DEPARTMENTS_SELECT,
      params: { clearable, selectedDepartmentId: value, onSelectDepartment: (picked) => onChange(picked?.id ?? null) },
    })
  return <SelectRow {...props} text={department?.name} onPress={open} />
}
