import { applyMiddleware, legacy_createStore } from 'redux'
import { mapperMiddleware, normaliserMiddleware } from '@/core/normalisation/middleware'
import { resetState } from '@/core/session/actions'
import { actionCreators } from '@/records/events/actions'
import * as actions from '@/records/events/olderActions'
import { calendarEventsReducer } from '@/records/events/olderSlice'
import { makeEvent } from '@/records/kit/testStore'

test('lists are kept by kind and time; a cancelled event leaves all of them', () => {
  const store = legacy_createStore(calendarEventsReducer, applyMiddleware(normaliserMiddleware, mapperMiddleware))
  const pastIds = (kind: string) => store.getState().overview[kind]?.past.ids
  const receive = (kind: string, page: number, ...ids: string[]) =>
    store.dispatch(actions.getCalendarEventsSuccess({ data: ids.map((id) => makeEvent(id)) }, kind, 'past', page, 2))
  store.dispatch(actions.getPastCalendarEvents('m', 1, 2))
  expect(store.getState().overview['m']).toMatchObject({ past: { fetching: true }, upcoming: { fetching: false } })
  receive('m', 1, '1', '2')
  expect(store.getState().overview['m']?.past.hasReachedFinalPage).toBe(false)
  receive('m', 2, '2')
  receive('c', 1, '2', '3')
  expect(store.getState().overview['m']?.past).toMatchObject({ ids: ['1', '2'], hasReachedFinalPage: true })

  store.dispatch(actionCreators.cancelCalendarEvent.success('2'))
  expect([pastIds('m'), pastIds('c')]).toEqual([['1'], ['3']])

  store.dispatch(actions.addCalendarEventSuccess({ ...makeEvent('4'), ends_at: '2999-01-01T00:00:00+00:00' }))
  expect(store.getState().overview['m']?.upcoming.ids).toEqual(['4'])

  expect(Object.keys(store.getState().events)).toEqual(['1', '2', '3', '4'])
  store.dispatch(resetState())
  expect(store.getState()).toMatchObject({ overview: {}, events: {} })
})
