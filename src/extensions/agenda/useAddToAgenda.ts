import type { RequestActions } from '@/core/kit/requests'
import { openRecord, type RecordKind } from '@/core/navigation/openRecord'
import type { FollowUp } from '@/core/navigation/params'
import { useRequest } from '@/ui/kit/useRequest'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { useFinishModal } from '@/ui/navigation/useFinishModal'

/**
 * `useAddRequest` for what somebody plans: the new record opens in the tab that they are in. After a follow-up the form
 * only closes and tells who opened it.
 */
export function useAddToAgenda<P>(
  actions: RequestActions<P, { id: string }>,
  type: RecordKind,
  { shouldNavigateBack, handleAddSuccessful }: FollowUp,
) {
  const close = useCloseScreen()
  const finish = useFinishModal()
  function showOutcome({ id }: { id: string }) {
    if (!shouldNavigateBack || !handleAddSuccessful) return finish(() => openRecord({ type, id }))
    close()
    handleAddSuccessful()
  }
  return useRequest(actions, showOutcome, undefined, handleAddSuccessful)
}
