import { dateToAPIDate } from '@/localisation/dates'
import type { Milestone } from '@/records/types/projects'

/** The phase that is due next, today included; else the one that was due last; else one without a date. */
export function chooseMilestone(milestones: readonly Milestone[], now = new Date()): Milestone | undefined {
  const today = dateToAPIDate(now)
  const dated = milestones.filter(({ due_on }) => due_on).sort((one, other) => one.due_on.localeCompare(other.due_on))
  return dated.find(({ due_on }) => due_on >= today) ?? dated.at(-1) ?? milestones[0]
}
