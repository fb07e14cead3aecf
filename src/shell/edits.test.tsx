/*
 * Opens the edit forms on an in-process sample service, with the app's reducer and flows, and
 * checks what each save sends. `startService` routes the API calls to one store of records, and
 * `startApp` puts a Redux store on top and gives `open` and `save`. `open` has to come before
 * `save`, because `save` works on the props that the replaced `FormScreen` left in `drawn`. The
 * `forms` table tells how each form is loaded, drawn and typed into. The first test walks through
 * that table, and the second is about custom fields whose options have changed.
 */
import { service, settle } from '@/core/kit/testService'
import { act, render } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import { Provider } from 'react-redux'
import { type Action, applyMiddleware, legacy_createStore } from 'redux'
import createSagaMiddleware from 'redux-saga'
import { isWrite } from '@/core/api/method'
import { toIds } from '@/core/kit/records'
import { loadAccount } from '@/core/root/accountData'
import type { RootState } from '@/core/root/rootState'
import { rootReducer } from '@/core/root/store'
import { connectDispatch } from '@/core/store'
import { watchCustomFields } from '@/extensions/customFields/flow'
import { actionCreators as callDetail } from '@/features/calls/detail/actions'
import { watchCallDetail } from '@/features/calls/detail/flow'
import { EditScreen as CallForm } from '@/features/calls/form/screens'
import { selectCallFactory } from '@/features/calls/selectors'
import { watchCallTimeTracking } from '@/features/calls/timeTracking/flow'
import { TimeTrackingEdit as CallTimeForm } from '@/features/calls/timeTracking/screens'
import { EditScreen as CompanyForm } from '@/features/companies/form/EditScreen'
import { EditScreen as ContactForm } from '@/features/contacts/form/EditScreen'
import { EditScreen as DealForm } from '@/features/deals/form/EditScreen'
import { watchDealSourcesFlow } from '@/features/deals/sources/flow'
import { actionCreators as meetingDetail } from '@/features/meetings/detail/actions'
import { watchMeetingDetail } from '@/features/meetings/detail/flow'
import { selectMeetingFactory } from '@/features/meetings/detail/selectors'
import { EditScreen as MeetingForm } from '@/features/meetings/form/EditScreen'
import { actionCreators as taskDetail } from '@/features/tasks/detail/actions'
import { watchTaskDetail } from '@/features/tasks/detail/flow'
import { selectTaskFactory } from '@/features/tasks/detail/selectors'
import { watchTaskEdit } from '@/features/tasks/form/flow'
import { EditScreen as TaskForm } from '@/features/tasks/form/screens'
import { watchTaskSchedule } from '@/features/tasks/schedule/flow'
import { ScheduleEdit as SlotForm } from '@/features/tasks/schedule/screens'
import { DetailScreen as TimeForm } from '@/features/timetracking/record/DetailScreen'
import { watchTimeRecord } from '@/features/timetracking/record/flow'
import { dateToISO } from '@/localisation/dates'
import { watchActivityTypes } from '@/records/activityTypes/flow'
import { actionCreators as companies } from '@/records/companies/actions'
import { watchCompanyFlow } from '@/records/companies/changes'
import { watchCompanyFetches } from '@/records/companies/flow'
import { mappedCompanyByIdSelectorFactory } from '@/records/companies/selectors'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { watchContactFlow } from '@/records/contacts/changes'
import { watchContactFetches } from '@/records/contacts/flow'
import { mappedContactByIdSelectorFactory } from '@/records/contacts/selectors'
import { actionCreators as deals } from '@/records/deals/actions'
import { watchDealFlow } from '@/records/deals/flow'
import { dealDetailSelectorFactory } from '@/records/deals/selectors'
import { watchDepartmentFlow } from '@/records/departments/flow'
import { actionCreators as events } from '@/records/events/actions'
import { calendarEventFlowWatcher, watchCalendarEventFlow } from '@/records/events/flow'
import { eventByIdSelectorFactory } from '@/records/events/selectors'
import { watchDomainHelpersFlow } from '@/records/included/flow'
import { nameOfCustomField } from '@/records/kit/customFields'
import { actionCreators as timeRecords } from '@/records/timeRecords/actions'
import { watchTimeTrackingFetches } from '@/records/timeRecords/flow'
import { timeTrackingByIdSelectorFactory } from '@/records/timeRecords/selectors'
import { watchWorkTypes } from '@/records/workTypes/flow'
import { groups } from '../../service/groups/all'
import { isKind, keepEvent } from '../../service/groups/events'
import { read } from '../../service/kit/schema'
import { type Kind, kinds, type RecordOf } from '../../service/records/kinds'
import { createState } from '../../service/state'
import { collectionOf, lookUp, type Store } from '../../service/store'

// Jest lifts these calls above the imports, so the modules imported higher up already get the
// replacements.
jest.mock('@/platform/statusBar', () => ({ setStatusBar: jest.fn() }))
// Without the app's own root flow, nothing runs but what `startApp` starts.
jest.mock('@/core/root/rootFlow', () => ({}))
// An empty generator ends at once, so a flow that delegates to it with `yield*` simply goes on.
jest.mock('@/core/analytics/flow', () => ({ *setCrashReportContext() {} }))
jest.mock('@/core/flags/flow', () => ({ *fetchFeatureFlags() {} }))

// The fields aren't drawn, which would take minutes: the test types for them, and presses "Save".
interface Status {
  readonly error?: unknown
}
/**
 * The props of the last form drawn. `save` reads them afresh each time, since a save can cause a
 * new render with new stored values.
 */
let drawn: {
  stored?: object
  initialValues?: object
  status: Status | readonly Status[]
  onSubmit: (values: object) => void
}
// The assignment happens during render, and `void` turns its result into undefined, so nothing is
// drawn.
jest.mock('@/forms/FormScreen', () => ({ FormScreen: (props: typeof drawn) => void (drawn = props) }))

/**
 * `startApp` runs each of these as a flow of its own. A form whose loading or saving depends on a
 * flow that isn't in this list gets no answer to its actions.
 */
const watchers = [
  ...[watchActivityTypes, watchCallDetail, watchCompanyFetches, watchCompanyFlow, watchContactFetches],
  ...[watchContactFlow, watchCustomFields, watchDealFlow, watchDealSourcesFlow, watchDepartmentFlow],
  ...[watchDomainHelpersFlow, watchMeetingDetail, watchTaskDetail, watchTaskEdit, watchTimeRecord],
  ...[
    watchTimeTrackingFetches,
    watchWorkTypes,
    calendarEventFlowWatcher,
    watchCalendarEventFlow,
    watchCallTimeTracking,
    watchTaskSchedule,
  ],
]

/** The sample service without its network. */
function startService(): Store {
  const state = createState('sample', 1)
  const { store, userId } = state
  const context = { state, store, me: store.users.need(userId), address: () => 'https://service.test' }
  // A ticket counts as existing without a look-up; every other type has to be found in the store.
  const exists = (type: string, id: string) => type === 'ticket' || lookUp(store, type, id) !== undefined
  // Any name read from `service.answers` gives a function, so no call needs an answer of its own.
  // A call named 'events.list' runs method `list` of group `events`, after its fields have gone
  // through `read` with that method's schema. An unknown group or method gives an empty object, as
  // does a method without a result.
  service.answers = new Proxy(service.answers, {
    get: (_, call: string) => (fields: object) => {
      const [group = '', name = ''] = call.split('.')
      const method = groups[group]?.[name]
      return method?.run(read(method.schema, fields, { exists }) as never, context) ?? {}
    },
  })
  return store
}

/** Opens one form at a time. */
async function startApp() {
  // The order matters: the service must answer before a flow asks, and redux-saga runs flows only
  // once its middleware is part of a store. The watchers start before `loadAccount`, so they hear
  // the actions it puts.
  const store = startService()
  const flows = createSagaMiddleware()
  const app = legacy_createStore(rootReducer, undefined, applyMiddleware(flows))
  // Components and flows that use the shared `dispatch` reach this store through it.
  connectDispatch(app.dispatch)
  for (const watcher of watchers) flows.run(watcher)
  flows.run(loadAccount)
  await settle()
  let close = () => {}
  return {
    store,
    // The previous form is unmounted first, so `drawn` can't be overwritten by a form that is no
    // longer under test. The state is read only after `settle`, because the screens' selectors
    // need the loaded record. The second `settle` runs inside `act` for what the form itself
    // starts when it mounts.
    open: async ({ load, screen }: Form, id: string) => {
      close()
      if (load) app.dispatch(load(id))
      await settle()
      close = render(<Provider store={app}>{screen(id, app.getState())}</Provider>).unmount
      await act(settle)
    },
    /** Gives the changes that were sent, and why they were refused. */
    save: async (typed: object) => {
      // Emptied before each save, so that only the requests of this one are counted.
      service.asked = []
      // A form that gives no `initialValues` starts from what is stored.
      const { stored, initialValues = stored, onSubmit } = drawn
      // The typed values go over the initial ones, as if the user had changed just those fields.
      // The comma makes the callback return the promise of `settle`, which `act` then awaits.
      await act(async () => (onSubmit({ ...initialValues, ...typed }), settle()))
      // The part after the dot tells whether a call writes: for 'events.list' that is 'list'.
      // Reads are dropped. Errors are added to the same list, so a refused save fails the
      // comparison and shows its reason there. `status` may be one or several, which `flat` evens
      // out.
      return [
        ...service.asked.flatMap(([call, fields]) => (isWrite(call.split('.')[1] ?? '') ? [fields] : [])),
        ...[drawn.status].flat().flatMap(({ error }) => (error ? [error] : [])),
      ]
    },
  }
}

/** The same value, with every record that it points to deleted. */
function withDeadEnds(value: unknown): unknown {
  // Texts, numbers, null and undefined point to nothing and stay as they are.
  if (typeof value !== 'object' || value === null) return value
  if (Array.isArray(value)) return value.map(withDeadEnds)
  // An object with both `type` and `id` is taken as a reference: { type: 'company', id: '7' }
  // becomes { type: 'company', id: 'deleted' }. Its other parts are kept and not searched further.
  if ('type' in value && 'id' in value) return { ...value, id: 'deleted' }
  return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, withDeadEnds(part)]))
}

/** The service takes no contact without a name, and tells by its type what an event is. */
const kept = ['activity_type', 'last_name']

/** Copies of the record with the most to lose: with nulls, without the fields that may be, and with dead ends. */
function addMadeUp(store: Store, kind: Kind, records: readonly { id: string }[]) {
  // A field whose plain value is null is one that may be emptied; the others keep their value in
  // the first two copies.
  const plain = kinds[kind].schema.plain() as Record<string, unknown>
  const sizes = records.map((record) => JSON.stringify(record).length)
  // The longest JSON text counts as the fullest record. With lengths 40, 95 and 95 the largest is
  // 95, and `indexOf` gives 1, the first of the two. The list must not be empty, or there is no
  // record to copy and `Object.entries` throws.
  const fullest = records[sizes.indexOf(Math.max(...sizes))]!
  // Each key is also the id of the copy made with it, so a failing comparison tells by the id
  // which change was at work.
  const changes: Record<string, (name: string, value: unknown) => unknown> = {
    'with nulls': (name, value) => (plain[name] === null ? null : value),
    'with gaps': (name, value) => (plain[name] === null ? undefined : value),
    'with dead ends': (name, value) => withDeadEnds(value),
  }
  for (const [id, change] of Object.entries(changes)) {
    const fields = Object.entries(fullest).map(([name, value]) => [
      name,
      kept.includes(name) ? value : change(name, value),
    ])
    // The new id comes last, to win over the one copied from the fullest record.
    const record = { ...Object.fromEntries(fields), id }
    // Events go in through `keepEvent`, the other kinds straight into their collection.
    if (kind === 'events') keepEvent(record, store)
    else collectionOf(store, kind).put(record)
  }
  // The ids of the copies, for the test to open after the real records.
  return Object.keys(changes)
}

/**
 * One row of the table below. The optional members have defaults in the test: every record of the
 * kind belongs to the form, what is typed is what is sent, and nothing is added by the form.
 */
interface Form {
  kind: Kind
  /** What the detail asks for before it opens the form. */
  load?: (id: string) => Action
  screen: (id: string, state: RootState) => ReactElement
  /**
   * Needed where forms share a collection: meetings, calls and planning slots are all events, and
   * two forms edit time tracking.
   */
  isOfForm?: (record: never, store: Store) => boolean
  /** What the user types, and what is sent for it where that isn't the same. */
  typed: object
  sent?: (record: never) => object
  /** What the form shows and the record lacks. */
  defaults?: (record: never, store: Store) => object | false | null
}

const onDeleteSuccessful = () => {}
/**
 * Fixes the name first, so that the result fits `isOfForm`.
 */
const isOf = (name: 'meeting' | 'call' | 'task') => (event: RecordOf<'events'>, store: Store) =>
  isKind(event, name, store)
/**
 * Months count from 0, so this is the first of January 2030, at midnight local time.
 */
const late = new Date(2030, 0, 1)

/** Time in a phase that is never billed. */
function isBilledInVain({ subject, invoiceable }: RecordOf<'timeTracking'>, store: Store) {
  const milestone = subject?.type === 'todo' ? store.tasks.get(subject.id)?.milestone : subject
  return Boolean(invoiceable) && store.milestones.get(milestone?.id)?.invoicing_method === 'non_invoiceable'
}

/**
 * The keys become the names of the tests. The screens get their record from the state through a
 * selector, except 'time record', which gets only the id and has no `load`.
 */
const forms: Record<string, Form> = {
  contact: {
    kind: 'contacts',
    load: contacts.fetchContact.request,
    screen: (id, state) => (
      <ContactForm {...{ contact: mappedContactByIdSelectorFactory(id)(state) as never, onDeleteSuccessful }} />
    ),
    typed: { first_name: 'Typed' },
    // A contact without a language is shown with 'en', so even an untouched save sends { language:
    // 'en' }. With a language set, this gives false and nothing extra is expected.
    defaults: ({ language }: RecordOf<'contacts'>) => !language && { language: 'en' },
  },
  company: {
    kind: 'companies',
    load: companies.fetchCompany.request,
    screen: (id, state) => (
      <CompanyForm {...{ company: mappedCompanyByIdSelectorFactory(id)(state) as never, onDeleteSuccessful }} />
    ),
    typed: { name: 'Typed' },
  },
  deal: {
    kind: 'deals',
    load: (id) => deals.fetchDeal.request({ id }),
    screen: (id, state) => (
      <DealForm {...{ deal: dealDetailSelectorFactory(id)(state) as never, onDeleteSuccessful }} />
    ),
    typed: { title: 'Typed' },
  },
  task: {
    kind: 'tasks',
    load: (id) => taskDetail.fetchTaskDetail.request({ id }),
    screen: (id, state) => <TaskForm {...{ task: selectTaskFactory(id)(state)!, onDeleteSuccessful }} />,
    typed: { title: 'Typed' },
  },
  meeting: {
    kind: 'events',
    isOfForm: isOf('meeting'),
    load: (id) => meetingDetail.fetchMeetingDetail.request({ id }),
    screen: (id, state) => <MeetingForm {...{ meeting: selectMeetingFactory(id)(state)!, onDeleteSuccessful }} />,
    typed: { title: 'Typed' },
  },
  call: {
    kind: 'events',
    isOfForm: isOf('call'),
    load: (id) => callDetail.fetchCallDetail.request({ id }),
    screen: (id, state) => <CallForm {...{ call: selectCallFactory(id)(state)!, onDeleteSuccessful }} />,
    typed: { title: 'Typed' },
  },
  'planning slot': {
    kind: 'events',
    isOfForm: isOf('task'),
    load: (id) => events.fetchCalendarEvent.request({ id }),
    screen: (id, state) => <SlotForm {...{ taskId: 'task', event: eventByIdSelectorFactory(id)(state) as never }} />,
    typed: { ends_at: late },
    // The start goes along unchanged although only the end was typed, and the typed date is
    // expected as ISO text.
    sent: ({ starts_at }: RecordOf<'events'>) => ({ starts_at, ends_at: dateToISO(late) }),
  },
  'time of a call': {
    kind: 'timeTracking',
    // Only time whose subject is an event is opened in this form.
    isOfForm: ({ subject }: RecordOf<'timeTracking'>) => subject?.type === 'event',
    load: (id) => timeRecords.fetchTimeTracking.request({ id }),
    screen: (id, state) => (
      <CallTimeForm {...{ call: { id }, timeTracking: timeTrackingByIdSelectorFactory(id)(state) as never }} />
    ),
    typed: { description: 'Typed' },
  },
  'time record': {
    kind: 'timeTracking',
    screen: (id) => <TimeForm id={id} />,
    typed: { description: 'Typed' },
    // Such a record is shown as not invoiceable, so its first save sends { invoiceable: false }
    // without any typing.
    defaults: (record: RecordOf<'timeTracking'>, store) => isBilledInVain(record, store) && { invoiceable: false },
  },
}

// Each form gets an app and a store of its own, so the changes made through one can't reach the
// next.
test.each(Object.keys(forms))('every %s can be edited in one field, and nothing else is sent', async (name) => {
  const form = forms[name]!
  const { kind, typed, sent = () => typed, isOfForm = () => true, defaults = () => null } = form
  const { store, open, save } = await startApp()
  const records = collectionOf(store, kind).all()
  // Chosen before the copies are added, because `addMadeUp` picks the fullest of these, which is
  // thus a real record.
  const ofForm = records.filter((record) => isOfForm(record as never, store))
  for (const id of [...toIds(ofForm), ...addMadeUp(store, kind, ofForm)]) {
    // The record and its defaults are read before the first save, which may already store those
    // defaults.
    const record = collectionOf(store, kind).need(id) as never
    const missing = defaults(record, store)
    await open(form, id)
    // An untouched save first: it may send the form's defaults and nothing else. The id stands on
    // both sides only to name the record when the comparison fails.
    expect([id, await save({})]).toEqual([id, missing ? [{ ...missing, id }] : []])
    // The same open form is saved again. The defaults went out with the first save, so now only
    // the typed field and the id may follow. A contact without a language thus sends { language:
    // 'en', id } and then { first_name: 'Typed', id }.
    expect([id, await save(typed)]).toEqual([id, [{ ...sent(record), id }]])
  }
})

test('an option that its field has lost stops no change of another custom field', async () => {
  const { store, open, save } = await startApp()
  // The ids of the sample's definitions: `own('multi_select')` is 'contact-multi_select'.
  const own = (type: string) => `contact-${type}`
  // A contact with more than ten custom fields is taken, so that many other values are there to be
  // lost.
  const chosen = store.contacts.all().find(({ custom_fields }) => custom_fields.length > 10)!
  // Read before the definitions change, because the removed option is needed again at the end.
  const options = store.customFieldDefinitions.need(own('multi_select')).configuration?.options ?? []
  // The single choice loses all its old options, the multiple choice only its first one.
  store.customFieldDefinitions.change(own('single_select'), { configuration: { options: ['New'] } })
  store.customFieldDefinitions.change(own('multi_select'), { configuration: { options: options.slice(1) } })
  const valuesOf = () =>
    new Map(store.contacts.need(chosen.id).custom_fields.map(({ definition, value }) => [definition.id, value]))
  // Taken before the save, as the base of what is expected.
  const before = valuesOf()
  await open(forms['contact']!, chosen.id)
  const { customFields } = drawn.stored as { customFields: object }
  // All stored custom fields are handed back with only the single line replaced, as the form does
  // when one field is typed in. Length 1 means one write and no error.
  const id = own('single_line')
  expect(
    await save({ customFields: { ...customFields, [nameOfCustomField(id)]: { id, value: 'Typed' } } }),
  ).toHaveLength(1)
  // The lost single choice is expected to disappear, and the multiple choice to keep what is still
  // offered: with options A, B and C and the value [A, C], [C] is left.
  before.delete(own('single_select'))
  const left = [before.get(own('multi_select'))].flat().filter((option) => option !== options[0])
  // Later entries of a `Map` replace earlier ones with the same key, so the two changed fields win
  // over `before`. Every other field must be as it was.
  expect(valuesOf()).toEqual(new Map([...before, [id, 'Typed'], [own('multi_select'), left]]))
})
