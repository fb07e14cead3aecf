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

/** Every day has its place from the start. Putting one in front would move the pages under the finger. */
const DAYS_BACK = 3650

/** The days as pages, up to today. The store says which one is shown. */
export function SwipeableOverview() {
  const dispatch = useDispatch()
  const date = useSelector(selectCurrentDate)
  const today = useToday()
  const [firstDay] = useState(() => subtractDays(today, DAYS_BACK))
  const page = differenceInCalendarDays(date, firstDay)
  const lastPage = differenceInCalendarDays(today, firstDay)
  const show = (next: number) => dispatch(actions.updateVisibleDate(dateToISO(getEndOfDay(addDays(firstDay, next)))))
  return (
    <DayFrame
      date={date}
      addIcon={icons.add}
      onToday={() => show(lastPage)}
      onPrevious={() => show(Math.max(page - 1, 0))}
      onNext={() => show(page + 1)}
    >
      <Pager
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
