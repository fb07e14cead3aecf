import type { Collection } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
import type { CustomerReference, DateTime, Identified } from '@/records/types/common'

/** Unlike all other records, reports are kept with camel-cased fields. */
export interface StoredMeetingReport {
  readonly id: string
  readonly createdAt: DateTime
  readonly event: Identified
}

export interface NewMeetingReport {
  readonly event_id: string
  readonly summary: string
  /** Sent as the picker gave it: the whole record. */
  readonly customer: CustomerReference
}

const domain = 'meeting-reports'

export const actionCreators = {
  /** Takes the id of the event. */
  fetchMeetingReports: requestActions<{ id: string }, Collection<StoredMeetingReport>>({
    domain,
    action: 'meeting-reports-list',
  }),
  addMeetingReport: requestActions<NewMeetingReport>({ domain, action: 'meeting-reports-add' }),
}
