import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import type { SelectWorkTypeParams as Params } from '@/pickers/params'
import type { WorkType } from '@/records/types/tasks'
import { reportTo, type SelectProps, SelectRow } from './SelectRow'

export function SelectWorkTypeField(props: SelectProps<NonNullable<Params['selectedWorkType']>, WorkType>) {
  const { value, onChange, clearable } = props
  const open = () =>
    navigationService.DEPRECATED_navigate({
      routeName: ROUTES.MODALS_WORK_TYPES_SELECT,
      params: { clearable, selectedWorkType: value, onSelectWorkType: reportTo(props) },
    })
  return (
    <SelectRow {...props} text={value?.name} onPress={open} onRemove={clearable && value && (() => onChange(null))} />
  )
}
