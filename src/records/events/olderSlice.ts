/*
 * Keeps three branches of event state: lists of ids with their paging for each activity type and
 * date type, a loading flag, and the event records by id. Lists hold ids only, so a list reply is
 * handled twice: overview takes the paging and events takes the records. A deleted or cancelled
 * event leaves the lists, while its record stays in events.
 */
import { combineReducers } from 'redux'
import {
  type Paging,
  pagingFailureReducer,
  pagingInitialState,
  pagingReducer,
  pagingSuccessReducer,
} from '@/core/normalisation/olderPaging'
import { createReducer, on, onType } from '@/core/kit/reducer'
import type { Normalised } from '@/core/normalisation/middleware'
import { actionCreators } from '@/records/events/actions'
import type { DateType, OlderEvent } from '@/records/events/olderActions'

/** Lists of past and upcoming events under the id of their activity type. */
type Overview = { readonly [activityTypeId: string]: Readonly<Record<DateType, Paging>> }

interface OfList {
  activityTypeId: string
  dateType: DateType
}

/**
 * Both date types must be there, because remove takes the two apart and reads the ids of each. The
 * object is shared by many activity types, so a change has to copy it.
 */
const noLists: Readonly<Record<DateType, Paging>> = { past: pagingInitialState, upcoming: pagingInitialState }

/** Changes the one list that the action is about. */
const inList =
  <A>(change: (list: Paging, action: A) => Paging) =>
  (state: Overview, action: A & OfList): Overview => {
    // A type without an entry starts from noLists. On an empty state, an action for "past" of "m"
    // gives m a changed past list and an untouched upcoming one.
    const lists = state[action.activityTypeId] ?? noLists
    return {
      ...state,
      [action.activityTypeId]: { ...lists, [action.dateType]: change(lists[action.dateType], action) },
    }
  }

const without = (list: Paging, id: string): Paging =>
  list.ids.includes(id) ? { ...list, ids: list.ids.filter((other) => other !== id) } : list

/**
 * The actions name only the event, not its type or date, so all lists are searched.
 */
const remove = (state: Overview, id: string): Overview =>
  Object.fromEntries(
    Object.entries(state).map(([activityTypeId, { past, upcoming }]) => [
      activityTypeId,
      { past: without(past, id), upcoming: without(upcoming, id) },
    ]),
  )

/**
 * Handlers under onType get the whole action and those under on get the payload, which is why
 * remove fits the last case as it is. A new event goes to the end of its list.
 */
const overview = createReducer<Overview>(
  {},
  onType('GET_CALENDAR_EVENTS_LIST', inList(pagingReducer<Paging>)),
  onType('GET_CALENDAR_EVENTS_LIST_SUCCESS', inList(pagingSuccessReducer<Paging>)),
  onType('GET_CALENDAR_EVENTS_LIST_FAILURE', inList(pagingFailureReducer<Paging>)),
  onType('ADD_CALENDAR_EVENT', (state, { calendarEvent }: { calendarEvent: OlderEvent }) => {
    // Makes room for a type that has no lists yet. Existing lists must not be replaced here, or
    // their ids would be lost; an event without a type leaves the state as it is.
    const activityTypeId = calendarEvent.activity_type?.id
    return activityTypeId && !state[activityTypeId] ? { ...state, [activityTypeId]: noLists } : state
  }),
  onType(
    'ADD_CALENDAR_EVENT_SUCCESS',
    inList((list, { payload }: { payload: { result: string } }) => ({ ...list, ids: [...list.ids, payload.result] })),
  ),
  onType('DELETE_CALENDAR_EVENT_SUCCESS', (state, { payload }: { payload: string }) => remove(state, payload)),
  on(actionCreators.cancelCalendarEvent.success, remove),
)

const fetching = (isFetching: boolean) => () => ({ fetching: isFetching })

const detail = createReducer(
  { fetching: false },
  onType('GET_CALENDAR_EVENTS_INFO', fetching(true)),
  onType(['GET_CALENDAR_EVENTS_INFO_SUCCESS', 'GET_CALENDAR_EVENTS_INFO_FAILURE'], fetching(false)),
)

type EventsById = { readonly [id: string]: object }

/**
 * Merges by id: a newer record replaces the older one as a whole, field by field nothing is
 * combined. A reply without calendarEvents adds nothing.
 */
const events = createReducer<EventsById>(
  {},
  onType(
    [
      'GET_CALENDAR_EVENTS_LIST_SUCCESS',
      'GET_CALENDAR_EVENTS_INFO_SUCCESS',
      'ADD_CALENDAR_EVENT_SUCCESS',
      'UPDATE_CALENDAR_EVENT_SUCCESS',
    ],
    (state, { payload }: { payload: Normalised }) => ({ ...state, ...payload.entities['calendarEvents'] }),
  ),
  // The day's events of the dashboard.
  onType(
    'brevano/Dashboard/FETCH_CALENDAR_EVENTS_SUCCESS',
    (state, { payload }: { payload: { calendarEvents: EventsById } }) => ({ ...state, ...payload.calendarEvents }),
  ),
)

export const calendarEventsReducer = combineReducers({ overview, detail, events })
