import { apiDateToDate, differenceInCalendarDays } from '@/localisation/dates'
import type { Invoice } from '@/records/types/invoices'

/** In the phone's calendar. 0 for what isn't overdue: the due day itself is still in time. */
export function getDaysOverdue({ status, due_on }: Pick<Invoice, 'status' | 'due_on'>, today: Date): number {
  if (status !== 'outstanding' || !due_on) return 0
  const days = differenceInCalendarDays(today, apiDateToDate(due_on))
  return days > 0 ? days : 0
}
