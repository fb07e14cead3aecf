import type { Page } from '@/core/api/fields'
import type { IconColorCode, IconType } from '@/extensions/activity/kinds'
import type { HistoryEntry, HistoryKind } from '@/records/types/activity'
import type { CustomerReference } from '@/records/types/common'

/** An entry of a customer's history, as it is stored. */
export interface ActivityRecord extends Pick<HistoryEntry, 'id' | 'type' | 'title' | 'description'> {
  readonly recordedAt: HistoryEntry['recorded_at']
  readonly relatesTo?: HistoryEntry['relates_to']
}

/** An entry as its card shows it. */
export interface Activity extends ActivityRecord {
  readonly iconType: IconType
  readonly iconColorCode: IconColorCode
}

export interface ActivitySection {
  /** None above entries without a date that open the list. */
  readonly title: string | undefined
  readonly data: readonly Activity[]
}

/** Goes to the service as it is. */
export interface HistoryRequest {
  readonly filter: { readonly term?: never; readonly about: CustomerReference; readonly type?: readonly HistoryKind[] }
  readonly page?: Page
}

export const HISTORY_PAGE_SIZE = 20
