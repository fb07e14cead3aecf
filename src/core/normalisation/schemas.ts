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
