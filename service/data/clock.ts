/** Days and times of the sample data, counted from today. */
import { dateTimeText } from '../kit/schema'

const { timeZone: machineZone } = Intl.DateTimeFormat().resolvedOptions()
/** Containers and servers run on UTC, where nobody lives: there the sample company's own zone holds. */
export const timeZone = /UTC|GMT|Universal|Zulu/.test(machineZone) ? 'Europe/Brussels' : machineZone

const dayLength = 86_400_000
const wallClock = new Intl.DateTimeFormat('sv', { timeZone, dateStyle: 'short', timeStyle: 'medium' })
/** What the clocks there show, read as if it were UTC. */
const shownAt = (time: number) => Date.parse(`${wallClock.format(time).replace(' ', 'T')}Z`)

export type Clock = ReturnType<typeof createClock>

/** Day 0 is today, or lies so many days from it. */
export function createClock(shift = 0) {
  const today = Math.floor(shownAt(Date.now()) / dayLength) + shift
  const noons = new Map<number, number>()

  function noonOf(days: number): number {
    let noon = noons.get(days)
    if (noon === undefined) {
      const utcNoon = (today + days + 0.5) * dayLength
      noon = 2 * utcNoon - shownAt(utcNoon)
      noons.set(days, noon)
    }
    return noon
  }
  const dateOf = (days: number) => new Date((today + days) * dayLength)

  return {
    time: (days: number, hour: number, minute = 0) => dateTimeText(noonOf(days) + ((hour - 12) * 60 + minute) * 60_000),
    day: (days: number) => dateOf(days).toISOString().slice(0, 10),
    isWeekend: (days: number) => [0, 6].includes(dateOf(days).getUTCDay()),
  }
}
