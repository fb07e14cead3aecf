import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import type { AddressEditorParams } from './editing'

/** Opens the address editor, and closes it when it has handed over the new list. */
export const openAddressEditor = ({ onUpdateAddress, ...params }: AddressEditorParams) =>
  navigationService.DEPRECATED_navigate({
    routeName: ROUTES.MODALS_ADDRESS_SELECT,
    params: {
      ...params,
      onUpdateAddress: (addresses) => {
        onUpdateAddress(addresses)
        navigationService.back()
      },
    },
  })
