import { heldBack, refuse, service, settle } from '@/core/kit/testService'
import { activityTypesReducer } from '@/records/activityTypes/slice'
import { selectContactsById } from '@/records/contacts/selectors'
import { actionCreators } from '@/records/events/actions'
import {
  calendarEventFlowWatcher,
  handleFetchCalendarEventInfo,
  handleFetchCalendarEventList,
  watchCalendarEventFlow,
} from '@/records/events/flow'
import { watchCalendarEvents } from '@/records/events/olderFlow'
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
  for (const watch of [watchCalendarEventFlow, calendarEventFlowWatcher, watchCalendarEvents]) void store.run(watch)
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

  test('is made once, however often save is pressed', async () => {
    const store = start()
    const onSaveSuccessful = jest.fn()
    const { answer, release } = heldBack({ data: { id: '7' } })
    service.answers = { 'activityTypes.list': () => types, 'events.create': answer }
    const save = () =>
      store.dispatch(
        actionCreators.handleSaveCalendarEventRequest({
          activityType: 'meeting',
          calendarEvent: meeting,
          onSaveSuccessful,
        }),
      )
    save()
    save()
    await settle()
    save()
    release()
    await settle()
    expect(service.fieldsOf('events.create')).toEqual([{ ...meeting, activity_type_id: 'm' }])
    expect(onSaveSuccessful.mock.calls).toEqual([['7']])
    expect(selectCalendarEventIsSaving(store.getState())).toBe(false)

    save()
    await settle()
    expect(service.fieldsOf('events.create')).toHaveLength(2)
  })

  test('is not sent without its kind', async () => {
    const store = start()
    const onSaveSuccessful = jest.fn()
    service.answers['activityTypes.list'] = () => refuse('Closed')
    store.dispatch(
      actionCreators.handleSaveCalendarEventRequest({
        activityType: 'meeting',
        calendarEvent: meeting,
        onSaveSuccessful,
      }),
    )
    await settle()
    expect(service.fieldsOf('events.create')).toEqual([])
    expect(onSaveSuccessful).not.toHaveBeenCalled()
    expect(selectErrors(store.getState())).toMatchObject({ body: { errors: [{ title: 'Closed' }] } })
  })
})

describe('cancelling a meeting with its work orders', () => {
  const cancel = (store: ReturnType<typeof start>, onSuccess: () => void) => {
    store.dispatch(actionCreators.fetchCalendarEventsSuccess([makeEvent('7')]))
    store.dispatch(actionCreators.cancelCalendarEventRequest({ id: '7', workOrderIds: ['a', 'b', 'c'], onSuccess }))
    return settle()
  }

  test('deletes each of them, whatever becomes of the others', async () => {
    const store = start()
    const onSuccess = jest.fn()
    service.answers['workOrders.delete'] = ({ id }: { id: string }) => (id === 'a' ? refuse() : {})
    await cancel(store, onSuccess)
    expect(service.fieldsOf('workOrders.delete')).toEqual([{ id: 'a' }, { id: 'b' }, { id: 'c' }])
    expect(selectById(store.getState()).has('7')).toBe(false)
    expect(onSuccess).toHaveBeenCalledTimes(1)
  })

  test('deletes nothing when the meeting stays', async () => {
    const store = start()
    const onSuccess = jest.fn()
    service.answers['events.cancel'] = () => refuse()
    await cancel(store, onSuccess)
    expect(service.fieldsOf('workOrders.delete')).toEqual([])
    expect(selectById(store.getState()).has('7')).toBe(true)
    expect(onSuccess).not.toHaveBeenCalled()
  })
})

test('after an update the people and companies that the event names are fetched', async () => {
  const store = start()
  const onSaveSuccessful = jest.fn()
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
    actionCreators.handleUpdateCalendarEventRequest({ calendarEvent: { id: '7', title: 'New' }, onSaveSuccessful }),
  )
  await settle()
  expect(onSaveSuccessful).toHaveBeenCalledTimes(1)
  expect(service.fieldsOf('contacts.list')).toMatchObject([{ filter: { ids: ['ann'] } }])
  expect(service.fieldsOf('companies.list')).toMatchObject([{ filter: { ids: ['acme'] } }])
  expect(selectContactsById(store.getState()).has('ann')).toBe(true)
})

test('an event that lacks its links still has its attendees fetched', async () => {
  const store = start()
  const { links: _links, ...withoutLinks } = makeEvent('7', { attendees: [{ type: 'contact', id: 'ann' }] })
  service.answers['events.info'] = () => ({ data: withoutLinks })
  store.dispatch(actionCreators.handleUpdateCalendarEventRequest({ calendarEvent: { id: '7', title: 'New' } }))
  await settle()
  expect(service.fieldsOf('contacts.list')).toMatchObject([{ filter: { ids: ['ann'] } }])
})
