/*
 * Turns the status of an event into one label at most, and draws nothing when no flag is set.
 */
import { translate } from '@/localisation/translate'
import { StatusLabel } from '@/ui/labels/StatusLabel'
import type { EventStatus } from './eventTimes'

/**
 * The order decides: an event that began today and is going on has both isNow and isToday, and
 * reads as now.
 */
const LABELS = [
  ['completed', 'communication.done', 'mint'],
  ['isNow', 'communication.now', 'violet'],
  ['isPassed', 'calls.passed', 'ruby'],
  ['isToday', 'date.today', 'gold'],
] as const

/** For the header of a detail: the first that holds. */
export function EventStatusLabel({ status }: { status: EventStatus }) {
  const [, text, type] = LABELS.find(([name]) => status[name]) ?? []
  return text ? <StatusLabel text={translate(text)} type={type} /> : null
}
