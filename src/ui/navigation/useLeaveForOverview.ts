import { navigationService } from '@/core/navigation/navigationService'
import type { RouteParams } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { useCloseScreen } from './useCloseScreen'

/** For a detail whose record has been deleted: it closes, and an overview of the menu comes to the front. */
export function useLeaveForOverview(overview: RouteParams[typeof ROUTES.TABS_MENU]): () => void {
  const close = useCloseScreen()
  return () => {
    close()
    navigationService.navigate(ROUTES.TABS_MENU, overview)
  }
}
