import { memo, useState } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import {
  addDays,
  dateToISO,
  differenceInCalendarDays,
  getEndOfDay,
  isoToDate,
  subtractDays,
} from '@/localisation/dates'
import { actionCreators as actions } from '@/records/timeRecords/actions'
import { dayKeyOf } from '@/records/timeRecords/days'
import { selectCurrentDate, timeTrackingsByDateSelectorFactory } from '@/records/timeRecords/selectors'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'
import { useToday } from '@/ui/kit/useToday'
import { DayFrame } from './DayFrame'
import { DayList } from './DayList'
import { Pager } from './Pager'
import { RecordRow } from './RecordRow'

/**
 * Putting a day in front would move the pages under the finger, so the pager gets this many at once, and as many again
 * when the first is reached. Many more would blur its places: a phone lays out in floats of seven digits.
 */
const DAYS_BACK = 365

/** The days as pages, up to today. The store says which one is shown. */
export function SwipeableOverview() {
  const dispatch = useDispatch()
  const date = useSelector(selectCurrentDate)
  const today = useToday()
  const [firstDay, setFirstDay] = useState(() => subtractDays(date, DAYS_BACK))
  const page = differenceInCalendarDays(date, firstDay)
  if (page <= 0) setFirstDay(subtractDays(date, DAYS_BACK))
  const lastPage = differenceInCalendarDays(today, firstDay)
  const show = (next: number) => dispatch(actions.updateVisibleDate(dateToISO(getEndOfDay(addDays(firstDay, next)))))
  return (
    <DayFrame
      date={date}
      addIcon={icons.add}
      onToday={() => show(lastPage)}
      onPrevious={() => show(page - 1)}
      onNext={() => show(page + 1)}
    >
      <Pager
        key={firstDay.getTime()}
        page={page}
        count={Math.max(page, lastPage) + 1}
        onSwipe={show}
        renderPage={(number) => <DailyOverview day={dayKeyOf(addDays(firstDay, number))} />}
      />
    </DayFrame>
  )
}

const DailyOverview = memo(function DailyOverview({ day }: { day: string }) {
  const dispatch = useDispatch()
  const records = useSelectorFor(timeTrackingsByDateSelectorFactory, day)
  const refresh = () => dispatch(actions.fetchTimeSheets.request(isoToDate(day)))
  return <DayList day={day} records={records} Row={RecordRow} onRefresh={refresh} />
})
