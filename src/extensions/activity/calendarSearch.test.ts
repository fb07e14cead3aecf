/*
 * Runs the contacts' event search against a stubbed service and looks at the state it leaves: the
 * joined ids, or the error.
 */
import { refuse, service, settle } from '@/core/kit/testService'
import { actionCreators, contactEventsReducer, watchContactEventsSearch } from '@/extensions/activity/calendarSearch'
import { createRecordStore, makeEvent } from '@/records/kit/testStore'

async function search() {
  const store = createRecordStore({ _contactDetailActivity: contactEventsReducer })
  void store.run(watchContactEventsSearch)
  store.dispatch(actionCreators.searchContactActivities.request('ann'))
  await settle()
  return store.getState()._contactDetailActivity
}

test('an event that a contact is linked to and attends stands once', async () => {
  // The link filter finds a and b, the attendee filter c and a. The second a is dropped, which
  // leaves a, b, c.
  service.answers['events.list'] = ({ filter }: { filter: object }) => ({
    data: ('link' in filter ? ['a', 'b'] : ['c', 'a']).map((id) => makeEvent(id)),
  })
  expect((await search()).get('ids')).toEqual(['a', 'b', 'c'])
})

test('after a failure nothing more is asked', async () => {
  service.answers['events.list'] = () => refuse()
  expect((await search()).get('error')).not.toBeNull()
  // A contact's search has two filters, so a single request shows that the second was given up.
  expect(service.asked).toHaveLength(1)
})
