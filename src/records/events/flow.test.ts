import { refuse, service, settle } from '@/core/kit/testService'
import { ask } from '@/core/kit/onRequest'
import { activityTypesReducer } from '@/records/activityTypes/slice'
import { selectContactsById } from '@/records/contacts/selectors'
import { actionCreators } from '@/records/events/actions'
import {
  calendarEventFlowWatcher,
  handleFetchCalendarEventInfo,
  handleFetchCalendarEventList,
  watchCalendarEventFlow,
} from '@/records/events/flow'
import { watchSavedEvents } from '@/records/events/savedEvents'
import { calendarEventsReducer } from '@/records/events/olderSlice'
import { selectById, selectCalendarEventIsSaving, selectErrors } from '@/records/events/selectors'
import { calendarEventModuleReducer, newCalendarEventsReducer } from '@/records/events/slice'
import { createRecordStore, makeContact, makeEvent } from '@/records/kit/testStore'

function start() {
  const store = createRecordStore({
    activityTypes: activityTypesReducer,
    calendarEventModule: calendarEventModuleReducer,
    calendarEvents: calendarEventsReducer,
    newCalendarEvents: newCalendarEventsReducer,
  })
  for (const watch of [watchCalendarEventFlow, calendarEventFlowWatcher, watchSavedEvents]) void store.run(watch)
  return store
}

test('a list stores its events in the order of the service, and the people that come with them', async () => {
  const store = start()
  service.answers['events.list'] = () => ({
    data: [makeEvent('20', { description: 'Long' }), makeEvent('3')],
    included: { contact: [makeContact('ann')] },
  })
  const result = await store.run(() => handleFetchCalendarEventList({ include: 'links' }))
  expect('calendarEvents' in result && [...result.calendarEvents.keys()]).toEqual(['20', '3'])
  expect(selectContactsById(store.getState()).has('ann')).toBe(true)

  service.answers['events.info'] = () => ({ data: makeEvent('20') })
  await store.run(() => handleFetchCalendarEventInfo({ id: '20' }))
  expect(selectById(store.getState()).get('20')).toEqual(makeEvent('20'))
  expect([...selectById(store.getState()).keys()]).toEqual(['20', '3'])
})

describe('a new event', () => {
  const meeting = { title: 'Roof', starts_at: '2020-10-05T10:00:00+00:00', ends_at: '2020-10-05T11:00:00+00:00' }
  const types = { data: [{ id: 'm', name: 'meeting' }] }

  const save = (store: ReturnType<typeof start>) =>
    store.run(() => ask(actionCreators.handleSaveCalendarEvent, { activityType: 'meeting', calendarEvent: meeting }))

  test('gets the id of its kind, and tells its own', async () => {
    const store = start()
    service.answers = { 'activityTypes.list': () => types, 'events.create': () => ({ data: { id: '7' } }) }
    expect(await save(store)).toEqual({ value: { id: '7' } })
    expect(service.fieldsOf('events.create')).toEqual([{ ...meeting, activity_type_id: 'm' }])
    expect(selectCalendarEventIsSaving(store.getState())).toBe(false)
  })

  test('is not sent without its kind', async () => {
    const store = start()
    service.answers['activityTypes.list'] = () => refuse('Closed')
    expect(await save(store)).toHaveProperty('error')
    expect(service.fieldsOf('events.create')).toEqual([])
    expect(selectErrors(store.getState())).toMatchObject({ body: { errors: [{ title: 'Closed' }] } })
  })
})

describe('cancelling a meeting with its work orders', () => {
  const cancel = (store: ReturnType<typeof start>, answer: () => void) => {
    store.dispatch(actionCreators.fetchCalendarEvents.success([makeEvent('7')]))
    store.dispatch(actionCreators.cancelCalendarEvent.request({ id: '7', workOrderIds: ['a', 'b', 'c'] }, { answer }))
    return settle()
  }

  test('deletes each that is still a draft, whatever becomes of the others', async () => {
    const store = start()
    const answer = jest.fn()
    service.answers['workOrders.info'] = ({ id }: { id: string }) => ({
      data: { id, state: id === 'b' ? 'finalized' : 'draft' },
    })
    service.answers['workOrders.delete'] = ({ id }: { id: string }) => (id === 'a' ? refuse() : {})
    await cancel(store, answer)
    expect(service.fieldsOf('workOrders.delete')).toEqual([{ id: 'a' }, { id: 'c' }])
    expect(selectById(store.getState()).has('7')).toBe(false)
    expect(answer.mock.calls).toEqual([[{ value: '7' }]])
  })

  test('deletes nothing when the meeting stays', async () => {
    const store = start()
    const answer = jest.fn()
    service.answers['events.cancel'] = () => refuse()
    await cancel(store, answer)
    expect(service.fieldsOf('workOrders.delete')).toEqual([])
    expect(selectById(store.getState()).has('7')).toBe(true)
    expect(answer.mock.calls).toEqual([[{ error: expect.anything() }]])
  })
})

test('after an update the event is fetched, with the people and companies that it names', async () => {
  const store = start()
  const answer = jest.fn()
  service.answers = {
    'events.info': () => ({
      data: makeEvent('7', {
        links: [{ type: 'company', id: 'acme' }],
        attendees: [
          { type: 'user', id: 'eve' },
          { type: 'contact', id: 'ann' },
        ],
      }),
    }),
    'contacts.list': () => ({ data: [makeContact('ann')] }),
  }
  store.dispatch(
    actionCreators.handleUpdateCalendarEvent.request({ calendarEvent: { id: '7', title: 'New' } }, { answer }),
  )
  await settle()
  expect(answer.mock.calls).toEqual([[{ value: undefined }]])
  expect(selectById(store.getState()).get('7')?.links).toEqual([{ type: 'company', id: 'acme' }])
  expect(service.fieldsOf('contacts.list')).toMatchObject([{ filter: { ids: ['ann'] } }])
  expect(service.fieldsOf('companies.list')).toMatchObject([{ filter: { ids: ['acme'] } }])
  expect(selectContactsById(store.getState()).has('ann')).toBe(true)
})

test('an event that lacks its links still has its attendees fetched', async () => {
  const store = start()
  const { links: _links, ...withoutLinks } = makeEvent('7', { attendees: [{ type: 'contact', id: 'ann' }] })
  service.answers['events.info'] = () => ({ data: withoutLinks })
  store.dispatch(actionCreators.handleUpdateCalendarEvent.request({ calendarEvent: { id: '7', title: 'New' } }))
  await settle()
  expect(service.fieldsOf('contacts.list')).toMatchObject([{ filter: { ids: ['ann'] } }])
})
