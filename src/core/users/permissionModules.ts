/** The modules that a user's permissions name. */
export const PERMISSION_MODULES = {
  COMPANIES: 'companies',
  CONTACTS: 'contacts',
  DEALS: 'deals',
  INVOICES: 'invoices',
  PROFILE: 'profile',
  CALENDAR: 'calendar',
  TIME_TRACKING: 'time_tracking',
  WORK_ORDERS: 'work_orders',
  PROJECTS: 'projects',
  TASKS: 'todos',
  DASHBOARD: 'dashboard',
  TICKETS: 'tickets',
  PRODUCTS: 'products',
} as const

export type PermissionModule = (typeof PERMISSION_MODULES)[keyof typeof PERMISSION_MODULES]
