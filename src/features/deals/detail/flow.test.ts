/*
 * Runs the deal flows against a test service to check how changes are queued: one at a time within
 * a deal, and independently between deals.
 */
import { heldBack, refuse, service, settle } from '@/core/kit/testService'
import { actionCreators } from '@/features/deals/detail/actions'
import { watchDealDetailFlow } from '@/features/deals/detail/flow'
import { watchDealFlow } from '@/records/deals/flow'
import { createRecordStore } from '@/records/kit/testStore'

test("a deal's changes reach the service in the order of the presses, and hold up no other deal", async () => {
  const { run, dispatch } = createRecordStore()
  void run(watchDealFlow)
  void run(watchDealDetailFlow)
  // Keeps the first move unanswered until `release`, so the later presses have something to wait
  // for.
  const slow = heldBack({})
  service.answers['deals.info'] = ({ id }: { id: string }) => ({ data: { id, title: id } })
  // The held move is refused in the end, which also shows that a failure doesn't block the changes
  // behind it.
  service.answers['deals.move'] = ({ phase_id }: { phase_id: string }) =>
    phase_id === 'slip' ? slow.answer().then(() => refuse()) : {}
  const changes = () => service.asked.filter(([call]) => call !== 'deals.info')

  dispatch(actionCreators.moveDeal.request({ id: 'roof', phase_id: 'slip' }))
  dispatch(actionCreators.moveDeal.request({ id: 'roof', phase_id: 'offer' }))
  dispatch(actionCreators.winDeal.request({ id: 'roof' }))
  dispatch(actionCreators.loseDeal.request({ id: 'pump' }))
  await settle()
  // The second move and the win of roof are still waiting, while pump has already gone out.
  expect(changes()).toEqual([
    ['deals.move', { id: 'roof', phase_id: 'slip' }],
    ['deals.lose', { id: 'pump' }],
  ])

  slow.release()
  await settle()
  // Skips the two calls checked above.
  expect(changes().slice(2)).toEqual([
    ['deals.move', { id: 'roof', phase_id: 'offer' }],
    ['deals.win', { id: 'roof' }],
  ])
})
