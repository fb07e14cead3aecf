import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'

export const showInstallLatestVersionScreen = (): void =>
  navigationService.DEPRECATED_navigate({ routeName: ROUTES.VERSION })

export const showLoginScreen = (): void => navigationService.DEPRECATED_navigate({ routeName: ROUTES.AUTH })

export const showTabScreen = (permissions: readonly string[]): void =>
  navigationService.DEPRECATED_navigate({ routeName: ROUTES.TABS, params: { permissions } })
