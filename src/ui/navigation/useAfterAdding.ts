import { openNewRecord, type RecordKind } from '@/core/navigation/openRecord'
import type { FollowUp } from '@/core/navigation/params'
import { useCloseScreen } from './useCloseScreen'

/** What follows a save in a form that may be a follow-up: the new record opens, or the form closes and tells who opened it. */
export function useAfterAdding(type: RecordKind, { shouldNavigateBack, handleAddSuccessful }: FollowUp) {
  const close = useCloseScreen()
  return ({ id }: { id: string }) => {
    if (!shouldNavigateBack || !handleAddSuccessful) return openNewRecord({ type, id })
    close()
    handleAddSuccessful()
  }
}
