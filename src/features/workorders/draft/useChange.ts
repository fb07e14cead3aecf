import { useDispatch } from 'react-redux'
import type { RequestActions } from '@/core/kit/requests'
import { actionCreators } from '@/features/workorders/draft/actions'
import { useRequest } from '@/ui/kit/useRequest'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'

/**
 * Saves what was typed in a section's modal, and closes the modal when the service has accepted it. The modal tells a
 * failure itself and takes its change back: "Save" is then the one way to try again, and "Cancel" gives it up.
 */
export function useChange<P>(actions: RequestActions<P, void>, onSaved?: (payload: P) => void) {
  const dispatch = useDispatch()
  const close = useCloseScreen()
  return useRequest(
    actions,
    (_done, payload) => {
      onSaved?.(payload)
      close()
    },
    (error) => {
      dispatch(actionCreators.takeBack({ error }))
    },
  )
}
