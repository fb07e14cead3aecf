import type { RequestActions } from '@/core/kit/requests'
import { navigationService } from '@/core/navigation/navigationService'
import { detailRouteOf, type RecordKind } from '@/core/navigation/openRecord'
import { useRequest } from '@/ui/kit/useRequest'
import { useFinishModal } from './useFinishModal'

/** The save of a form that adds: the new record opens in the menu, whichever tab the form was opened from. */
export function useAddRequest<P>(actions: RequestActions<P, { id: string }>, type: RecordKind) {
  const finish = useFinishModal()
  return useRequest(actions, ({ id }) => finish(() => navigationService.openInMenu(detailRouteOf({ type, id }))))
}
