/*
 * Shows the store's current day in a frame whose buttons go back, forward or to today. The buttons
 * only dispatch actions: a flow listens to them and fetches the records, and the date and the
 * records come back here through the store. Each row looks up its own customer and kind, so these
 * can change without the list being drawn again.
 */
import { memo, useMemo } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { sortBy } from '@/core/kit/sortBy'
import type { RootState } from '@/core/root/rootState'
import { getEntityName } from '@/core/users/entityName'
import { activityTypeList } from '@/records/activityTypes/selectors'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import { getRelatedCustomer } from '@/records/kit/relatedCustomer'
import { actionCreators as actions } from '@/records/timeRecords/actions'
import { dayKeyOf } from '@/records/timeRecords/days'
import { selectCurrentDate, startOf, timeTrackingsByDateSelectorFactory } from '@/records/timeRecords/selectors'
import { useScrollProps } from '@/ui/collapsable/useScrollProps'
import { useReferenceList } from '@/ui/kit/useReferenceList'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'
import { useLeaveAppOnBack } from '@/ui/navigation/useLeaveAppOnBack'
import { kindOf } from '../kinds'
import { DayFrame } from './DayFrame'
import { DayList } from './DayList'
import { RecordRow, type RecordRowProps } from './RecordRow'

/** One day at a time, the newest record first. */
export function SingleDayOverview() {
  const dispatch = useDispatch()
  const date = useSelector(selectCurrentDate)
  // Also serves as React's key for the day below, so another day mounts a fresh list with none of
  // the state of the one before. A date that moves within the same day keeps the list.
  const day = dayKeyOf(date)
  // Only the icons of calls and meetings need them.
  useReferenceList(activityTypeList)
  useLeaveAppOnBack()
  return (
    <DayFrame
      date={date}
      addIcon={icons.timerAdd}
      onToday={() => dispatch(actions.fetchTimeTrackingsToday())}
      onPrevious={() => {
        // Sent without a date. The flow reads the day to fetch from the store.
        dispatch(actions.fetchTimeTrackingsPrevious())
        dispatch(track(EVENTS.TIMETRACKING.BACK, SOURCES.TIMETRACKING.OVERVIEW))
      }}
      onNext={() => {
        dispatch(actions.fetchTimeTrackingsNext())
        dispatch(track(EVENTS.TIMETRACKING.NEXT, SOURCES.TIMETRACKING.OVERVIEW))
      }}
    >
      <Day key={day} day={day} />
    </DayFrame>
  )
}

function Day({ day }: { day: string }) {
  const dispatch = useDispatch()
  const stored = useSelectorFor(timeTrackingsByDateSelectorFactory, day)
  // For starts of 100 and 200 the comparison gives 200 - 100 = 100, and a positive result puts the
  // later one first. The memo keeps the array the same until the stored records change, and
  // DayList can then keep its partitions too.
  const records = useMemo(() => sortBy(stored, startOf, (first, second) => second - first), [stored])
  return (
    <DayList
      day={day}
      records={records}
      Row={NamedRow}
      leastWidth={0.5}
      isBoxed
      onRefresh={() => dispatch(actions.refreshTimeTrackings())}
      scrollProps={useScrollProps()}
    />
  )
}

/** With the customer's name, and the icon of a call or a meeting. */
const NamedRow = memo(function NamedRow(props: RecordRowProps) {
  const customer = useSelector(customerByIdAndTypeSelectorFactory(getRelatedCustomer(props.record)))
  // Needs the state as well as the subject, since an event alone may not tell whether it is a call
  // or a meeting.
  const kind = useSelector((state: RootState) => kindOf(state, props.record.subject))
  return <RecordRow {...props} kind={kind} customerName={getEntityName(customer)} />
})
