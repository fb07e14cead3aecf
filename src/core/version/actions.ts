/*
 * Makes the action that asks to open the app's store page.
 */
import { creator } from '@/core/kit/actions'

export const navigateToStore = creator<unknown>('brevano/Versions/NAVIGATE_TO_STORE')
