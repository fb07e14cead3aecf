import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'

/** Opens the camera for a business card: from the overview, and from the add screen. */
export const scanCard = () => navigationService.DEPRECATED_navigate({ routeName: ROUTES.MODALS_CONTACTS_SCANNER })
