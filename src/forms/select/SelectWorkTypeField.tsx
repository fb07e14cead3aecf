/*
 * Shows the chosen work type in a form row and opens the picker for it, filling in a missing name
 * from the list in the store. When the name can't be found, a notice about the missing list stands
 * under the row.
 */
import { useSelector } from 'react-redux'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import type { SelectWorkTypeParams as Params } from '@/pickers/params'
import type { WorkType } from '@/records/types/tasks'
import { selectTypesMap, workTypeList } from '@/records/workTypes/selectors'
import { ListMissing } from '@/ui/feedback/ListMissing'
import { reportTo, type SelectProps, SelectRow } from './SelectRow'

export function SelectWorkTypeField(props: SelectProps<NonNullable<Params['selectedWorkType']>, WorkType>) {
  const { value, onChange, clearable } = props
  // Keyed by id. An id that the map lacks gives undefined, so named falls back to the nameless
  // value, and that is what brings up ListMissing below.
  const types = useSelector(selectTypesMap)
  // A form that opened before the list had come holds only the id.
  const named = (value?.id && !value.name && types[value.id]) || value
  const open = () =>
    navigationService.open({
      routeName: ROUTES.MODALS_WORK_TYPES_SELECT,
      params: { clearable, selectedWorkType: named, onSelectWorkType: reportTo(props) },
    })
  return (
    <>
      <SelectRow {...props} text={named?.name} onPress={open} onRemove={clearable && value && (() => onChange(null))} />
      {named && !named.name ? <ListMissing list={workTypeList} /> : null}
    </>
  )
}
