/*
 * Opens the form for a new report on an event, with an optional callback as route param.
 */
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'

export const openReportForm = (event_id: string, onAddSuccessful?: () => void) =>
  navigationService.open({
    routeName: ROUTES.MODALS_ADD_MEETING_REPORT,
    params: { event_id, onAddSuccessful },
  })
