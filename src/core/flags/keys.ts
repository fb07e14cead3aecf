/** The flags that the app reads. Their keys mix two ways of writing, as the flag service has them. */
export const FEATURE_FLAG_KEYS = {
  ADD_MEETING_REPORTS: 'mobile.add-meeting-reports',
  CALLS_LIST_DOMAIN_REFACTOR: 'mobile.calls-list-domain-refactor',
  COMPANY_AREA_LEVEL_TWO: 'mobile-company-area-level-two',
  CONTACT_AREA_LEVEL_TWO: 'mobile.contact-area-level-two',
  DASHBOARD_REFACTOR: 'mobile-dashboard-refactor',
  LIST_MEETING_REPORTS_AND_DOWNLOAD: 'mobile.list-meeting-reports-and-download',
  MARK_MEETINGS_AS_DONE_AND_TRACK_TIME: 'mobile.mark-meetings-as-done-and-track-time',
  REORDER_TIME_TRACKING_FORM_FIELDS: 'mobile.reordered-timetracking-fields',
  SELECT_EMAIL_TEMPLATE_MODAL: 'mobile-select-email-template-modal',
  SWIPEABLE_OVERVIEW_TIMETRACKING: 'mobile-swipeable-overview-timetracking',
  TABLET_MODE: 'mobile.tablet-mode',
  VIEW_CUSTOMER_FILES: 'mobile.viewing-customer-files',
  WORK_ORDER_FILTER_ON_STATE: 'mobile.work-order-filter-on-state',
  CREATE_WORK_ORDER_FROM_MEETING: 'mobile.create-work-order-from-meeting',
  TASKS_DENY_UPDATING_DONE_TASKS: 'tasks-deny-updating-done-tasks-in-the-api',
  MILESTONE_TO_PHASE: 'mobile.milestone-to-phase',
  LINK_CUSTOMER_TO_MEETING: 'mobile.link-customer-to-meeting',
  OTA_STAGING_BUILD: 'mobile.codepush-staging-build',
} as const

/**
 * `as const` keeps the literal texts, so this is the union of the values above and not plain
 * `string`. `selectFeatureFlagValueFactory` takes it as its parameter: 'mobile.tablet-mode'
 * compiles, while 'mobile-tablet-mode' or the name TABLET_MODE doesn't. Without `as const` the
 * type would widen to `string`, and a misspelled key would compile and quietly give the default
 * value. A flag added to the object joins the union by itself.
 */
export type FeatureFlagKey = (typeof FEATURE_FLAG_KEYS)[keyof typeof FEATURE_FLAG_KEYS]
