/*
 * Lets the user choose one work type, department or call outcome from a reference list in the
 * store. `useReferenceTab` reads the rows with `useSelector`, follows the loading of the list
 * through `useReferenceList`, and returns the props of a tab. Each modal gives `SingleSelect` one
 * such tab and, apart from the rows, the current choice as `selectedItem`. The tabs get no search
 * and no paging.
 */
import { useSelector } from 'react-redux'
import type { ReferenceList } from '@/core/kit/referenceList'
import type { RootState } from '@/core/root/rootState'
import { translate } from '@/localisation/translate'
import { ifIdentified, without } from '@/pickers/generic/items'
import { PinnedRow, renderName } from '@/pickers/generic/rows'
import { SingleSelect } from '@/pickers/generic/SingleSelect'
import type { SelectCallOutcomeParams, SelectDepartmentParams, SelectWorkTypeParams } from '@/pickers/params'
import { callOutcomeList, selectCallOutcomesList } from '@/records/callOutcomes/selectors'
import { departmentByIdSelectorFactory, departmentList, selectActiveDepartments } from '@/records/departments/selectors'
import type { CallOutcome } from '@/records/types/calendar'
import { selectTypes, workTypeList } from '@/records/workTypes/selectors'
import { useReferenceList } from '@/ui/kit/useReferenceList'

/**
 * `chosen` goes to `without` because the modals hand the same record to `SingleSelect` as the
 * pinned item.
 */
function useReferenceTab<R>(list: ReferenceList, selectRecords: (state: RootState) => readonly R[], chosen: unknown) {
  const { hasCome, isPending, error, retry } = useReferenceList(list)
  // Once the list has come, `isLoading`, `error` and `onRetry` are left out altogether, so a later
  // reload that is pending or fails doesn't reach the tab.
  return {
    data: without(useSelector(selectRecords), chosen),
    renderItem: renderName,
    ...(!hasCome && { isLoading: isPending, error, onRetry: retry }),
  }
}

export function SelectWorkTypeModal({ onSelectWorkType, selectedWorkType, clearable }: SelectWorkTypeParams) {
  // `useReferenceTab` runs hooks from within the JSX, so no condition or early return may come
  // before it.
  return (
    <SingleSelect
      title={translate('general.choose_a_work_type')}
      tabs={{ workTypes: useReferenceTab(workTypeList, selectTypes, selectedWorkType) }}
      onSelect={onSelectWorkType}
      selectedItem={ifIdentified(selectedWorkType)}
      renderSelectedItem={({ name }, clear) => <PinnedRow title={name ?? ''} onClear={clearable ? clear : undefined} />}
    />
  )
}

/** A department that is no longer active is pinned all the same. */
export function SelectDepartmentModal(props: SelectDepartmentParams) {
  // Clearing is on here unless the opener turns it off; for work types an absent `clearable` means
  // no clearing.
  const { onSelectDepartment, selectedDepartmentId, clearable = true } = props
  // The opener passes only an id, so the record is looked up here.
  const selected = useSelector(departmentByIdSelectorFactory(selectedDepartmentId))
  return (
    <SingleSelect
      title={translate('work_orders.choose_department')}
      tabs={{ departments: useReferenceTab(departmentList, selectActiveDepartments, selected) }}
      onSelect={onSelectDepartment}
      selectedItem={selected}
      renderSelectedItem={({ name }, clear) => <PinnedRow title={name} onClear={clearable ? clear : undefined} />}
    />
  )
}

/** An outcome can be changed, but not cleared. */
export function SelectCallOutcomeModal({ onSelectCallOutcome, selectedCallOutcome }: SelectCallOutcomeParams) {
  // A null from `SingleSelect` ends at the `&&` and never reaches the opener.
  return (
    <SingleSelect
      title={translate('calls.select_call_outcome')}
      tabs={{ callOutcomes: useReferenceTab(callOutcomeList, selectCallOutcomesList, selectedCallOutcome) }}
      onSelect={(outcome: CallOutcome | null) => outcome && onSelectCallOutcome(outcome)}
      selectedItem={ifIdentified(selectedCallOutcome)}
      renderSelectedItem={renderName}
    />
  )
}
