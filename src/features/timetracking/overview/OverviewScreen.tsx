/*
 * Shows the days as swipeable pages or one at a time, as the store's flag says.
 */
import { useSelector } from 'react-redux'
import { selectIsSwipeable } from './selectors'
import { SingleDayOverview } from './SingleDayOverview'
import { SwipeableOverview } from './SwipeableOverview'

export function OverviewScreen() {
  return useSelector(selectIsSwipeable) ? <SwipeableOverview /> : <SingleDayOverview />
}
