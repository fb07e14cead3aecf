/*
 * Sends the user to one of three routes through `navigationService.navigate`; while no navigation
 * container is mounted, the calls do nothing.
 */
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'

export const showInstallLatestVersionScreen = (): void => navigationService.navigate(ROUTES.VERSION)

export const showLoginScreen = (): void => navigationService.navigate(ROUTES.AUTH)

export const showTabScreen = (permissions: readonly string[]): void =>
  navigationService.navigate(ROUTES.TABS, { permissions })
