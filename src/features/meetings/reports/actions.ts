import type { api } from '@/core/api/api'
import type { EveryField } from '@/core/api/fields'
import type { Collection } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
import type { DateTime, Identified } from '@/records/types/common'

/** Unlike all other records, reports are kept with camel-cased fields. */
export interface StoredMeetingReport {
  readonly id: string
  readonly createdAt: DateTime
  readonly event: Identified
}

/** The customer goes as the picker gave it: the whole record. */
export type NewMeetingReport = EveryField<Parameters<typeof api.meetingReports.add>[0]>

const domain = 'meeting-reports'

export const actionCreators = {
  /** Takes the id of the event. */
  fetchMeetingReports: requestActions<{ id: string }, Collection<StoredMeetingReport>>({
    domain,
    action: 'meeting-reports-list',
  }),
  addMeetingReport: requestActions<NewMeetingReport>({ domain, action: 'meeting-reports-add' }),
}
