/** What kind of records a payload holds: one of them, or a list. Older actions name it in their `meta`. */
export interface Schema {
  /** Names the kind in a normalised payload. */
  readonly key: string
  readonly isList: boolean
}

const one = (key: string): Schema => ({ key, isList: false })
const listOf = (key: string): Schema => ({ key, isList: true })

export const calendarEvent = one('calendarEvents')
export const calendarEvents = listOf('calendarEvents')
export const user = one('users')
export const userList = listOf('users')
export const contact = one('contacts')
export const contactList = listOf('contacts')
export const company = one('companies')
export const companyList = listOf('companies')
export const activityType = one('activityTypes')
export const activityTypes = listOf('activityTypes')
export const deal = one('deals')
export const dealList = listOf('deals')
export const timetracking = one('timetracking')
export const timetrackingList = listOf('timetracking')
export const project = one('projects')
export const projectsList = listOf('projects')
