import { service, settle } from '@/core/kit/testService'
import { act, render } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import { Provider } from 'react-redux'
import { type Action, applyMiddleware, legacy_createStore } from 'redux'
import createSagaMiddleware from 'redux-saga'
import { isWrite } from '@/core/api/method'
import { loadAccount } from '@/core/root/accountData'
import type { RootState } from '@/core/root/rootState'
import { rootReducer } from '@/core/root/store'
import { connectDispatch } from '@/core/store'
import { watchCustomFields } from '@/extensions/customFields/flow'
import { actionCreators as callDetail } from '@/features/calls/detail/actions'
import { watchCallDetail } from '@/features/calls/detail/flow'
import { EditScreen as CallForm } from '@/features/calls/form/screens'
import { selectCallFactory } from '@/features/calls/selectors'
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
import { DetailScreen as TimeForm } from '@/features/timetracking/record/DetailScreen'
import { watchTimeRecord } from '@/features/timetracking/record/flow'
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
import { calendarEventFlowWatcher } from '@/records/events/flow'
import { watchDomainHelpersFlow } from '@/records/included/flow'
import { watchTimeTrackingFetches } from '@/records/timeRecords/flow'
import { watchWorkTypes } from '@/records/workTypes/flow'
import { groups } from '../../service/groups/all'
import { isKind, keepEvent } from '../../service/groups/events'
import { read } from '../../service/kit/schema'
import { type Kind, kinds, type RecordOf } from '../../service/records/kinds'
import { createState } from '../../service/state'
import { collectionOf, lookUp, type Store } from '../../service/store'

jest.mock('@/platform/statusBar', () => ({ setStatusBar: jest.fn() }))
jest.mock('@/core/root/rootFlow', () => ({}))
jest.mock('@/core/analytics/flow', () => ({ *setCrashReportContext() {} }))
jest.mock('@/core/flags/flow', () => ({ *fetchFeatureFlags() {} }))

// The fields aren't drawn, which would take minutes: the test types for them, and presses "Save".
interface Status {
  readonly error?: unknown
}
let drawn: {
  stored?: object
  initialValues?: object
  status: Status | readonly Status[]
  onSubmit: (values: object) => void
}
jest.mock('@/forms/FormScreen', () => ({ FormScreen: (props: typeof drawn) => void (drawn = props) }))

const watchers = [
  ...[watchActivityTypes, watchCallDetail, watchCompanyFetches, watchCompanyFlow, watchContactFetches],
  ...[watchContactFlow, watchCustomFields, watchDealFlow, watchDealSourcesFlow, watchDepartmentFlow],
  ...[watchDomainHelpersFlow, watchMeetingDetail, watchTaskDetail, watchTaskEdit, watchTimeRecord],
  ...[watchTimeTrackingFetches, watchWorkTypes, calendarEventFlowWatcher],
]

/** The sample service without its network. */
function startService(): Store {
  const state = createState('sample', 1)
  const { store, userId } = state
  const context = { state, store, me: store.users.need(userId), address: () => 'https://service.test' }
  const exists = (type: string, id: string) => type === 'ticket' || lookUp(store, type, id) !== undefined
  service.answers = new Proxy(service.answers, {
    get: (_, call: string) => (fields: object) => {
      const [group = '', name = ''] = call.split('.')
      const method = groups[group]?.[name]
      return method?.run(read(method.schema, fields, { exists }) as never, context) ?? {}
    },
  })
  return store
}

async function startApp() {
  const flows = createSagaMiddleware()
  const app = legacy_createStore(rootReducer, undefined, applyMiddleware(flows))
  connectDispatch(app.dispatch)
  for (const watcher of watchers) flows.run(watcher)
  flows.run(loadAccount)
  await settle()
  return app
}

/** The same value, with every record that it points to deleted. */
function withDeadEnds(value: unknown): unknown {
  if (typeof value !== 'object' || value === null) return value
  if (Array.isArray(value)) return value.map(withDeadEnds)
  if ('type' in value && 'id' in value) return { ...value, id: 'deleted' }
  return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, withDeadEnds(part)]))
}

/** The service takes no contact without a name, and tells by its type what an event is. */
const kept = ['activity_type', 'last_name']

/** Copies of the record with the most to lose: with nulls, without the fields that may be, and with dead ends. */
function addMadeUp(store: Store, kind: Kind, records: readonly { id: string }[]) {
  const plain = kinds[kind].schema.plain() as Record<string, unknown>
  const sizes = records.map((record) => JSON.stringify(record).length)
  const fullest = records[sizes.indexOf(Math.max(...sizes))]!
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
    const record = { ...Object.fromEntries(fields), id }
    if (kind === 'events') keepEvent(record, store)
    else collectionOf(store, kind).put(record)
  }
  return Object.keys(changes)
}

interface Form {
  kind: Kind
  /** What the detail asks for before it opens the form. */
  load?: (id: string) => Action
  screen: (id: string, state: RootState) => ReactElement
  /** A text that can be typed. */
  field: string
  isOfForm?: (record: never, store: Store) => boolean
  /** What the form shows and the record lacks. */
  defaults?: (record: never, store: Store) => unknown
}

const onDeleteSuccessful = () => {}
const isOf = (name: 'meeting' | 'call') => (event: RecordOf<'events'>, store: Store) => isKind(event, name, store)

/** Time in a phase that is never billed. */
function isBilledInVain({ subject, invoiceable }: RecordOf<'timeTracking'>, store: Store) {
  const milestone = subject?.type === 'todo' ? store.tasks.get(subject.id)?.milestone : subject
  return invoiceable && store.milestones.get(milestone?.id)?.invoicing_method === 'non_invoiceable'
}

const forms: Record<string, Form> = {
  contact: {
    kind: 'contacts',
    load: contacts.fetchContact.request,
    screen: (id, state) => (
      <ContactForm {...{ contact: mappedContactByIdSelectorFactory(id)(state) as never, onDeleteSuccessful }} />
    ),
    field: 'first_name',
    defaults: ({ language }: RecordOf<'contacts'>) => !language && { language: 'en' },
  },
  company: {
    kind: 'companies',
    load: companies.fetchCompany.request,
    screen: (id, state) => (
      <CompanyForm {...{ company: mappedCompanyByIdSelectorFactory(id)(state) as never, onDeleteSuccessful }} />
    ),
    field: 'name',
  },
  deal: {
    kind: 'deals',
    load: (id) => deals.fetchDeal.request({ id }),
    screen: (id, state) => (
      <DealForm {...{ deal: dealDetailSelectorFactory(id)(state) as never, onDeleteSuccessful }} />
    ),
    field: 'title',
  },
  task: {
    kind: 'tasks',
    load: (id) => taskDetail.fetchTaskDetail.request({ id }),
    screen: (id, state) => <TaskForm {...{ task: selectTaskFactory(id)(state)!, onDeleteSuccessful }} />,
    field: 'title',
  },
  meeting: {
    kind: 'events',
    isOfForm: isOf('meeting'),
    load: (id) => meetingDetail.fetchMeetingDetail.request({ id }),
    screen: (id, state) => <MeetingForm {...{ meeting: selectMeetingFactory(id)(state)!, onDeleteSuccessful }} />,
    field: 'title',
  },
  call: {
    kind: 'events',
    isOfForm: isOf('call'),
    load: (id) => callDetail.fetchCallDetail.request({ id }),
    screen: (id, state) => <CallForm {...{ call: selectCallFactory(id)(state)!, onDeleteSuccessful }} />,
    field: 'title',
  },
  'time record': {
    kind: 'timeTracking',
    screen: (id) => <TimeForm id={id} />,
    field: 'description',
    defaults: (record: RecordOf<'timeTracking'>, store) => isBilledInVain(record, store) && { invoiceable: false },
  },
}

test.each(Object.keys(forms))('every %s can be edited in one field, and nothing else is sent', async (name) => {
  const { kind, load, screen, field, isOfForm = () => true, defaults = () => undefined } = forms[name]!
  const store = startService()
  const app = await startApp()
  const records = collectionOf(store, kind)
    .all()
    .filter((record) => isOfForm(record as never, store))
  const ids = [...records.map(({ id }) => id), ...addMadeUp(store, kind, records)]
  const failed: unknown[] = []
  const sent: Record<string, unknown> = {}
  const expected: Record<string, unknown> = {}

  for (const id of ids) {
    const missing = defaults(collectionOf(store, kind).need(id) as never, store)
    expected[id] = [...(missing ? [{ ...(missing as object), id }] : []), { [field]: 'Typed', id }]
    if (load) app.dispatch(load(id))
    await settle()
    const { unmount } = render(<Provider store={app}>{screen(id, app.getState())}</Provider>)
    await act(settle)
    service.asked = []
    for (const typed of [{}, { [field]: 'Typed' }]) {
      const { stored, initialValues = stored, onSubmit } = drawn
      await act(async () => (onSubmit({ ...initialValues, ...typed }), settle()))
      failed.push(...[drawn.status].flat().flatMap(({ error }) => (error ? [[id, error]] : [])))
    }
    sent[id] = service.asked.flatMap(([call, fields]) => (isWrite(call.split('.')[1] ?? '') ? [fields] : []))
    unmount()
  }
  expect(failed).toEqual([])
  expect(sent).toEqual(expected)
})
