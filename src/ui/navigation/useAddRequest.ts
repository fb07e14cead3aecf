import type { RequestActions } from '@/core/kit/requests'
import { openNewRecord, type RecordKind } from '@/core/navigation/openRecord'
import type { FollowUp } from '@/core/navigation/params'
import { useRequest } from '@/ui/kit/useRequest'
import { useCloseScreen } from './useCloseScreen'

/** The save of a form that may be a follow-up: the new record opens, or the form closes and tells who opened it. */
export function useAddRequest<P>(
  actions: RequestActions<P, { id: string }>,
  type: RecordKind,
  { shouldNavigateBack, handleAddSuccessful }: FollowUp,
) {
  const close = useCloseScreen()
  function finish({ id }: { id: string }) {
    if (!shouldNavigateBack || !handleAddSuccessful) return openNewRecord({ type, id })
    close()
    handleAddSuccessful()
  }
  return useRequest(actions, finish, undefined, handleAddSuccessful)
}
