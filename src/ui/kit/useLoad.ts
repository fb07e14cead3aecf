import { useCallback, useContext, useEffect, useRef, useState } from 'react'
import { useDispatch } from 'react-redux'
import type { RequestActions } from '@/core/kit/requests'
import { ScreenLoadsContext } from '@/ui/kit/screenLoads'
import { useByValue } from '@/ui/kit/useByValue'
import { currentShowing, useShowing } from '@/ui/kit/useShowing'

export interface LoadStatus {
  /** True from the first drawing on. */
  readonly isPending: boolean
  /** This screen has had an answer of its own. It stays true while that is renewed, and when the renewal fails. */
  readonly hasLoaded: boolean
  /** Of this screen's last try. */
  readonly error: unknown
  /** Asks again: after a failure, or to refresh. */
  readonly retry: () => void
}

export interface LoadOptions {
  /** For a form: not on the way back from each of its pickers. */
  once?: boolean
  /** There is nothing to ask, or not yet. */
  skip?: boolean
}

interface Progress<P, R> {
  payload: P
  /** The showing that it was asked in. */
  showing: number
  isPending: boolean
  error: unknown
  last?: { value: R }
}

/**
 * Asks for what a screen shows, whenever the screen comes to the front, a write has outdated it or the payload says
 * something else. The record itself is read from the store; `value` is for what no slice keeps.
 */
export function useLoad<P, R>(
  actions: RequestActions<P, R>,
  asked: NoInfer<P>,
  { once = false, skip = false }: LoadOptions = {},
): LoadStatus & { readonly value: R | undefined } {
  const dispatch = useDispatch()
  const payload = useByValue(asked)
  const showing = useShowing({ once })
  const isWanted = !skip && showing > 0
  const [progress, setProgress] = useState<Progress<P, R>>()
  const lastTurn = useRef(0)

  // While drawing, and not in an effect: a drawing that breaks runs none.
  const loads = useContext(ScreenLoadsContext)
  if (!skip) loads?.set(actions, () => new Promise((answer) => dispatch(actions.request(payload, { answer }))))

  const retry = useCallback(() => {
    const turn = (lastTurn.current += 1)
    const own = { payload, showing: currentShowing() }
    const change = (changes: Omit<Progress<P, R>, keyof typeof own>) =>
      setProgress((former) => ({ ...(former?.payload === payload && former), ...own, ...changes }))
    change({ isPending: true, error: null })
    dispatch(
      actions.request(payload, {
        answer(outcome) {
          if (turn !== lastTurn.current) return
          change({ isPending: false, ...('error' in outcome ? outcome : { error: null, last: outcome }) })
        },
      }),
    )
  }, [actions, dispatch, payload])

  useEffect(() => {
    if (isWanted) retry()
  }, [isWanted, retry, showing])

  const own = progress && progress.payload === payload ? progress : undefined
  return {
    // Also in the drawing before it is asked again: a press that waits for the record would go ahead in that one.
    isPending: own ? own.isPending || (isWanted && own.showing < showing) : !skip,
    hasLoaded: own?.last !== undefined,
    error: own?.error ?? null,
    value: own?.last?.value,
    retry,
  }
}
