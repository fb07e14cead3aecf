/*
 * The table behind the add menu: each entry pairs what is drawn with the permission it needs, the
 * event to report and the function that opens it. `AddScreen` filters the entries and calls
 * `open`; `AddView` reads the icon and title. A new option needs an entry here and nothing in
 * those two.
 */
import type { icons } from '@/common/assets/images'
import { type AnalyticsEvent, EVENTS } from '@/core/analytics/events'
import { navigationService } from '@/core/navigation/navigationService'
import type { PlainRouteName } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { dispatch } from '@/core/store'
import { PERMISSION_MODULES, type PermissionModule } from '@/core/users/permissionModules'
import type { TranslationKey } from '@/localisation/catalogue'
import { actionCreators as workOrders } from '@/records/workOrders/actions'

/**
 * Entries are shared constants, hence the readonly fields.
 */
export interface AddItem {
  /**
   * Takes no arguments, so the caller need not know whether it opens a form or dispatches a
   * request.
   */
  readonly open: () => void
  /**
   * A name and not the picture itself; `AddView` looks it up in `icons`.
   */
  readonly icon: keyof typeof icons
  /**
   * `AddScreen` shows the entry when the user's permissions include this one.
   */
  readonly permission: PermissionModule
  readonly title: TranslationKey
  readonly event: AnalyticsEvent
}

/**
 * Returns a function, so building the table navigates nowhere; the route opens when the entry's
 * `open` is called.
 */
const form = (routeName: PlainRouteName) => () => navigationService.open({ routeName })

/** What can be made from anywhere, in this order. Each shows to who may use its area. */
export const ADD_ITEM_OPTIONS: readonly AddItem[] = [
  {
    open: form(ROUTES.MODALS_CONTACTS_ADD),
    icon: 'addContact',
    permission: PERMISSION_MODULES.CONTACTS,
    title: 'contact.contact',
    event: EVENTS.CONTACT.STARTED_ADDING,
  },
  {
    open: form(ROUTES.MODALS_COMPANIES_ADD),
    icon: 'addCompany',
    permission: PERMISSION_MODULES.COMPANIES,
    title: 'company.company',
    event: EVENTS.COMPANY.STARTED_ADDING,
  },
  {
    open: form(ROUTES.MODALS_MEETINGS_ADD),
    icon: 'addMeeting',
    permission: PERMISSION_MODULES.CALENDAR,
    title: 'meeting.meeting',
    event: EVENTS.MEETING.STARTED_ADDING,
  },
  {
    open: form(ROUTES.MODALS_CALLS_ADD),
    icon: 'addCall',
    permission: PERMISSION_MODULES.CALENDAR,
    title: 'call.call',
    event: EVENTS.CALL.STARTED_ADDING,
  },
  {
    open: form(ROUTES.MODALS_TASKS_ADD),
    icon: 'addTask',
    permission: PERMISSION_MODULES.CALENDAR,
    title: 'task.task',
    event: EVENTS.TASK.STARTED_ADDING,
  },
  {
    open: form(ROUTES.MODALS_TIME_TRACKING_ADD),
    icon: 'addTimer',
    permission: PERMISSION_MODULES.TIME_TRACKING,
    title: 'timetracking.timetracking',
    event: EVENTS.TIMETRACKING.STARTED_ADDING,
  },
  {
    open: form(ROUTES.MODALS_DEALS_ADD),
    icon: 'checkmarkBadgedAdd',
    permission: PERMISSION_MODULES.DEALS,
    title: 'deal.deal',
    event: EVENTS.DEAL.STARTED_ADDING,
  },
  {
    // A work order has no form route here: a request action goes out instead, carrying the
    // overview as its base route.
    open: () =>
      dispatch(workOrders.createWorkOrderRequest({ baseRoute: { routeName: ROUTES.MENU_WORK_ORDERS_OVERVIEW } })),
    icon: 'workorderAdd',
    permission: PERMISSION_MODULES.WORK_ORDERS,
    title: 'work_orders.menu_title',
    event: EVENTS.WORK_ORDER.STARTED_ADDING,
  },
]
