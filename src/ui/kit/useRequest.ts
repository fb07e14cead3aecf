import { useCallback, useRef, useState } from 'react'
import { useDispatch } from 'react-redux'
import { valueKey } from '@/core/kit/byValue'
import { Interrupted, type RequestActions } from '@/core/kit/requests'
import { actionCreators as toasts } from '@/core/toasts/actions'
import { showError, showWhyNot } from '@/core/toasts/showError'
import { useLatest } from '@/ui/kit/useLatest'
import { useGetScreenTitle } from '@/ui/navigation/screenTitles'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'
import { useIsScreenOpen } from '@/ui/navigation/useIsScreenOpen'

/** What a form or a button shows of a request. */
export interface RequestStatus {
  readonly isPending: boolean
  /** Of this screen's last try. The next try clears it. */
  readonly error: unknown
}

export interface Sender<P> extends RequestStatus {
  /** Stays the same function. */
  readonly send: (payload: P) => void
  readonly clearError: () => void
}

const idle: RequestStatus = { isPending: false, error: null }

/**
 * A save, a deletion, a completion: one at a time, so that two quick presses make one record. A press that asks
 * for something else meanwhile is told that it has to wait.
 *
 * `onDone` and `onFail` are called only while the screen is open. A failure that the user can't see, because the screen
 * has closed or lies behind another, is told in a toast: whoever left while it was saving must not believe that it is
 * saved. `onFail` gets the screen's title when that isn't in view. The next try takes the toast away, also one that
 * `onFail` has shown and given back. `onDoneUnseen` is for a screen below that must hear of the success all the same.
 */
export function useRequest<P, R>(
  actions: RequestActions<P, R>,
  onDone?: (value: R, payload: P) => void,
  onFail?: (error: unknown, what?: string) => number | undefined,
  onDoneUnseen?: () => void,
): Sender<P> {
  const dispatch = useDispatch()
  const isOpen = useIsScreenOpen()
  const isInFront = useIsScreenInFront()
  const getTitle = useGetScreenTitle()
  const callbacks = useLatest({ onDone, onFail, onDoneUnseen, isInFront })
  const [status, setStatus] = useState(idle)
  const run = useRef<{ pending?: { payload: P }; made: object; toast?: number }>({ made: {} })

  const send = useCallback(
    (payload: P) => {
      // A screen that has been closed can still be pressed while it slides away.
      if (!isOpen()) return
      const { pending, made, toast } = run.current
      if (pending) {
        if (valueKey(payload) !== valueKey(pending.payload)) showWhyNot('alert.still_saving')
        return
      }
      if (toast !== undefined) dispatch(toasts.hideToast(toast))
      run.current = { pending: { payload }, made }
      setStatus({ isPending: true, error: null })
      const title = getTitle()
      dispatch(
        actions.request(payload, {
          made,
          answer(outcome) {
            const hasFailed = 'error' in outcome
            run.current = { made: hasFailed ? made : {} }
            setStatus(hasFailed ? { isPending: false, error: outcome.error } : idle)
            if (!hasFailed) {
              if (isOpen()) callbacks.current.onDone?.(outcome.value, payload)
              else callbacks.current.onDoneUnseen?.()
            } else if (!(outcome.error instanceof Interrupted)) {
              const { onFail, isInFront: isSeen } = callbacks.current
              if (onFail && isOpen()) run.current.toast = onFail(outcome.error, isSeen ? undefined : title)
              else if (!isSeen || !isOpen()) run.current.toast = showError(outcome.error, title)
            }
          },
        }),
      )
    },
    [actions, callbacks, dispatch, getTitle, isOpen],
  )
  const clearError = useCallback(() => setStatus((former) => (former.error ? idle : former)), [])

  return { ...status, send, clearError }
}
