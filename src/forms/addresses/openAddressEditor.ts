/*
 * Opens the address editor's modal route and hands it the caller's parameters as they are.
 */
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import type { AddressEditorParams } from './editing'

export const openAddressEditor = (params: AddressEditorParams) =>
  navigationService.open({ routeName: ROUTES.MODALS_ADDRESS_SELECT, params })
