/** Every group of service calls, by its name in the address. */
import type { Group } from '../kit/method'
import { calls } from './calls'
import { companies } from './companies'
import { contacts } from './contacts'
import { events } from './events'
import * as reference from './reference'
import { tasks } from './tasks'
import { users } from './users'

export const groups: Record<string, Group> = {
  ...reference,
  calls,
  companies,
  contacts,
  events,
  tasks,
  users,
}
