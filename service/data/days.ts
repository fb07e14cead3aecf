/** How the signed-in user, an account manager, spends her days. */
import type { Clock } from './clock'

type Kind =
  /** With colleagues. */
  | 'team'
  /** At a customer's, whose name comes for {}. */
  | 'visit'
  /** At a customer's, with a work order. */
  | 'handover'
  | 'call'
  /** Time planned for one of the day's tasks, which gives its title. */
  | 'task'

/** 9.5 is half past nine. */
type Appointment = [kind: Kind, hour: number, minutes: number, title?: string]

const today: Appointment[] = [
  ['team', 8.5, 30, 'Planning with the team'],
  ['visit', 9.5, 60, 'Site visit at {}'],
  ['call', 11, 15, 'Questions about the quotation'],
  ['task', 11.5, 45],
  ['visit', 13.5, 60, 'Go through the quotation with {}'],
  ['call', 15, 15, 'Agree on a date for the installation'],
  ['handover', 15.75, 45, 'Handover of the installation to {}'],
  ['call', 17, 15, 'How is the new heat pump running?'],
]

const workdays: Appointment[][] = [
  [
    ['visit', 9, 60, 'Measure the roof at {}'],
    ['call', 10.5, 15, 'Papers for the subsidy'],
    ['task', 11, 60],
    ['visit', 14, 90, 'Kick-off with {}'],
    ['call', 16.25, 15, 'Signature missing on the quotation'],
  ],
  [
    ['team', 8.5, 60, 'Sales meeting'],
    ['call', 10, 15, 'Ask about the decision'],
    ['visit', 11, 60, 'Show the charging points to {}'],
    ['task', 13.5, 90],
    ['call', 15.5, 15, 'Access to the site'],
    ['team', 16, 45, 'Video call with the grid operator'],
  ],
  [
    ['task', 8.5, 90],
    ['handover', 10.5, 60, 'Yearly review with {}'],
    ['call', 13, 15, 'Higher bill than expected'],
    ['visit', 14, 60, 'Meeting with the architect, the contractor and the grid operator about the connection of {}'],
    ['call', 16.5, 15, 'Delivery of the panels'],
  ],
  [
    ['team', 9, 30, 'Coffee with the new colleague'],
    ['visit', 10, 90, 'Tour of the showroom with {}'],
    ['task', 13, 60],
    ['call', 14.5, 15, 'Questions about the contract'],
    ['visit', 15.5, 60, 'Second visit to {}'],
  ],
]

const weekend: Appointment[] = [['task', 10, 60]]

/** Today and tomorrow are working days, whatever the calendar says: there must be something to see. */
export const isWorkday = (day: number, clock: Clock) => day === 0 || day === 1 || !clock.isWeekend(day)

export const appointmentsOf = (day: number, clock: Clock): Appointment[] =>
  day === 0 ? today : isWorkday(day, clock) ? (workdays[(day + 7) % workdays.length] ?? []) : weekend
