import { useEffect, useLayoutEffect, useMemo, useState } from 'react'
import { useDispatch } from 'react-redux'
import type { WorkOrderState } from '@/records/types/workOrders'
import { useLatest } from '@/ui/kit/useLatest'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'
import type { WorkOrdersRequest } from './actions'
import type { Side } from './sections'
import { workOrderLists } from './selectors'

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
  const ask = useLatest((which: Side) => dispatch(workOrderLists[which].actions.request(query, { keepsPlace: true })))

  const isInFront = useIsScreenInFront()
  // Before anything is seen: the store may still hold the rows of an earlier visit's search.
  useLayoutEffect(() => {
    if (!isInFront) return
    ask.current('upcoming')
    ask.current('past')
  }, [ask, isInFront])

  useLayoutEffect(() => {
    if (isTabletMode) ask.current(side)
  }, [ask, isTabletMode, side, query])

  // Every choice is a new object, so a tap on the selected tab refreshes it too.
  useEffect(() => {
    if (isTabletMode || choice === firstChoice) return
    const timer = setTimeout(() => ask.current(choice.side), REFRESH_DELAY_MS)
    return () => clearTimeout(timer)
  }, [ask, isTabletMode, choice])

  return { ...choice, choose: (change: Partial<typeof choice>) => setChoice((former) => ({ ...former, ...change })) }
}

const firstChoice = { side: 'upcoming', term: '', states: [] } as const
