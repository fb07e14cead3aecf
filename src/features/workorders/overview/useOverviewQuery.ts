import { useEffect, useEffectEvent, useLayoutEffect, useMemo, useState } from 'react'
import { useDispatch } from 'react-redux'
import type { WorkOrderState } from '@/records/types/workOrders'
import { useShowing } from '@/ui/kit/useShowing'
import { useToday } from '@/ui/kit/useToday'
import type { WorkOrdersRequest } from './actions'
import { type Side, workOrderLists } from './selectors'

/** The older layout makes one request of a burst of taps. */
const REFRESH_DELAY_MS = 250

/** The tab, term and states that the screen shows, and the requests that keep its lists in step with them. */
export function useOverviewQuery(isTabletMode: boolean) {
  const dispatch = useDispatch()
  const [choice, setChoice] = useState<{ side: Side; term: string; states: readonly WorkOrderState[] }>(firstChoice)
  const { side, term, states } = choice
  const query = useMemo(
    (): WorkOrdersRequest => ({ filter: { ...(term && { term }), ...(states.length > 0 && { state: states }) } }),
    [term, states],
  )
  const ask = useEffectEvent((which: Side) =>
    dispatch(workOrderLists[which].actions.request(query, { keepsPlace: true })),
  )

  const showing = useShowing()
  // A screen that stays open overnight gets the new day's lists.
  const today = useToday().getTime()
  // Before anything is seen: the store may still hold the rows of an earlier visit's search.
  useLayoutEffect(() => {
    if (!showing) return
    ask('upcoming')
    ask('past')
  }, [showing, today])

  useLayoutEffect(() => {
    if (isTabletMode) ask(side)
  }, [isTabletMode, side, query])

  // Every choice is a new object, so a tap on the selected tab refreshes it too.
  useEffect(() => {
    if (isTabletMode || choice === firstChoice) return
    const timer = setTimeout(() => ask(choice.side), REFRESH_DELAY_MS)
    return () => clearTimeout(timer)
  }, [isTabletMode, choice])

  return { ...choice, choose: (change: Partial<typeof choice>) => setChoice((former) => ({ ...former, ...change })) }
}

const firstChoice = { side: 'upcoming', term: '', states: [] } as const
