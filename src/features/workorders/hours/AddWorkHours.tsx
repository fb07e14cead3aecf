/*
 * Two screens for one entry of worked hours: one proposes a new entry, the other changes or
 * removes an existing one. Both hand initial values and the state of their requests to the same
 * form, which works with a start and an end. On submit the form turns these into a start and a
 * duration, and the screen sends the result as a request that the hours flow applies to the draft.
 * Employees travel through the form as ids; their records are looked up only to show them and to
 * open the picker.
 */
import { type ReactNode, useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'
import { useSelector } from 'react-redux'
import { navigationService } from '@/core/navigation/navigationService'
import type { ScreenProps } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { selectById, selectCurrentUserId } from '@/core/users/selectors'
import { HeaderButton } from '@/ui/sheet/PullSheetCard'
import { RemovalButton } from '@/features/workorders/cards/RemovalButton'
import type { WorkHourEntry } from '@/features/workorders/draft/types'
import { useChange } from '@/features/workorders/draft/useChange'
import { trackInEditor } from '@/features/workorders/editor/analytics'
import { actionCreators } from '@/features/workorders/hours/actions'
import { getStartAndEndHour, mapWorkHourFormValues, type WorkHourFormValues } from '@/features/workorders/hours/entries'
import { periodOf } from '@/features/workorders/hours/summary'
import { DateTimeRangeDecorator } from '@/forms/decorators'
import { DateRangePicker } from '@/forms/fields/DateRangePicker'
import { TextField } from '@/forms/fields/TextField'
import { formOf } from '@/forms/formOf'
import { FormScreen } from '@/forms/FormScreen'
import { FormSection } from '@/forms/FormSection'
import type { FieldProps } from '@/forms/kit/types'
import { translate } from '@/localisation/translate'
import { PickerRow } from '@/pickers/generic/rows'
import { personLook } from '@/pickers/people'
import type { RequestStatus } from '@/ui/kit/useRequest'
import { Metrics } from '@/ui/tokens/metrics'

const { Field } = formOf<WorkHourFormValues>()

/** Proposes the last two hours, for the user alone. */
export function AddWorkHour() {
  const userId = useSelector(selectCurrentUserId)
  // Computed once, in the state initialiser, so a later render doesn't move the proposal along
  // with the clock. With a step of 15, opening at 10:07 proposes 08:00 to 10:00, and at 10:08 it
  // proposes 08:15 to 10:15. Without a current user the list of employees starts empty.
  const [values] = useState(() => ({ ...getStartAndEndHour(new Date(), 15), user_ids: userId ? [userId] : [] }))
  const save = useChange(actionCreators.addWorkHours, () => trackInEditor('ADDED_WORK_HOURS'))
  return <WorkHoursForm values={values} status={[save]} onSubmit={save.send} />
}

/**
 * Edits or removes an existing entry, despite the name. The chosen entry goes back unchanged with
 * either request: entries have no id, so the flow finds the one to replace or delete by its
 * contents.
 */
export function AddWorkHours({ selectedWorkHour }: ScreenProps<typeof ROUTES.MODALS_WORK_ORDERS_WORK_HOURS_EDIT>) {
  const { user_ids, description } = selectedWorkHour
  const save = useChange(actionCreators.updateWorkHours)
  // Separate from `save`, but the form gets the status of both. A press on the removal button does
  // nothing while a save is pending, so the two requests don't compete for the same entry.
  const remove = useChange(actionCreators.deleteWorkHours)
  return (
    <WorkHoursForm
      values={{ ...periodOf(selectedWorkHour), user_ids, description }}
      status={[save, remove]}
      onSubmit={(updatedWorkHour) => save.send({ updatedWorkHour, initialWorkHour: selectedWorkHour })}
    >
      <View style={styles.removal}>
        <RemovalButton
          title={translate('work_orders.remove_work_hour')}
          onPress={() => save.isPending || remove.send(selectedWorkHour)}
        />
      </View>
    </WorkHoursForm>
  )
}

/**
 * `status` holds one request when adding and two when editing. `onSubmit` receives a finished
 * entry, not the form's dates, and `children` come below the employees.
 */
interface WorkHoursFormProps {
  values: WorkHourFormValues
  status: readonly RequestStatus[]
  onSubmit: (entry: WorkHourEntry) => void
  children?: ReactNode
}

/**
 * Start and end become `started_at` and a duration in seconds just before `onSubmit`: 10:00 to
 * 11:30 gives 5400.
 */
const WorkHoursForm = ({ values, status, onSubmit, children }: WorkHoursFormProps) => (
  <FormScreen<WorkHourFormValues>
    title={translate('work_orders.add_work_hour')}
    initialValues={values}
    decorators={[DateTimeRangeDecorator]}
    status={status}
    onSubmit={(typed) => onSubmit(mapWorkHourFormValues(typed))}
  >
    <FormSection>
      <DateRangePicker />
    </FormSection>
    <FormSection>
      <Field name="description" as={TextField} multiline label={translate('communication.description')} />
    </FormSection>
    <Field name="user_ids" as={SelectUsersSection} label={translate('work_orders.employees')} />
    {children}
  </FormScreen>
)

/** The employees of an entry. Its picker doesn't let the last one go. */
function SelectUsersSection({ label, value, onChange }: FieldProps<readonly string[]>) {
  const users = useSelector(selectById)
  // One whose record isn't known keeps its place, without a name.
  const selectedUsers = (value ?? []).map((id) => users.get(id) ?? { id })
  // The picker gets whole records, or bare ids for unknown users, so that it opens with the
  // present choice.
  function choose() {
    Keyboard.dismiss()
    navigationService.open({
      routeName: ROUTES.MODALS_USERS_SELECT,
      params: {
        selectedUsers,
        // Only ids go back into the form, as `user_ids` holds no records.
        onSelectUsers: (chosen) => onChange(chosen.map(({ id }) => id)),
      },
    })
  }
  return (
    <FormSection title={label} action={<HeaderButton onPress={choose}>{translate('work_orders.edit')}</HeaderButton>}>
      {selectedUsers.map((user) => (
        <PickerRow key={user.id} {...personLook(user)} />
      ))}
    </FormSection>
  )
}

const styles = StyleSheet.create({
  removal: { marginTop: 3 * Metrics.gridSize },
})
