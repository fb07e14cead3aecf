/*
 * Maps each standard section to the modal that adds to it and to the event that reports the start,
 * then opens the one and tracks the other.
 */
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import type { StandardSection } from '@/features/workorders/draft/types'
import { trackInEditor } from '@/features/workorders/editor/analytics'

/**
 * `as const` keeps the event names as literals; widened to string, they would not be accepted by
 * `trackInEditor`.
 */
const ways = {
  time: [ROUTES.MODALS_WORK_ORDERS_WORK_HOURS_ADD, 'STARTED_ADDING_WORK_HOURS'],
  materials: [ROUTES.MODALS_WORK_ORDERS_PRODUCTS_ADD, 'STARTED_ADDING_PRODUCTS'],
  distance: [ROUTES.MODALS_WORK_ORDERS_DISTANCE, 'STARTED_ADDING_DISTANCE'],
  images: [ROUTES.MODALS_WORK_ORDERS_CAMERA, 'STARTED_ADDING_PHOTOS'],
  description: [ROUTES.MODALS_WORK_ORDERS_DESCRIPTION, 'STARTED_ADDING_DESCRIPTION'],
} as const

/** Opens the modal that adds to a section, from the add-item sheet or from the section's card. */
export function startAdding(section: StandardSection) {
  const [routeName, event] = ways[section]
  navigationService.open({ routeName })
  trackInEditor(event)
}
