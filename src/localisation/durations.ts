export type Duration = { hours: number; minutes: number; seconds: number }

/** A negative length reads as none: a timer started just ahead of this phone's clock waits at 00:00:00. */
export function secondsToDurationObject(seconds: number): Duration {
  const length = Math.max(0, seconds)
  return {
    hours: Math.floor(length / 3600),
    minutes: Math.floor((length % 3600) / 60),
    seconds: Math.floor(length % 60),
  }
}

export const durationObjectToSeconds = ({ hours, minutes, seconds }: Duration) => hours * 3600 + minutes * 60 + seconds

/** "01:05:30", or "01:05" without the seconds. Hours go on past 24. */
export function durationObjectToString(
  { hours, minutes, seconds }: Duration,
  { includeSeconds }: { includeSeconds?: boolean } = { includeSeconds: true },
) {
  const parts = includeSeconds ? [hours, minutes, seconds] : [hours, minutes]
  return parts.map((part) => String(part).padStart(2, '0')).join(':')
}

export const secondsToString = (seconds: number) => durationObjectToString(secondsToDurationObject(seconds))
