/*
 * Shows the draft's hours as a card, grouped by day, with the total in its title. The grouping and
 * the sums come from the summary selectors; this code only lays them out. A press on a row opens
 * the edit screen with the entry itself, and a deletion goes straight to the hours flow, which
 * changes the draft and so brings new groups back here.
 */
import { memo } from 'react'
import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { userByIdSelectorFactory } from '@/core/users/selectors'
import { SubHeader } from '@/ui/sheet/PullSheetCard'
import { CardCell } from '@/features/workorders/cards/CardCell'
import { ListCard } from '@/features/workorders/cards/ListCard'
import type { WorkHourEntry } from '@/features/workorders/draft/types'
import { actionCreators } from '@/features/workorders/hours/actions'
import {
  durationText,
  selectGroupedWorkHoursByDate,
  selectTotalDurationInSeconds,
  slotText,
  totalText,
  workedSeconds,
} from '@/features/workorders/hours/summary'
import { apiDateToDate, dateToExtraLongDateStringWithoutYear } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { NamedAvatar } from '@/ui/avatars/NamedAvatar'

/** Entries have no id, and two may be equal in everything. */
function keyOf(entries: readonly WorkHourEntry[], place: number) {
  // The key is the entry's text plus its count among equal entries so far: two identical entries
  // end in "/1" and "/2". Unlike a plain index, it stays the same when a different entry before it
  // is removed.
  const texts = entries.slice(0, place + 1).map((entry) => JSON.stringify(entry))
  return `${texts[place]}/${texts.filter((text) => text === texts[place]).length}`
}

export function WorkHours() {
  const days = useSelector(selectGroupedWorkHoursByDate)
  // Seconds summed over all days and employees, not the time that passed on the clock.
  const total = useSelector(selectTotalDurationInSeconds)
  return (
    <ListCard
      section="time"
      title={totalText(total)}
      emptyText={translate('work_orders.all_work_hours_removed')}
      addText={translate('work_orders.add_work_hours')}
      addIcon={icons.addSmall}
    >
      {days.map(({ title, data }) => (
        <View key={title}>
          <SubHeader>{dateToExtraLongDateStringWithoutYear(apiDateToDate(title))}</SubHeader>
          {data.map((entry, place) => (
            <WorkHour key={keyOf(data, place)} workHour={entry} hasBorder={place < data.length - 1} />
          ))}
        </View>
      ))}
    </ListCard>
  )
}

/**
 * Memoised on the entry object: regrouping makes new arrays but keeps the entries in them, so a
 * row whose entry and border are unchanged doesn't render again.
 */
const WorkHour = memo(function WorkHour({ workHour, hasBorder }: { workHour: WorkHourEntry; hasBorder: boolean }) {
  const dispatch = useDispatch()
  const slot = slotText(workHour)
  // An empty description counts as none. The time slot then moves up to be the title, and the
  // subtitle is left out so that it doesn't appear twice.
  const title = workHour.description || slot
  return (
    <CardCell
      name={title}
      avatar={
        <CardCell.Avatar>
          {workHour.user_ids.map((id) => (
            <Employee key={id} id={id} />
          ))}
        </CardCell.Avatar>
      }
      value={durationText(workedSeconds(workHour))}
      border={hasBorder && 'afterAvatar'}
      onPress={() =>
        navigationService.open({
          routeName: ROUTES.MODALS_WORK_ORDERS_WORK_HOURS_EDIT,
          params: { selectedWorkHour: workHour },
        })
      }
      onDelete={() => dispatch(actionCreators.deleteWorkHours.request(workHour))}
    >
      <CardCell.Title>{title}</CardCell.Title>
      {workHour.description ? <CardCell.SubTitle>{slot}</CardCell.SubTitle> : null}
    </CardCell>
  )
})

/**
 * Reads its own user from the store, so the row needs nothing but ids.
 */
function Employee({ id }: { id: string }) {
  const { first_name, last_name, avatar_url } = useSelector(userByIdSelectorFactory(id))
  return <NamedAvatar id={id} firstName={first_name} lastName={last_name} url={avatar_url} />
}
