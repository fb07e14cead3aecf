import { useDispatch, useSelector } from 'react-redux'
import type { Action } from 'redux'
import type { RootState } from '@/core/root/rootState'
import { translate } from '@/localisation/translate'
import { ifIdentified, without } from '@/pickers/generic/items'
import { PinnedRow, renderName } from '@/pickers/generic/rows'
import { SingleSelect } from '@/pickers/generic/SingleSelect'
import type { SelectCallOutcomeParams, SelectDepartmentParams, SelectWorkTypeParams } from '@/pickers/params'
import { actionCreators as callOutcomeActions } from '@/records/callOutcomes/actions'
import * as callOutcomes from '@/records/callOutcomes/selectors'
import { actionCreators as departmentActions } from '@/records/departments/actions'
import * as departments from '@/records/departments/selectors'
import type { CallOutcome } from '@/records/types/calendar'
import { actionCreators as workTypeActions } from '@/records/workTypes/actions'
import * as workTypes from '@/records/workTypes/selectors'

/** A short list of the account that start-up has loaded. */
interface ReferenceList<R> {
  selectRecords: (state: RootState) => readonly R[]
  selectIsLoading: (state: RootState) => boolean
  selectError: (state: RootState) => unknown
  ask: () => Action
}

/** Nothing is asked here, unless start-up couldn't get the list and the user tries again. */
function useReferenceTab<R>(list: ReferenceList<R>, chosen: unknown) {
  const dispatch = useDispatch()
  const records = useSelector(list.selectRecords)
  const isLoading = useSelector(list.selectIsLoading)
  const error = useSelector(list.selectError)
  return {
    data: without(records, chosen),
    renderItem: renderName,
    ...(records.length === 0 && { isLoading, error, onRetry: () => dispatch(list.ask()) }),
  }
}

const workTypeList = {
  selectRecords: workTypes.selectTypes,
  selectIsLoading: workTypes.selectIsLoading,
  selectError: workTypes.selectError,
  ask: () => workTypeActions.fetchWorkTypes.request(),
}

export function SelectWorkTypeModal({ onSelectWorkType, selectedWorkType, clearable }: SelectWorkTypeParams) {
  return (
    <SingleSelect
      title={translate('general.choose_a_work_type')}
      tabs={{ workTypes: useReferenceTab(workTypeList, selectedWorkType) }}
      onSelect={onSelectWorkType}
      selectedItem={ifIdentified(selectedWorkType)}
      renderSelectedItem={({ name }, clear) => <PinnedRow title={name ?? ''} onClear={clearable ? clear : undefined} />}
    />
  )
}

const departmentList = {
  selectRecords: departments.selectActiveDepartments,
  selectIsLoading: departments.selectIsLoading,
  selectError: departments.selectErrors,
  ask: () => departmentActions.fetchInitialDepartmentsData(),
}

/** A department that is no longer active is pinned all the same. */
export function SelectDepartmentModal(props: SelectDepartmentParams) {
  const { onSelectDepartment, selectedDepartmentId, clearable = true } = props
  const selected = useSelector(departments.departmentByIdSelectorFactory(selectedDepartmentId))
  return (
    <SingleSelect
      title={translate('work_orders.choose_department')}
      tabs={{ departments: useReferenceTab(departmentList, selected) }}
      onSelect={onSelectDepartment}
      selectedItem={selected}
      renderSelectedItem={({ name }, clear) => <PinnedRow title={name} onClear={clearable ? clear : undefined} />}
    />
  )
}

const callOutcomeList = {
  selectRecords: callOutcomes.selectCallOutcomesList,
  selectIsLoading: callOutcomes.selectIsLoading,
  selectError: callOutcomes.selectError,
  ask: () => callOutcomeActions.fetchCallOutcomesList.request(),
}

/** An outcome can be changed, but not cleared. */
export function SelectCallOutcomeModal({ onSelectCallOutcome, selectedCallOutcome }: SelectCallOutcomeParams) {
  return (
    <SingleSelect
      title={translate('calls.select_call_outcome')}
      tabs={{ callOutcomes: useReferenceTab(callOutcomeList, selectedCallOutcome) }}
      onSelect={(outcome: CallOutcome | null) => outcome && onSelectCallOutcome(outcome)}
      selectedItem={ifIdentified(selectedCallOutcome)}
      renderSelectedItem={renderName}
    />
  )
}
