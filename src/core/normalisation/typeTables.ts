/** The words by which the service tells kinds of attendees, events and telephones apart. */
type Word = string | null | undefined

export const attendeeTypes = { USER: 'user', CONTACT: 'contact' } as const

/**
 * An absent type, null or undefined, equals no word, so this and the checks below answer false for
 * it.
 */
export const isUser = (type: Word) => type === attendeeTypes.USER
export const isContact = (type: Word) => type === attendeeTypes.CONTACT

export const activityTypes = { TASK: 'task', MEETING: 'meeting', CALL: 'call' } as const

export const isMeeting = (name: Word) => name === activityTypes.MEETING
export const isCall = (name: Word) => name === activityTypes.CALL
export const isTask = (name: Word) => name === activityTypes.TASK

export const telephoneTypes = { FAX: 'fax', MOBILE: 'mobile', PHONE: 'phone' } as const

export type Telephones = readonly { readonly type: string; readonly number?: Word }[]

/**
 * Keeps the order of the list and drops entries whose number is missing or empty: for 'fax', the
 * numbers '1' and '' of two fax entries give ['1'].
 */
const numbersOf = (wanted: string) => (telephones: Telephones) =>
  telephones.flatMap(({ type, number }) => (type === wanted && number ? [number] : []))

/**
 * These three return lists despite their singular names, and an empty list when nothing matches.
 */
export const getFaxNumber = numbersOf(telephoneTypes.FAX)
export const getMobileNumber = numbersOf(telephoneTypes.MOBILE)
export const getPhoneNumber = numbersOf(telephoneTypes.PHONE)
