import { memo } from 'react'
import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { Card } from '@/features/workorders/cards/Card'
import { CardCell } from '@/features/workorders/cards/CardCell'
import { CardActionButton, EditSwitch, EmptyNote } from '@/features/workorders/cards/parts'
import { useEditMode } from '@/features/workorders/cards/useEditMode'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import type { WorkHourEntry } from '@/features/workorders/draft/types'
import { startAdding } from '@/features/workorders/editor/startAdding'
import { actionCreators } from '@/features/workorders/hours/actions'
import { selectGroupedWorkHoursByDate, selectTotalDurationInSeconds } from '@/features/workorders/hours/selectors'
import { durationText, slotText, totalText, workedSeconds } from '@/features/workorders/hours/summary'
import { useEmployees } from '@/features/workorders/hours/useEmployees'
import { apiDateToDate, dateToExtraLongDateStringWithoutYear } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { NamedAvatar } from '@/ui/avatars/NamedAvatar'

/** Entries have no id, and two may be equal in everything. */
function keyOf(entries: readonly WorkHourEntry[], place: number) {
  const texts = entries.slice(0, place + 1).map((entry) => JSON.stringify(entry))
  return `${texts[place]}/${texts.filter((text) => text === texts[place]).length}`
}

export function WorkHours() {
  const dispatch = useDispatch()
  const days = useSelector(selectGroupedWorkHoursByDate)
  const total = useSelector(selectTotalDurationInSeconds)
  const mode = useEditMode('time')
  function finish() {
    mode.onDone()
    dispatch(draft.removeValue('time'))
  }

  return (
    <Card title={totalText(total)} headerEnd={<EditSwitch {...mode} onDone={finish} />}>
      {days.length === 0 && <EmptyNote>{translate('work_orders.all_work_hours_removed')}</EmptyNote>}
      {days.map(({ title, data }) => (
        <View key={title}>
          <Card.SubHeader>{dateToExtraLongDateStringWithoutYear(apiDateToDate(title))}</Card.SubHeader>
          {data.map((entry, place) => (
            <WorkHour
              key={keyOf(data, place)}
              workHour={entry}
              isEditing={mode.isEditing}
              withBorder={place < data.length - 1}
            />
          ))}
        </View>
      ))}
      <CardActionButton
        isVisible={mode.isEditing}
        icon={icons.addSmall}
        buttonText={translate('work_orders.add_work_hours')}
        onPress={() => startAdding('time')}
      />
    </Card>
  )
}

interface WorkHourProps {
  workHour: WorkHourEntry
  isEditing: boolean
  withBorder: boolean
}

const WorkHour = memo(function WorkHour({ workHour, ...look }: WorkHourProps) {
  const dispatch = useDispatch()
  const employees = useEmployees(workHour.user_ids)
  const slot = slotText(workHour)
  const title = workHour.description || slot
  return (
    <CardCell
      {...look}
      name={title}
      onPress={() =>
        navigationService.open({
          routeName: ROUTES.MODALS_WORK_ORDERS_WORK_HOURS_EDIT,
          params: { selectedWorkHour: workHour },
        })
      }
      onDelete={() => dispatch(actionCreators.deleteWorkHours.request(workHour))}
    >
      <CardCell.Avatar>
        {employees.map(({ id, first_name, last_name, avatar_url }) => (
          <NamedAvatar key={id} id={id} firstName={first_name} lastName={last_name} url={avatar_url} />
        ))}
      </CardCell.Avatar>
      <CardCell.TitleGroup>
        <CardCell.Title>{title}</CardCell.Title>
        {workHour.description ? <CardCell.SubTitle>{slot}</CardCell.SubTitle> : null}
      </CardCell.TitleGroup>
      <CardCell.RightContent>
        <CardCell.Value>{durationText(workedSeconds(workHour))}</CardCell.Value>
      </CardCell.RightContent>
    </CardCell>
  )
})
