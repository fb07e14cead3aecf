import { watchSegment } from '@/core/analytics/flow'
import { watchAppStateChanges } from '@/core/connection/flow'
import type { Flow } from '@/core/kit/flow'
import { watchAuthFlow } from '@/core/root/login'
import { watchLogout } from '@/core/session/flow'
import { watchUsersFlow } from '@/core/users/flow'
import { watchUsers } from '@/core/users/olderFlow'
import { watchVersions } from '@/core/version/flow'
import { watchCompanyEventsSearch, watchContactEventsSearch } from '@/extensions/activity/calendarSearch'
import { watchCompaniesActivitiesFlow, watchContactsActivitiesFlow } from '@/extensions/activity/flow'
import { watchCustomFields } from '@/extensions/customFields/flow'
import { watchDocuments } from '@/extensions/documents/flow'
import { watchFilesFlow } from '@/extensions/files/flow'
import { watchCallOutcomes } from '@/records/callOutcomes/flow'
import { watchCallDetail } from '@/features/calls/detail/flow'
import { watchCalls } from '@/features/calls/flow'
import { watchLogCall } from '@/features/calls/log/flow'
import { watchCallsOverview, watchCallsOverviewDeprecated } from '@/features/calls/overview/flow'
import { watchCallTimeTracking } from '@/features/calls/timeTracking/flow'
import { watchCompanies } from '@/features/companies/detail/flow'
import { watchCompaniesOverviewSearch } from '@/features/companies/overview/flow'
import { watchContacts } from '@/features/contacts/detail/flow'
import { watchBusinessCardScanner } from '@/features/contacts/scanner/flow'
import { watchContactsOverviewSearch } from '@/features/contacts/overview/flow'
import { watchDealDetailFlow, watchDeals } from '@/features/deals/detail/flow'
import { watchDealsOverviewFlow } from '@/features/deals/overview/flow'
import { watchDealPhasesFlow } from '@/features/deals/phases/flow'
import { watchDealSourcesFlow } from '@/features/deals/sources/flow'
import { watchInvoiceDetail } from '@/features/invoices/detail/flow'
import { watchInvoices } from '@/features/invoices/flow'
import { watchInvoicesOverview } from '@/features/invoices/overview/flow'
import { watchMeetingDetail } from '@/features/meetings/detail/flow'
import { watchMeetings } from '@/features/meetings/flow'
import { watchMeetingsOverview } from '@/features/meetings/overview/flow'
import { watchMeetingReports } from '@/features/meetings/reports/flow'
import { watchTimeTracking, watchTimetrackingOverview } from '@/features/timetracking/overview/flow'
import { watchTimeRecord } from '@/features/timetracking/record/flow'
import {
  watchTimer,
  watchTimerDetail,
  watchTimerInput,
  watchTimeTrackingResume,
} from '@/features/timetracking/timer/flow'
import {
  watchAttendeeSelectFlow,
  watchCustomerSelectFlow,
  watchProjectAndMilestoneSelectFlow,
  watchProjectOrDealSelectFlow,
  watchProjectSelectFlow,
  watchTaskSelectFlow,
} from '@/pickers/search/flow'
import { watchWorkOrders, workOrderFlowWatcher } from '@/features/workorders/flow'
import { watchWorkOrdersOverviewFlow } from '@/features/workorders/overview/flow'
import { watchActivityTypes } from '@/records/activityTypes/flow'
import { watchAreaLevelTwoFlow } from '@/records/areas/flow'
import { watchCompanyFlow } from '@/records/companies/changes'
import { watchCompanyFetches } from '@/records/companies/flow'
import { watchContactFlow } from '@/records/contacts/changes'
import { watchContactFetches } from '@/records/contacts/flow'
import { watchCustomersFlow } from '@/records/customers/flow'
import { watchDealFlow, watchDealLists } from '@/records/deals/flow'
import { watchDepartmentFlow } from '@/records/departments/flow'
import { calendarEventFlowWatcher, watchCalendarEventFlow } from '@/records/events/flow'
import { watchCalendarEvents } from '@/records/events/olderFlow'
import { watchSavedEvents } from '@/records/events/savedEvents'
import { watchDomainHelpersFlow } from '@/records/included/flow'
import { watchMailTemplateFlow } from '@/records/mailTemplates/flow'
import { watchProductsFlow } from '@/records/products/flow'
import { watchProjects } from '@/records/projects/flow'
import { watchMilestones } from '@/records/projects/milestones/flow'
import { watchTags } from '@/records/tags/flow'
import { watchTaskDetail } from '@/features/tasks/detail/flow'
import { watchTasks } from '@/features/tasks/flow'
import { watchTaskAdd, watchTaskEdit } from '@/features/tasks/form/flow'
import { watchCalendarEventTaskDetail, watchCalendarEventTasksOverview } from '@/features/tasks/older'
import { watchTasksOverview } from '@/features/tasks/overview/flow'
import { watchTaskSchedule } from '@/features/tasks/schedule/flow'
import { watchTaskTimeTracking } from '@/features/tasks/timeTracking/flow'
import { watchTaskFlow } from '@/records/tasks/flow'
import { watchWorkOrderRecords } from '@/records/workOrders/flow'
import { watchTimeTrackingFetches } from '@/records/timeRecords/flow'
import { watchWorkTypes } from '@/records/workTypes/flow'
import { watchAdd } from '@/shell/add/flow'
import { watchDashboard, watchDashboardFlow } from '@/shell/dashboard/flow'
import { DashboardEventsFlowWatcher } from '@/shell/dashboard/olderEvents/flow'
import { watchCalendarEvents as watchStartUpEvents } from '@/shell/dashboard/startUpEvents/flow'
import { watchMenu } from '@/shell/menu/flow'
import { watchMenu as watchSearchTab, watchSearchFlow } from '@/shell/search/flow'

/** Everything that listens for actions, in the order in which it answers them. */
export const watchers: readonly (() => Flow)[] = [
  watchDashboard,
  watchMenu,
  watchSearchTab,
  watchAdd,
  watchCompanies,
  watchContacts,
  watchTasks,
  watchMeetings,
  watchCalls,
  watchTimeTracking,
  watchDeals,
  watchInvoices,
  watchWorkOrders,
  watchUsersFlow,
  watchSavedEvents,
  watchActivityTypes,
  watchDealLists,
  watchDealFlow,
  watchDealDetailFlow,
  watchDealPhasesFlow,
  watchDealSourcesFlow,
  watchDealsOverviewFlow,
  watchLogout,
  watchTimeRecord,
  watchTimer,
  watchTimerDetail,
  watchTimerInput,
  watchTimeTrackingResume,
  watchTimeTrackingFetches,
  watchTimetrackingOverview,
  watchVersions,
  watchProjects,
  watchTags,
  watchMilestones,
  watchCustomFields,
  watchWorkTypes,
  watchSegment,
  watchBusinessCardScanner,
  watchStartUpEvents,
  calendarEventFlowWatcher,
  watchContactFetches,
  watchContactFlow,
  watchContactsOverviewSearch,
  watchContactsActivitiesFlow,
  watchCompanyFetches,
  watchCompanyFlow,
  watchCompaniesOverviewSearch,
  watchCompaniesActivitiesFlow,
  watchAuthFlow,
  watchCalendarEventFlow,
  watchCallsOverviewDeprecated,
  watchCallsOverview,
  watchCallDetail,
  watchCallOutcomes,
  watchLogCall,
  watchCallTimeTracking,
  watchMeetingsOverview,
  watchMeetingDetail,
  watchMeetingReports,
  watchTaskFlow,
  watchTasksOverview,
  watchTaskDetail,
  watchTaskAdd,
  watchTaskEdit,
  watchTaskSchedule,
  watchTaskTimeTracking,
  watchInvoicesOverview,
  watchInvoiceDetail,
  watchDepartmentFlow,
  watchSearchFlow,
  watchCustomerSelectFlow,
  watchProjectOrDealSelectFlow,
  watchProjectSelectFlow,
  watchProjectAndMilestoneSelectFlow,
  watchTaskSelectFlow,
  watchAttendeeSelectFlow,
  watchProductsFlow,
  watchWorkOrderRecords,
  workOrderFlowWatcher,
  watchDashboardFlow,
  watchMailTemplateFlow,
  watchWorkOrdersOverviewFlow,
  watchCustomersFlow,
  watchFilesFlow,
  watchDocuments,
  watchDomainHelpersFlow,
  watchAppStateChanges,
  watchAreaLevelTwoFlow,

  // No screen needs these: see the last group of slices in `rootState.ts`.
  watchUsers,
  watchCalendarEvents,
  watchContactEventsSearch,
  watchCompanyEventsSearch,
  watchCalendarEventTasksOverview,
  watchCalendarEventTaskDetail,
  DashboardEventsFlowWatcher,
]
