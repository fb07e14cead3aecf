/*
 * Memoised views of the draft's hours: the entries by day and the summed working time.
 */
import { createSelector } from 'reselect'
import { selectWorkHours } from '@/features/workorders/draft/selectors'
import { groupByDay, workedSeconds } from '@/features/workorders/hours/summary'

export const selectGroupedWorkHoursByDate = createSelector([selectWorkHours], groupByDay)

/**
 * In seconds, with each entry counted once per employee; no entries give 0.
 */
export const selectTotalDurationInSeconds = createSelector([selectWorkHours], (entries) =>
  entries.reduce((total, entry) => total + workedSeconds(entry), 0),
)
