import { dateToISO, getStartOfDay } from '@/localisation/dates'

/** Names a local day by the UTC text of the midnight that starts it. */
export const dayKeyOf = (moment: Date | string) => dateToISO(getStartOfDay(moment))
