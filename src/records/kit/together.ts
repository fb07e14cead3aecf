/** What says something only together: when something is, and whose it is with what it is a part of. */
const GROUPS = [
  ['starts_at', 'started_at', 'ends_at', 'ended_at', 'duration', 'subtract_breaks'],
  ['customer', 'project_or_deal', 'project', 'deal_id', 'milestone', 'milestone_id', 'todo'],
]

/** These names and all that belong to one of them, as fields of the service and of forms are called. */
export const withCompanions = (names: readonly string[]): ReadonlySet<string> =>
  new Set([names, ...GROUPS.filter((group) => group.some((name) => names.includes(name)))].flat())
