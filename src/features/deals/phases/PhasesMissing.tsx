import { useDispatch, useSelector } from 'react-redux'
import { actionCreators } from '@/features/deals/phases/actions'
import { selectErrors, selectIsFetching } from '@/features/deals/phases/selectors'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { SpinnerRow } from '@/ui/feedback/SpinnerRow'

/** Stands in the place of the phases while there are none. They are asked for at start-up, and that may have failed. */
export function PhasesMissing() {
  const dispatch = useDispatch()
  const isFetching = useSelector(selectIsFetching)
  const error = useSelector(selectErrors)
  if (isFetching) return <SpinnerRow />
  if (!error) return null
  return <LoadFailedLine error={error} onRetry={() => dispatch(actionCreators.fetchDealPhases.request())} />
}
