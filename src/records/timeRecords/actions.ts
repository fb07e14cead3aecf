import type { api } from '@/core/api/api'
import type { TimeRecordInput } from '@/core/api/fields'
import { creator } from '@/core/kit/actions'
import type { Collection } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
import type { Identified, Reference } from '@/records/types/common'
import type { TimeRecord } from '@/records/types/time'

export type TimeRecordsQuery = Parameters<typeof api.timeTracking.list>[0]
export type TimeRecordQuery = Parameters<typeof api.timeTracking.info>[0]

/** What time can be listed for. */
export type TimeSubject = Reference<'todo' | 'event'>

/** A record as the forms of the time-tracking tab give it: with a duration, and without an end. */
export interface TimeRecordChanges extends Pick<TimeRecordInput, 'description' | 'subject' | 'invoiceable'> {
  readonly startedAt: Date
  /** Seconds. */
  readonly duration: number
  readonly workTypeId?: string
  readonly subtractBreaks: boolean
}

interface EditTimeRecord extends Identified {
  readonly timeTracking: TimeRecordChanges
  /** What the form started from. Only what the user has changed is sent. */
  readonly before: TimeRecordChanges
}

const RECORDS = 'brevano/TimeTrackingNew/'
const DAYS = 'brevano/TimeTracking/'

export const actionCreators = {
  fetchTimeTrackings: requestActions<TimeRecordsQuery, Collection<TimeRecord>>([
    `${RECORDS}FETCH_TIME_TRACKINGS_REQUEST`,
    `${RECORDS}FETCH_TIME_TRACKINGS_SUCCESS`,
    `${RECORDS}FETCH_TIME_TRACKINGS_FALIURE`,
  ]),
  fetchTimeTracking: requestActions<TimeRecordQuery, Collection<TimeRecord>>(`${RECORDS}FETCH_TIME_TRACKING`),

  addTimeTracking: requestActions<{ timeTracking: TimeRecordChanges }>(`${DAYS}ADD_TIMETRACKING`),
  editTimeTracking: requestActions<EditTimeRecord>(`${DAYS}EDIT_TIMETRACKING`),
  /** Its success carries the id, and takes the record out of the store. */
  deleteTimeTracking: requestActions<Identified, string>(`${DAYS}DELETE_TIMETRACKING`),

  /** Moves the day that is shown. Only days that were never asked for are loaded. */
  updateVisibleDate: creator<Date | string>(`${RECORDS}UPDATE_VISIBLE_DATE`),
  fetchTimeTrackingsToday: creator(`${DAYS}FETCH_TIMETRACKINGS_TODAY`),
  fetchTimeTrackingsPrevious: creator(`${DAYS}FETCH_TIMETRACKINGS_PREVIOUS`),
  fetchTimeTrackingsNext: creator(`${DAYS}FETCH_TIMETRACKINGS_NEXT`),
  refreshTimeTrackings: creator(`${DAYS}REFRESH_TIMETRACKINGS`),
  /** A time sheet is the user's records of one day. */
  fetchTimeSheets: requestActions<Date, Date>(`${DAYS}FETCH_TIME_SHEETS_OVERVIEW`),
}
