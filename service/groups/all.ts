/** Every group of service calls, by its name in the address. */
import type { Group } from '../kit/method'
import type { Kind } from '../records/kinds'
import { calls } from './calls'
import { companies } from './companies'
import { contacts } from './contacts'
import { deals } from './deals'
import { events } from './events'
import { files } from './files'
import { history } from './history'
import { invoices } from './invoices'
import { meetingReports, meetings } from './meetings'
import { products } from './products'
import { milestones, projects } from './projects'
import { quotations } from './quotations'
import * as reference from './reference'
import { tasks } from './tasks'
import { timers, timeTracking } from './timeTracking'
import { users } from './users'
import { workOrders } from './workOrders'

/**
 * The type asks for a group for each record kind, so a kind added without one fails to compile.
 * The exports of the reference module are spread first and become groups under their export names;
 * a group listed below would replace one of the same name. Renaming a key here changes the name
 * callers use.
 */
export const groups: Record<string, Group> & Record<Kind, Group> = {
  ...reference,
  calls,
  companies,
  contacts,
  deals,
  events,
  files,
  history,
  invoices,
  meetingReports,
  meetings,
  milestones,
  products,
  projects,
  quotations,
  tasks,
  timeTracking,
  timers,
  users,
  workOrders,
}
