import { useState } from 'react'
import { useDispatch } from 'react-redux'
import { Interrupted, type RequestActions } from '@/core/kit/requests'
import { showError } from '@/core/toasts/showError'
import { actionCreators } from '@/features/deals/detail/actions'
import type { LoadStatus } from '@/ui/kit/useLoad'

export type DealChanges = ReturnType<typeof useDealChanges>

/** The service works out the new status and history, so a change lasts until the screen has read the deal again. */
export function useDealChanges(load: LoadStatus) {
  const move = useEveryPress(actionCreators.moveDeal, load)
  const win = useEveryPress(actionCreators.winDeal, load)
  const lose = useEveryPress(actionCreators.loseDeal, load)
  return { move, win, lose, isPending: [move, win, lose].some(({ pending }) => pending) }
}

/** Unlike `useRequest` it takes every press: a slip of the finger is put right by another at once. */
function useEveryPress<P>(actions: RequestActions<P, void>, load: LoadStatus) {
  const dispatch = useDispatch()
  const [press, setPress] = useState<{ payload: P; isAnswered?: true }>()
  if (press?.isAnswered && !load.isPending) setPress(undefined)

  function send(payload: P) {
    setPress({ payload })
    dispatch(
      actions.request(payload, {
        answer(outcome) {
          if (!('error' in outcome)) load.retry()
          else if (!(outcome.error instanceof Interrupted)) showError(outcome.error)
          setPress((last) => (last?.payload === payload ? { payload, isAnswered: true } : last))
        },
      }),
    )
  }
  return { pending: press?.payload, send }
}
