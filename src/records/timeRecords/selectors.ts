import { createListSelector } from '@/core/kit/listSelector'
import { sortBy } from '@/core/kit/sortBy'
import type { RootState } from '@/core/root/rootState'
import { selectCurrentUserId } from '@/core/users/selectors'
import { addDays, getStartOfDay } from '@/localisation/dates'
import type { TimeSubject } from '@/records/timeRecords/actions'
import { dayKeyOf } from '@/records/timeRecords/days'
import type { TimeRecord } from '@/records/types/time'

const selectTimeRecordsState = (state: RootState) => state.newTimetracking

export const selectById = (state: RootState) => selectTimeRecordsState(state).get('byId')
export const selectCurrentDate = (state: RootState) => selectTimeRecordsState(state).get('currentDate')
const selectByStartDate = (state: RootState) => selectTimeRecordsState(state).get('byStartDate')

export const timeTrackingByIdSelectorFactory = (id: string) => (state: RootState) => selectById(state).get(id)

export const startOf = (record: TimeRecord) => Date.parse(record.started_at)

/** The user's own records that start on this local day, in the order of the store. */
export function timeTrackingsByDateSelectorFactory(date: Date | string) {
  const day = getStartOfDay(date)
  const [from, until] = [day.getTime(), getStartOfDay(addDays(day, 1)).getTime()]
  return createListSelector([selectById, selectCurrentUserId], (byId, userId): readonly TimeRecord[] =>
    [...byId.values()].filter(
      (record) => record.user?.id === userId && startOf(record) >= from && startOf(record) < until,
    ),
  )
}

/** How the request for a day stands; nothing for a day that was never asked. */
export function dayStatusSelectorFactory(date: Date | string) {
  const key = dayKeyOf(date)
  return (state: RootState) => selectByStartDate(state).get(key)
}

/** Everybody's records on a task or a call, the earliest first. */
export const timeOnSubjectSelectorFactory = ({ type, id }: TimeSubject) =>
  createListSelector([selectById], (byId): readonly TimeRecord[] =>
    sortBy(
      [...byId.values()].filter(({ subject }) => subject?.type === type && subject.id === id),
      startOf,
      (first, second) => first - second,
    ),
  )
