import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { dispatch } from '@/core/store'

/** Reports what the user did in the editor, its cards and their modals. */
export const trackInEditor = (event: keyof typeof EVENTS.WORK_ORDER) =>
  void dispatch(track(EVENTS.WORK_ORDER[event], SOURCES.WORK_ORDER.FEED))
