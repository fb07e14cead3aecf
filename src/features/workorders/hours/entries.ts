import type { EveryField } from '@/core/api/fields'
import { mergeLists, unlessEmpty, without } from '@/features/workorders/draft/merge'
import type { Parts, WorkHourEntry } from '@/features/workorders/draft/types'
import { dateToISO, differenceInSeconds, isoToDate, setTime, subtractHours } from '@/localisation/dates'

export interface WorkHourFormValues {
  readonly user_ids: readonly string[]
  readonly starts_at: Date
  readonly ends_at: Date
  readonly description?: string | null
}

const PROPOSED_HOURS = 2

export const mapWorkHourFormValues = (values: WorkHourFormValues): EveryField<WorkHourEntry> => ({
  user_ids: values.user_ids,
  started_at: dateToISO(values.starts_at),
  duration: differenceInSeconds(values.ends_at, values.starts_at),
  description: values.description,
})

/** The earliest start, in UTC whatever the offsets of the entries. */
function getFirstWorkhourTime(entries: readonly WorkHourEntry[]): string | undefined {
  const starts = entries.map(({ started_at }) => isoToDate(started_at).getTime())
  return starts.length > 0 ? dateToISO(new Date(Math.min(...starts))) : undefined
}

const gistOf = ({ started_at, duration, description, user_ids }: WorkHourEntry) => [
  Date.parse(started_at),
  duration,
  description?.trim() || '',
  [...user_ids].sort(),
]

/** Of two equal entries only the first goes. */
export const filterOutUpdatedWorkHours = (entries: readonly WorkHourEntry[], target: WorkHourEntry) =>
  without(entries, [target], gistOf)

export const hoursPart: Parts['time'] = {
  label: 'work_orders.work_hours',
  read: ({ time }) =>
    unlessEmpty(
      time?.map(({ started_at, duration, description, users }): EveryField<WorkHourEntry> => ({
        started_at,
        duration,
        description,
        user_ids: (users ?? []).map(({ id }) => id),
      })),
    ),
  // A work order starts with its earliest hours. Without any it keeps the start that it has.
  write: (time = []) => ({
    time: time.map(({ description, ...entry }) => (description ? { ...entry, description } : entry)),
    starts_at: getFirstWorkhourTime(time),
  }),
  gist: (time = []) => time.map(gistOf),
  merge: mergeLists(gistOf),
}

/** What a new entry proposes: the two hours up to this moment, which is rounded to a step of so many minutes. */
export function getStartAndEndHour(date: Date, step = 1): { starts_at: Date; ends_at: Date } {
  const minutes = Math.round(date.getMinutes() / step) * step
  const ends_at = setTime(date, { minutes, seconds: 0, milliSeconds: 0 })
  return { starts_at: subtractHours(ends_at, PROPOSED_HOURS), ends_at }
}
