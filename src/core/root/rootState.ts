/*
 * Joins the reducers of all areas in one table and derives the type of the state from it, so a
 * slice is added by one entry and its type follows. The key of an entry is the name under which
 * its state is read, as in `state.deals`. Keys that look alike are separate slices with reducers
 * of their own: `contact`, `contactModule` and `contactOverview`, or `calendarEvents`,
 * `newCalendarEvents` and `calendarEventModule`. The table itself runs nothing and holds no state;
 * it only pairs names with functions.
 */
import type { Reducer } from 'redux'
import { appStateReducer, connectionReducer } from '@/core/connection/slice'
import { featureFlagsReducer } from '@/core/flags/slice'
import { entitiesReducer } from '@/core/normalisation/entitiesSlice'
import { authReducer } from '@/core/session/olderSlice'
import { authLoginReducer } from '@/core/session/slice'
import { toastsReducer } from '@/core/toasts/slice'
import { usersReducer } from '@/core/users/olderSlice'
import { newUsersReducer } from '@/core/users/slice'
import { companyEventsReducer, contactEventsReducer } from '@/extensions/activity/calendarSearch'
import {
  activitiesReducer,
  companyDetailActivityReducer,
  contactDetailActivityReducer,
} from '@/extensions/activity/slice'
import { customFieldsReducer } from '@/extensions/customFields/slice'
import { filesReducer } from '@/extensions/files/slice'
import { callOutcomesReducer } from '@/records/callOutcomes/slice'
import { callDetailReducer } from '@/features/calls/detail/slice'
import { callDetectionReducer } from '@/features/calls/detection/slice'
import { callLogReducer } from '@/features/calls/log/slice'
import { callOverviewReducer } from '@/features/calls/overview/slice'
import { callsReducer } from '@/features/calls/records/slice'
import { callTimeTrackingReducer } from '@/features/calls/timeTracking/slice'
import { companyOverviewReducer } from '@/features/companies/overview/slice'
import { contactReducer } from '@/features/contacts/scanner/slice'
import { contactOverviewReducer } from '@/features/contacts/overview/slice'
import { dealOverviewReducer } from '@/features/deals/overview/slice'
import { dealPhasesReducer } from '@/features/deals/phases/slice'
import { dealSourcesReducer } from '@/features/deals/sources/slice'
import { invoiceDetailReducer } from '@/features/invoices/detail/slice'
import { invoiceOverviewReducer } from '@/features/invoices/overview/slice'
import { invoiceModuleReducer } from '@/features/invoices/records/slice'
import { meetingDetailReducer } from '@/features/meetings/detail/slice'
import { meetingOverviewReducer } from '@/features/meetings/overview/slice'
import { meetingReportsReducer } from '@/features/meetings/reports/slice'
import { timetrackingReducer } from '@/features/timetracking/slice'
import { timerDomainReducer, timerReducer } from '@/features/timetracking/timer/slice'
import {
  attendeeSelectReducer,
  customerSelectReducer,
  projectAndMilestoneSelectReducer,
  projectOrDealSelectReducer,
  projectSelectReducer,
  taskSelectReducer,
} from '@/pickers/search/slice'
import { documentTemplatesReducer } from '@/features/workorders/finalize/documentTemplates'
import { workOrdersReducer } from '@/features/workorders/slice'
import { activityTypesReducer } from '@/records/activityTypes/slice'
import { areaLevelTwoReducer } from '@/records/areas/slice'
import { companyModuleReducer } from '@/records/companies/slice'
import { contactModuleReducer } from '@/records/contacts/slice'
import { customersReducer } from '@/records/customers/slice'
import { dealsReducer } from '@/records/deals/slice'
import { departmentModuleReducer } from '@/records/departments/slice'
import { calendarEventsReducer } from '@/records/events/olderSlice'
import { calendarEventModuleReducer, newCalendarEventsReducer } from '@/records/events/slice'
import { mailTemplatesReducer } from '@/records/mailTemplates/slice'
import { productsModuleReducer } from '@/records/products/slice'
import { milestonesReducer } from '@/records/projects/milestones/slice'
import { projectsReducer } from '@/records/projects/slice'
import { tagsReducer } from '@/records/tags/slice'
import * as tasks from '@/features/tasks/olderSlice'
import { taskWithUnscheduledTasksOverviewReducer } from '@/features/tasks/overview/slice'
import { taskModuleReducer } from '@/records/tasks/slice'
import { newTimetrackingReducer } from '@/records/timeRecords/slice'
import { workTypesReducer } from '@/records/workTypes/slice'
import { dashboardEventsReducer } from '@/shell/dashboard/olderEvents/slice'
import { dashboardModuleReducer } from '@/shell/dashboard/slice'
import { dashboardReducer } from '@/shell/dashboard/startUpEvents/slice'
import { searchModuleReducer } from '@/shell/search/slice'

/** All slices of the store. */
export const slices = {
  authLogin: authLoginReducer,
  connection: connectionReducer,
  appState: appStateReducer,
  callOutcomes: callOutcomesReducer,
  calls: callsReducer,
  contact: contactReducer,
  contactModule: contactModuleReducer,
  contactOverview: contactOverviewReducer,
  contactDetailActivity: contactDetailActivityReducer,
  companyModule: companyModuleReducer,
  companyOverview: companyOverviewReducer,
  companyDetailActivity: companyDetailActivityReducer,
  calendarEventModule: calendarEventModuleReducer,
  callOverview: callOverviewReducer,
  callDetail: callDetailReducer,
  callDetection: callDetectionReducer,
  meetingOverview: meetingOverviewReducer,
  meetingDetail: meetingDetailReducer,
  taskModule: taskModuleReducer,
  taskWithUnscheduledTasksOverview: taskWithUnscheduledTasksOverviewReducer,
  invoiceModule: invoiceModuleReducer,
  invoiceOverview: invoiceOverviewReducer,
  invoiceDetail: invoiceDetailReducer,
  departmentModule: departmentModuleReducer,
  searchModule: searchModuleReducer,
  customers: customersReducer,
  customerSelect: customerSelectReducer,
  projectOrDealSelect: projectOrDealSelectReducer,
  projectSelect: projectSelectReducer,
  projectAndMilestoneSelect: projectAndMilestoneSelectReducer,
  taskSelect: taskSelectReducer,
  attendeeSelect: attendeeSelectReducer,
  newUsers: newUsersReducer,
  dealOverview: dealOverviewReducer,
  deals: dealsReducer,
  dealPhases: dealPhasesReducer,
  dealSources: dealSourcesReducer,
  newCalendarEvents: newCalendarEventsReducer,
  activityTypes: activityTypesReducer,
  timetracking: timetrackingReducer,
  timerDomain: timerDomainReducer,
  newTimetracking: newTimetrackingReducer,
  projects: projectsReducer,
  tags: tagsReducer,
  milestones: milestonesReducer,
  customFields: customFieldsReducer,
  workTypes: workTypesReducer,
  featureFlags: featureFlagsReducer,
  productsModule: productsModuleReducer,
  workOrders: workOrdersReducer,
  dashboardModule: dashboardModuleReducer,
  activities: activitiesReducer,
  toasts: toastsReducer,
  mailTemplates: mailTemplatesReducer,
  documentTemplates: documentTemplatesReducer,
  meetingReports: meetingReportsReducer,
  files: filesReducer,
  areaLevelTwo: areaLevelTwoReducer,

  // No screen reads these. They answer actions that are part of the vocabulary; a new screen reads the ones above.
  auth: authReducer,
  entities: entitiesReducer,
  users: usersReducer,
  calendarEvents: calendarEventsReducer,
  dashboard: dashboardReducer,
  dashboardEvents: dashboardEventsReducer,
  callLog: callLogReducer,
  callTimeTracking: callTimeTrackingReducer,
  _contactDetailActivity: contactEventsReducer,
  _companyDetailActivity: companyEventsReducer,
  taskOverview: tasks.taskOverviewReducer,
  taskDetail: tasks.taskDetailReducer,
  taskWithUnscheduledTasksDetail: tasks.taskWithUnscheduledTasksDetailReducer,
  taskWithUnscheduledTasksAdd: tasks.taskWithUnscheduledTasksAddReducer,
  taskWithUnscheduledTasksEdit: tasks.taskWithUnscheduledTasksEditReducer,
  taskWithUnscheduledTasksSchedule: tasks.taskWithUnscheduledTasksScheduleReducer,
  taskWithUnscheduledTasksTimeTracking: tasks.taskWithUnscheduledTasksTimeTrackingReducer,
  timer: timerReducer,
}

/**
 * Takes the state type out of a reducer's type: for a Reducer<Paging> it gives Paging. An entry
 * that isn't a reducer gives never, and no error arises at this line; the mistake shows only where
 * that slice's state is used. What the reducer declares is what readers get, so a state type that
 * is too wide there, such as any, also switches off the checks in the code that reads the slice.
 */
type StateOf<R> = R extends Reducer<infer S> ? S : never
/**
 * Reads the type off the value, so there is no second list of names to keep in step. This works
 * because `slices` has no type annotation: declared as a Record<string, Reducer>, it would lose
 * its exact keys and the separate state of each reducer, and a misspelt slice name would no longer
 * be an error. Renaming a key therefore breaks its readers at compile time, but not the names
 * written as plain strings, such as the kept slices in the test of this state.
 */
type Slices = typeof slices

/**
 * Goes through the keys of the table and puts the state in place of each reducer: `deals` has the
 * state of dealsReducer. Every key is required, so code may read a slice without asking whether it
 * is there. Only the top level is sure to be a plain object; below it the slices differ, as in
 * `state.calls.get('byId')` beside `state.workOrders.domain.get('byId')`. A reducer in the table
 * should declare its own state type and not take it from RootState, since the type would then
 * depend on itself.
 */
export type RootState = { [K in keyof Slices]: StateOf<Slices[K]> }
