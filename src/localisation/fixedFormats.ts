/**
 * Formats of the older date and time fields, in tokens of their own: "YYYY" is the year, "D" the day of the month and
 * "dddd" the weekday. Hand them to `format` through `toDatePattern`.
 */
export const DATE_FORMAT_API = 'YYYY-MM-DDTHH:mm:ssZ'
export const DATE_FORMAT_API_BEGIN_OF_DAY = 'YYYY-MM-DDT00:00:00Z'
export const DATE_FORMAT_API_END_OF_DAY = 'YYYY-MM-DDT23:59:59Z'
export const DATE_FORMAT_DATE_TEXT = 'ddd MMM D YYYY HH:mm:ss Z'
export const DATE_FORMAT_API_DAY = 'YYYY-MM-DD'
export const DATE_FORMAT_API_DAY_ALT = 'yyyy-LL-dd'
export const DATE_FORMAT_HRS_MIN_SEC = 'HH:mm:ss'
export const DATE_FORMAT_DAY = 'MMMM D, YYYY'
export const DATE_FORMAT_HOUR = 'HH:mm'
export const DATE_FORMAT_HOUR_POINT = 'H.mm'
export const DEFAULT_DATE_FORMAT = 'DD/MM/YYYY'
export const DEFAULT_DATE_FORMAT_ISO = 'MM/DD/YYYY'
export const DEFAULT_DASHBOARD_FORMAT = 'dddd, DD MMMM'
export const DEFAULT_DURATION = 30
export const DATE_DAY_PICKER = 'dd/LL/yyyy'
export const DATE_TIME_PICKER = 'HH:mm'
export const DATE_TIME_FORMAT = 'dddd, DD MMM - HH:mm'

const tokens: Record<string, string> = { YYYY: 'yyyy', DD: 'dd', D: 'd', dddd: 'EEEE', ddd: 'EEE' }

/** A format for display in the tokens that `format` reads; one that is written in them already stays as it is. */
export const toDatePattern = (fixedFormat: string) =>
  fixedFormat.replace(/YYYY|DD?|d{3,4}/g, (token) => tokens[token] ?? token)
