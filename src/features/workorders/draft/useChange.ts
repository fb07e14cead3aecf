import { useEffect, useRef } from 'react'
import { useStore } from 'react-redux'
import type { RootState } from '@/core/root/rootState'
import { actionCreators, type Change, type ChangeActions } from '@/features/workorders/draft/actions'
import { Replaced } from '@/features/workorders/draft/changes'
import { selectValues } from '@/features/workorders/draft/selectors'
import type { DraftValues } from '@/features/workorders/draft/types'
import { useRequest } from '@/ui/kit/useRequest'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'

/**
 * Saves what was typed in a section's modal, and closes the modal when the service has accepted it. The modal tells a
 * failure itself and takes its change back: "Save" is then the one way to try again, and "Cancel" gives it up.
 */
export function useChange<P extends object>(actions: ChangeActions<P>, onSaved?: (payload: P) => void) {
  const store = useStore<RootState>()
  const close = useCloseScreen()
  const { send, ...status } = useRequest(
    actions,
    (_done, payload) => {
      onSaved?.(payload)
      close()
    },
    (error) => {
      store.dispatch(actionCreators.takeBack({ error }))
    },
  )
  const from = useRef<DraftValues>(undefined)
  useEffect(() => {
    if (!from.current || status.error instanceof Replaced) from.current = selectValues(store.getState())
  }, [status.error, store])
  return { ...status, send: (payload: P) => send({ ...payload, from: from.current } satisfies Change<P>) }
}
