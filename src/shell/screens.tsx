/*
 * Maps route names to the sources of their screens, in one table for each kind of navigator.
 * `registerScreens` walks a table's entries, registers each under its name and passes the source
 * with the route's parameters to `ScreenHost`. A source is either a plain function that gives an
 * imported component, or `lazy` with an `import()` and the name of the export to take from it.
 * `satisfies` checks each entry against its route's parameters but keeps the exact keys, which the
 * stacks use as types. The order of entries matters where a stack opens on its first screen.
 */
import type { ComponentType } from 'react'
import type { AreaOverview, RecordScreen, ScreenProps } from '@/core/navigation/params'
import { type RouteName, ROUTES } from '@/core/navigation/routes'
import { AddScreen } from '@/shell/add/AddScreen'
import { DashboardScreen } from '@/shell/dashboard/DashboardScreen'
import { SessionEnded } from '@/shell/gates/Login'
import { NoInternet } from '@/shell/gates/NoInternet'
import { NoPermissionsScreen } from '@/shell/gates/NoPermissionsScreen'
import { MenuScreen } from '@/shell/menu/MenuScreen'
import { lazy, type ScreenSource } from '@/shell/navigators/lazy'
import { SearchScreen } from '@/shell/search/SearchScreen'

/**
 * A screen's props must fit its route's line in `core/navigation/params.ts`. The shell's own screens come with the first
 * load; every other line is `lazy`.
 */
type ScreenTable = { [Name in RouteName]?: ScreenSource<ComponentType<ScreenProps<Name>>> }

/** The first screens of the tabs and of the menu's areas. */
export const homeScreens = {
  // The stacks take entries from this table one at a time, so their order here decides nothing.
  // `createHomeStack(ROUTES.TABS_DASHBOARD)` makes a new table with just this entry, and
  // `createTabStack` takes its only key as the first screen before it adds the record screens. The
  // argument's type is `keyof typeof homeScreens`: annotating the table as `ScreenTable` instead
  // of using `satisfies` would let any route name through, even one that has no entry here.
  [ROUTES.TABS_DASHBOARD]: () => DashboardScreen,
  [ROUTES.TIME_TRACKING_OVERVIEW]: lazy(
    () => import('@/features/timetracking/overview/OverviewScreen'),
    'OverviewScreen',
  ),
  // The same component also stands under `ROUTES.MODALS_ADD` in `modalScreens`, so a change to it
  // shows in the tab and in the modal alike. Its props have to fit the parameters of both routes,
  // as each table is checked on its own. The two are separate screens to the navigators: each
  // mounts its own instance, and what one keeps in its local state is unknown to the other.
  [ROUTES.TABS_ADD]: () => AddScreen,
  // The arrow matters: an entry is a source that gives the component, not the component itself. It
  // also reads the import only when it is called, so building this table doesn't depend on
  // `SearchScreen` being ready at that moment, should the two modules ever come to import each
  // other. The price of a plain entry is that the screen and all it imports belong to the first
  // load, whether or not the user ever searches.
  [ROUTES.TABS_SEARCH]: () => SearchScreen,
  // The `Menu` stack lists this entry first, so it is the screen that lies below when a link opens
  // the menu on something else: a link's `[contact detail]` becomes `[MENU_HOME, contact detail]`.
  // Most overviews below become the first screen of a nested stack through `createArea`, while the
  // work orders' overview is put straight into the menu's own stack. Leaving out an area's
  // overview fails the type check, because of the `Record<AreaOverview, unknown>` at the end.
  [ROUTES.MENU_HOME]: () => MenuScreen,
  [ROUTES.MENU_CONTACTS_OVERVIEW]: lazy(() => import('@/features/contacts/overview/OverviewScreen'), 'OverviewScreen'),
  [ROUTES.MENU_COMPANIES_OVERVIEW]: lazy(
    () => import('@/features/companies/overview/OverviewScreen'),
    'OverviewScreen',
  ),
  [ROUTES.MENU_MEETINGS_OVERVIEW]: lazy(() => import('@/features/meetings/overview/OverviewScreen'), 'OverviewScreen'),
  [ROUTES.MENU_CALLS_OVERVIEW]: lazy(() => import('@/features/calls/overview/OverviewScreen'), 'OverviewScreen'),
  [ROUTES.MENU_TASKS_OVERVIEW]: lazy(() => import('@/features/tasks/overview/OverviewScreen'), 'OverviewScreen'),
  [ROUTES.MENU_DEALS_OVERVIEW]: lazy(() => import('@/features/deals/overview/OverviewScreen'), 'OverviewScreen'),
  [ROUTES.MENU_INVOICES_OVERVIEW]: lazy(() => import('@/features/invoices/overview/OverviewScreen'), 'OverviewScreen'),
  [ROUTES.MENU_WORK_ORDERS_OVERVIEW]: lazy(
    () => import('@/features/workorders/overview/OverviewScreen'),
    'OverviewScreen',
  ),
} satisfies ScreenTable & Record<AreaOverview, unknown>

/** What links lead to from anywhere. Every stack of the tabs has them all, so a record opens where the user is. */
export const recordScreens = {
  [ROUTES.MENU_CONTACTS_DETAIL]: lazy(() => import('@/features/contacts/detail/DetailScreen'), 'DetailScreen'),
  [ROUTES.MENU_COMPANIES_DETAIL]: lazy(() => import('@/features/companies/detail/DetailScreen'), 'DetailScreen'),
  [ROUTES.MENU_COMPANIES_LINKED_CONTACTS]: lazy(
    () => import('@/features/companies/detail/LinkedContactsScreen'),
    'LinkedContactsScreen',
  ),
  [ROUTES.MENU_DEALS_DETAIL]: lazy(() => import('@/features/deals/detail/DetailScreen'), 'DetailScreen'),
  [ROUTES.MENU_INVOICES_DETAIL]: lazy(() => import('@/features/invoices/detail/DetailScreen'), 'DetailScreen'),
  [ROUTES.MENU_MEETINGS_DETAIL]: lazy(() => import('@/features/meetings/detail/DetailScreen'), 'DetailScreen'),
  [ROUTES.MENU_CALLS_DETAIL]: lazy(() => import('@/features/calls/detail/DetailScreen'), 'DetailScreen'),
  [ROUTES.MENU_TASKS_DETAIL]: lazy(() => import('@/features/tasks/detail/DetailScreen'), 'DetailScreen'),
  [ROUTES.TIME_TRACKING_DETAIL]: lazy(() => import('@/features/timetracking/record/DetailScreen'), 'DetailScreen'),
  [ROUTES.TIME_TRACKING_TIMER_DETAIL]: lazy(
    () => import('@/features/timetracking/timer/TimerDetailScreen'),
    'TimerDetailScreen',
  ),
  // Standing among the records, this opens inside the current tab with the stack's first screen
  // below it, so going back leads somewhere useful. It is a plain entry and needs no further
  // loading before it can tell the user why a record stays closed. The tab stacks spread this
  // table after their own screens: a route named in both would take its source from here but keep
  // its earlier place in the order.
  [ROUTES.MENU_NO_PERMISSION]: () => NoPermissionsScreen,
} satisfies ScreenTable & Record<RecordScreen, unknown>

/** The steps from a photographed business card to a contact. The first one opens the stack. */
export const cardScannerScreens = {
  [ROUTES.MENU_CONTACTS_SCANNER_SCANNING]: lazy(() => import('@/features/contacts/scanner/ScanningScreen'), 'Scanning'),
  [ROUTES.MENU_CONTACTS_SCANNER_VERIFY]: lazy(() => import('@/features/contacts/scanner/VerifyScreen'), 'Verify'),
  [ROUTES.MENU_CONTACTS_SCANNER_SIMILAR_CONTACTS]: lazy(
    () => import('@/features/contacts/scanner/SimilarContactsScreen'),
    'SimilarContacts',
  ),
  [ROUTES.MENU_CONTACTS_SCANNER_SIMILAR_COMPANIES]: lazy(
    () => import('@/features/contacts/scanner/LinkCompaniesScreen'),
    'LinkCompanies',
  ),
} satisfies ScreenTable

/** One work order, from its customer to its PDF. The first one opens the stack unless another is named. */
export const workOrderScreens = {
  [ROUTES.MENU_WORK_ORDERS_CUSTOMER_PICKER]: lazy(
    () => import('@/features/workorders/header/CustomerPicker'),
    'CustomerPicker',
  ),
  [ROUTES.MENU_WORK_ORDERS_FEED]: lazy(() => import('@/features/workorders/editor/Feed'), 'Feed'),
  [ROUTES.MENU_WORK_ORDERS_SIGNING]: lazy(
    () => import('@/features/workorders/finalize/SigningScreen'),
    'SigningScreen',
  ),
  [ROUTES.MENU_WORK_ORDERS_FINALIZE]: lazy(
    () => import('@/features/workorders/finalize/FinalizeScreen'),
    'FinalizeScreen',
  ),
  [ROUTES.MENU_WORK_ORDERS_PDF]: lazy(
    () => import('@/features/workorders/pdf/WorkOrderPdfScreen'),
    'WorkOrderPdfScreen',
  ),
  [ROUTES.MENU_WORK_ORDERS_LOADING]: lazy(() => import('@/features/workorders/editor/LoadingScreen'), 'LoadingScreen'),
  [ROUTES.MENU_WORK_ORDERS_PREPARING_WORK_ORDER]: lazy(
    () => import('@/features/workorders/finalize/PreparingScreen'),
    'PreparingScreen',
  ),
} satisfies ScreenTable

/** What rises over the tabs, from wherever it is opened. */
export const modalScreens = {
  // Unlike the tables for tabs and records, this one is checked by `ScreenTable` alone, where
  // every route is optional. A forgotten modal therefore compiles and is just missing from the
  // table. Several lines share a module and differ in the export they name, so look at both
  // arguments when changing one: `AddWorkHour` serves the adding of work hours and `AddWorkHours`
  // the editing. One export may also serve two routes, as `AddProducts` does, and must then fit
  // the parameters of both.
  [ROUTES.MODALS_ADD]: () => AddScreen,

  [ROUTES.MODALS_CALLS_ADD]: lazy(() => import('@/features/calls/form/screens'), 'AddScreen'),
  [ROUTES.MODALS_CALLS_EDIT]: lazy(() => import('@/features/calls/form/screens'), 'EditScreen'),
  [ROUTES.MODALS_CALLS_TIME_TRACKING_ADD]: lazy(
    () => import('@/features/calls/timeTracking/screens'),
    'TimeTrackingAdd',
  ),
  [ROUTES.MODALS_CALLS_TIME_TRACKING_EDIT]: lazy(
    () => import('@/features/calls/timeTracking/screens'),
    'TimeTrackingEdit',
  ),
  [ROUTES.MODALS_CALL_LOG]: lazy(() => import('@/features/calls/log/LogScreen'), 'LogScreen'),
  [ROUTES.MODALS_CALL_COMPLETED]: lazy(() => import('@/features/calls/log/CompletedScreen'), 'CompletedScreen'),
  [ROUTES.MODALS_CALL_OUTCOMES_SELECT]: lazy(() => import('@/pickers/referencePickers'), 'SelectCallOutcomeModal'),

  [ROUTES.MODALS_TASKS_ADD]: lazy(() => import('@/features/tasks/form/screens'), 'AddScreen'),
  [ROUTES.MODALS_TASKS_EDIT]: lazy(() => import('@/features/tasks/form/screens'), 'EditScreen'),
  [ROUTES.MODALS_TASKS_SCHEDULE_ADD]: lazy(() => import('@/features/tasks/schedule/screens'), 'ScheduleAdd'),
  [ROUTES.MODALS_TASKS_SCHEDULE_EDIT]: lazy(() => import('@/features/tasks/schedule/screens'), 'ScheduleEdit'),
  [ROUTES.MODALS_TASKS_TIME_TRACKING_ADD]: lazy(
    () => import('@/features/tasks/timeTracking/screens'),
    'TimeTrackingAdd',
  ),
  [ROUTES.MODALS_TASKS_TIME_TRACKING_EDIT]: lazy(
    () => import('@/features/tasks/timeTracking/screens'),
    'TimeTrackingEdit',
  ),
  [ROUTES.MODALS_TASK_COMPLETED]: lazy(() => import('@/features/tasks/detail/CompletedScreen'), 'CompletedScreen'),

  [ROUTES.MODALS_MEETINGS_ADD]: lazy(() => import('@/features/meetings/form/AddScreen'), 'AddScreen'),
  [ROUTES.MODALS_MEETINGS_EDIT]: lazy(() => import('@/features/meetings/form/EditScreen'), 'EditScreen'),
  [ROUTES.MODALS_MEETINGS_COMPLETED]: lazy(
    () => import('@/features/meetings/detail/CompletedScreen'),
    'CompletedScreen',
  ),
  [ROUTES.MODALS_ADD_MEETING_REPORT]: lazy(
    () => import('@/features/meetings/reports/AddMeetingReportScreen'),
    'AddMeetingReportScreen',
  ),
  [ROUTES.MODALS_MEETING_REPORT_PDF]: lazy(() => import('@/extensions/documents/screens'), 'MeetingReportPDFViewer'),
  [ROUTES.MODALS_SELECT_ATTENDEES]: lazy(() => import('@/pickers/AttendeesSelectionModal'), 'AttendeesSelectionModal'),

  [ROUTES.MODALS_TIME_TRACKING_ADD]: lazy(() => import('@/features/timetracking/record/AddScreen'), 'AddScreen'),

  [ROUTES.MODALS_DEALS_ADD]: lazy(() => import('@/features/deals/form/AddScreen'), 'AddScreen'),
  [ROUTES.MODALS_DEALS_EDIT]: lazy(() => import('@/features/deals/form/EditScreen'), 'EditScreen'),
  [ROUTES.MODALS_QUOTATION]: lazy(() => import('@/extensions/documents/screens'), 'Quotation'),

  [ROUTES.MODALS_INVOICEPDF]: lazy(() => import('@/extensions/documents/screens'), 'InvoicePDF'),

  [ROUTES.MODALS_COMPANIES_ADD]: lazy(() => import('@/features/companies/form/AddScreen'), 'AddScreen'),
  [ROUTES.MODALS_COMPANIES_EDIT]: lazy(() => import('@/features/companies/form/EditScreen'), 'EditScreen'),
  [ROUTES.MODALS_COMPANIES_LINK]: lazy(
    () => import('@/features/contacts/scanner/pickers'),
    'LinkCompaniesSelectionModal',
  ),

  [ROUTES.MODALS_CONTACTS_ADD]: lazy(() => import('@/features/contacts/form/AddScreen'), 'AddScreen'),
  [ROUTES.MODALS_CONTACTS_EDIT]: lazy(() => import('@/features/contacts/form/EditScreen'), 'EditScreen'),
  [ROUTES.MODALS_CONTACTS_SCANNER]: lazy(
    () => import('@/features/contacts/scanner/CameraScreen'),
    'BusinessCardScannerCamera',
  ),
  [ROUTES.MODALS_SIMILAR_CONTACTS_SELECT]: lazy(
    () => import('@/features/contacts/scanner/pickers'),
    'SimilarContactsSelectionModal',
  ),
  [ROUTES.MODALS_SELECT_LANGUAGE]: lazy(
    () => import('@/features/contacts/form/LanguageSelection'),
    'LanguageSelectionModal',
  ),

  [ROUTES.MODALS_WORK_TYPES_SELECT]: lazy(() => import('@/pickers/referencePickers'), 'SelectWorkTypeModal'),
  [ROUTES.MODALS_CUSTOMERS_SELECT]: lazy(() => import('@/pickers/SelectCustomerModal'), 'SelectCustomerModal'),
  [ROUTES.MODALS_PROJECT_OR_DEAL_SELECT]: lazy(
    () => import('@/pickers/SelectProjectOrDealModal'),
    'SelectProjectOrDealModal',
  ),
  [ROUTES.MODALS_PROJECTS_SELECT]: lazy(() => import('@/pickers/SelectProjectModal'), 'SelectProjectModal'),
  [ROUTES.MODALS_PROJECT_AND_MILESTONE_SELECT]: lazy(
    () => import('@/pickers/SelectProjectAndMilestoneModal'),
    'SelectProjectAndMilestoneModal',
  ),
  [ROUTES.MODALS_TASKS_SELECT]: lazy(() => import('@/pickers/SelectTaskModal'), 'SelectTaskModal'),
  [ROUTES.MODALS_MILESTONES_SELECT]: lazy(() => import('@/pickers/SelectMilestoneModal'), 'SelectMilestoneModal'),
  [ROUTES.MODALS_SINGLE_SELECT]: lazy(() => import('@/pickers/generic/SingleSelect'), 'SingleSelect'),
  [ROUTES.MODALS_MULTI_SELECT]: lazy(() => import('@/pickers/generic/MultiSelect'), 'MultiSelect'),
  [ROUTES.MODALS_TAGS_SELECT]: lazy(() => import('@/pickers/TagsPicker'), 'TagsPicker'),
  [ROUTES.MODALS_EMAIL_TEMPLATE_SELECT]: lazy(
    () => import('@/pickers/SelectEmailTemplateModal'),
    'SelectEmailTemplateModal',
  ),
  [ROUTES.MODALS_ADDRESS_SELECT]: lazy(() => import('@/forms/addresses/LinkAddressesModal'), 'LinkAddressesModal'),
  [ROUTES.MODALS_AREA_LEVEL_TWO_SELECT]: lazy(
    () => import('@/pickers/SelectAreaLevelTwoModal'),
    'SelectAreaLevelTwoModal',
  ),
  [ROUTES.MODALS_COUNTRIES_SELECT]: lazy(() => import('@/pickers/CountryPicker'), 'CountryPicker'),
  [ROUTES.MODALS_DEPARTMENTS_SELECT]: lazy(() => import('@/pickers/referencePickers'), 'SelectDepartmentModal'),
  [ROUTES.MODALS_PRODUCT_SELECT]: lazy(() => import('@/pickers/SelectProductModal'), 'SelectProductModal'),
  [ROUTES.MODALS_USERS_SELECT]: lazy(() => import('@/pickers/userPickers'), 'SelectUsersModal'),
  [ROUTES.MODALS_USER_SELECT]: lazy(() => import('@/pickers/userPickers'), 'SelectUserModal'),

  [ROUTES.MODALS_PRODUCTS_SELECT]: lazy(() => import('@/features/workorders/products/AddProducts'), 'AddProducts'),
  [ROUTES.MODALS_PRODUCTS_ADD]: lazy(() => import('@/features/workorders/products/AddProduct'), 'AddProduct'),
  [ROUTES.MODALS_WORK_ORDERS_WORK_HOURS_ADD]: lazy(
    () => import('@/features/workorders/hours/AddWorkHours'),
    'AddWorkHour',
  ),
  [ROUTES.MODALS_WORK_ORDERS_WORK_HOURS_EDIT]: lazy(
    () => import('@/features/workorders/hours/AddWorkHours'),
    'AddWorkHours',
  ),
  [ROUTES.MODALS_WORK_ORDERS_PRODUCTS_ADD]: lazy(
    () => import('@/features/workorders/products/AddProducts'),
    'ProductsAdd',
  ),
  [ROUTES.MODALS_WORK_ORDERS_PRODUCTS_EDIT]: lazy(
    () => import('@/features/workorders/products/AddProducts'),
    'AddProducts',
  ),
  [ROUTES.MODALS_WORK_ORDERS_DESCRIPTION]: lazy(
    () => import('@/features/workorders/description/Description'),
    'DescriptionModal',
  ),
  [ROUTES.MODALS_WORK_ORDERS_DISTANCE]: lazy(() => import('@/features/workorders/distance/Distance'), 'DistanceModal'),
  [ROUTES.MODALS_WORK_ORDERS_IMAGE_DETAIL]: lazy(
    () => import('@/features/workorders/images/ImageDetail'),
    'ImageDetail',
  ),
  [ROUTES.MODALS_WORK_ORDERS_CUSTOM_FIELDS_EDIT]: lazy(
    () => import('@/features/workorders/customFields/CustomFieldInputModal'),
    'CustomFieldInputModal',
  ),
  [ROUTES.MODALS_WORK_ORDERS_TITLE_EDIT]: lazy(() => import('@/features/workorders/header/TitleModal'), 'TitleModal'),
  [ROUTES.MODALS_WORK_ORDERS_CAMERA]: lazy(
    () => import('@/features/workorders/images/WorkOrdersCamera'),
    'WorkOrdersCamera',
  ),

  [ROUTES.MODALS_LINKED_FILES_CAMERA]: lazy(() => import('@/extensions/files/LinkedFilesCamera'), 'LinkedFilesCamera'),

  [ROUTES.MODALS_AUTH_FORGOT_PASSWORD]: lazy(() => import('@/shell/gates/webPages'), 'ForgotPassword'),
  [ROUTES.MODALS_AUTH_TRIAL]: lazy(() => import('@/shell/gates/webPages'), 'Trial'),
  // This comes from the same module as the login, by a plain import, so it can be shown without
  // loading anything at the moment the session ends. The two web pages above can wait for their
  // code, as the user opens them by choice. Making this entry `lazy` would gain little as long as
  // another part of the first load imports the login module, since a module is loaded whole.
  [ROUTES.MODALS_AUTH_SESSION_ENDED]: () => SessionEnded,
  // Keep this entry plain. A `lazy` one gets its code through `import()`, which in the browser may
  // have to fetch a file, and that is just what fails when the connection is gone: the message
  // about it would then never arrive. The same goes for whatever the screen imports, so anything
  // it needs in order to draw should come with the first load too, and not through an `import()`
  // of its own.
  [ROUTES.MODALS_NO_INTERNET]: () => NoInternet,
} satisfies ScreenTable
