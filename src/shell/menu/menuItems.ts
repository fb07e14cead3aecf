/*
 * Describes the areas that the menu can lead to, as plain data. An entry joins what is needed to
 * draw a row, to decide whether the user sees it, and to act on a press. The order of the array is
 * the order on the screen, and the view filters it by permission without sorting.
 */
import type { icons } from '@/common/assets/images'
import { type AnalyticsEvent, EVENTS } from '@/core/analytics/events'
import type { RouteArguments } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES, type PermissionModule } from '@/core/users/permissionModules'
import type { TranslationKey } from '@/localisation/catalogue'

/**
 * The route arguments are spread into a navigate call, so their order matters. Work orders name
 * their overview directly; the other areas name a navigator and the screen inside it.
 */
export interface MenuItem {
  /** The area's navigator, and the screen that it opens on. */
  readonly routeParams: RouteArguments
  /**
   * A key and not the image itself: the icons are imported here as a type only, and the view looks
   * the image up when it draws the row.
   */
  readonly icon: keyof typeof icons
  /**
   * Areas may share one: meetings, calls and tasks all ask for the calendar, so they come and go
   * together.
   */
  readonly permission: PermissionModule
  /**
   * Also the React key of the row, so no two entries may have the same title.
   */
  readonly title: TranslationKey
  readonly event: AnalyticsEvent
}

/** The areas of the app, in their order. Each shows to who may use it. */
export const MENU_ITEMS: readonly MenuItem[] = [
  {
    routeParams: [ROUTES.MENU_COMPANIES, { screen: ROUTES.MENU_COMPANIES_OVERVIEW }],
    icon: 'building',
    permission: PERMISSION_MODULES.COMPANIES,
    title: 'general.companies',
    event: EVENTS.COMPANY.OPEN_OVERVIEW,
  },
  {
    routeParams: [ROUTES.MENU_CONTACTS, { screen: ROUTES.MENU_CONTACTS_OVERVIEW }],
    icon: 'contacts',
    permission: PERMISSION_MODULES.CONTACTS,
    title: 'general.contacts',
    event: EVENTS.CONTACT.OPEN_OVERVIEW,
  },
  {
    routeParams: [ROUTES.MENU_MEETINGS, { screen: ROUTES.MENU_MEETINGS_OVERVIEW }],
    icon: 'calendar',
    permission: PERMISSION_MODULES.CALENDAR,
    title: 'navigator.title.meetings',
    event: EVENTS.MEETING.OPEN_OVERVIEW,
  },
  {
    routeParams: [ROUTES.MENU_CALLS, { screen: ROUTES.MENU_CALLS_OVERVIEW }],
    icon: 'phone',
    permission: PERMISSION_MODULES.CALENDAR,
    title: 'calls.title',
    event: EVENTS.CALL.OPEN_OVERVIEW,
  },
  {
    routeParams: [ROUTES.MENU_TASKS, { screen: ROUTES.MENU_TASKS_OVERVIEW }],
    icon: 'task',
    permission: PERMISSION_MODULES.CALENDAR,
    title: 'tasks.title',
    event: EVENTS.TASK.OPEN_OVERVIEW,
  },
  {
    routeParams: [ROUTES.MENU_DEALS, { screen: ROUTES.MENU_DEALS_OVERVIEW }],
    icon: 'checkmarkBadged',
    permission: PERMISSION_MODULES.DEALS,
    title: 'deals.title',
    event: EVENTS.DEAL.OPEN_OVERVIEW,
  },
  {
    routeParams: [ROUTES.MENU_INVOICES, { screen: ROUTES.MENU_INVOICES_OVERVIEW }],
    icon: 'money',
    permission: PERMISSION_MODULES.INVOICES,
    title: 'invoices.title',
    event: EVENTS.INVOICE.OPEN_OVERVIEW,
  },
  {
    routeParams: [ROUTES.MENU_WORK_ORDERS_OVERVIEW],
    icon: 'workorder',
    permission: PERMISSION_MODULES.WORK_ORDERS,
    title: 'work_orders.title',
    event: EVENTS.WORK_ORDER.OPEN_OVERVIEW,
  },
]
