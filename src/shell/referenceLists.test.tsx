/*
 * Checks how views that need a reference list recover when that list's call failed at start-up.
 * `startWithout` builds a store with the real root reducer, runs the lists' flows and the account
 * load with one call refused, clears the service's record of calls, and hands back a function that
 * renders a view on that store. The table test then mounts each view, presses "Retry" and counts
 * the calls. Two further tests cover a list that arrived empty and the wait for definitions. The
 * service is shared and changed in place, so answers must be set before the step that asks for
 * them.
 */
import { refuse, service, settle } from '@/core/kit/testService'
import { PortalProvider } from '@gorhom/portal'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { type Action, applyMiddleware, legacy_createStore } from 'redux'
import createSagaMiddleware from 'redux-saga'
import { loadAccount } from '@/core/root/accountData'
import { rootReducer } from '@/core/root/store'
import { CustomFields } from '@/extensions/customFields/CustomFields'
import { watchCustomFields } from '@/extensions/customFields/flow'
import { actionCreators as customFields } from '@/extensions/customFields/actions'
import { LogScreen } from '@/features/calls/log/LogScreen'
import { PhasesTab } from '@/features/deals/detail/PhasesTab'
import { DealSourceField } from '@/features/deals/form/DealSourceField'
import { watchDealPhasesFlow } from '@/features/deals/phases/flow'
import { watchDealSourcesFlow } from '@/features/deals/sources/flow'
import { DepartmentSection } from '@/features/invoices/detail/sections'
import { LockedSubject } from '@/features/timetracking/record/LockedSubject'
import { WorkOrderPdfScreen } from '@/features/workorders/pdf/WorkOrderPdfScreen'
import { AddProduct } from '@/features/workorders/products/AddProduct'
import { SelectWorkTypeField } from '@/forms/select/SelectWorkTypeField'
import { SelectCallOutcomeModal, SelectDepartmentModal } from '@/pickers/referencePickers'
import { TagsPicker } from '@/pickers/TagsPicker'
import { watchActivityTypes } from '@/records/activityTypes/flow'
import { actionCreators as outcomes } from '@/records/callOutcomes/actions'
import { watchCallOutcomes } from '@/records/callOutcomes/flow'
import { actionCreators as companies } from '@/records/companies/actions'
import { actionCreators as deals } from '@/records/deals/actions'
import { actionCreators as departments } from '@/records/departments/actions'
import { watchDepartmentFlow } from '@/records/departments/flow'
import { watchMailTemplateFlow } from '@/records/mailTemplates/flow'
import { watchTags } from '@/records/tags/flow'
import { actionCreators as workOrders } from '@/records/workOrders/actions'
import { watchWorkTypes } from '@/records/workTypes/flow'
import { SpinnerRow } from '@/ui/feedback/SpinnerRow'

// Jest lifts these mocks above the imports, so the modules are already replaced when the screens
// and flows load.
jest.mock('@/platform/statusBar', () => ({ setStatusBar: jest.fn() }))
// They would load the flows of all areas, and with them every part of the phone.
jest.mock('@/core/root/rootFlow', () => ({}))
// An empty generator ends at once, so a flow that waits for it simply goes on.
jest.mock('@/core/analytics/flow', () => ({ *setCrashReportContext() {} }))
jest.mock('@/core/flags/flow', () => ({ *fetchFeatureFlags() {} }))
// Timers stand still, while immediates and microtasks stay real, so that work queued on them can
// still finish.
jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] })

/**
 * The root flow is mocked away, so these are run by hand. A case for another list needs its
 * watcher added here, or nobody answers its request.
 */
const watchers = [
  ...[watchActivityTypes, watchCallOutcomes, watchCustomFields, watchDealPhasesFlow, watchDealSourcesFlow],
  ...[watchDepartmentFlow, watchMailTemplateFlow, watchTags, watchWorkTypes],
]
/**
 * Without initial metrics the provider renders no children until the phone has measured itself,
 * which doesn't happen in a test.
 */
const metrics = { frame: { x: 0, y: 0, width: 412, height: 915 }, insets: { top: 0, left: 0, right: 0, bottom: 0 } }
const ignore = () => {}
/**
 * The comma drops what the change returns and gives `act` the promise of `settle`, so updates that
 * follow from the change also land inside `act`.
 */
const settled = (change: () => unknown = ignore) => act(async () => (change(), settle()))

/** Start-up, at which this call fails. Gives the way to open a screen. */
async function startWithout(call: string, stored: readonly Action[] = []) {
  const flows = createSagaMiddleware()
  // The middleware must be part of a store before a flow can run on it.
  const store = legacy_createStore(rootReducer, undefined, applyMiddleware(flows))
  // Watchers come before the load: a flow doesn't see actions dispatched before it began to
  // listen.
  for (const watcher of watchers) flows.run(watcher)
  service.answers[call] = () => refuse()
  flows.run(loadAccount)
  await settle()
  // These come after the failed load, so the store can hold a single record while its list is
  // still lost.
  for (const action of stored) store.dispatch(action)
  await settle()
  // Forgets the calls of start-up, so that the tests count just what the view asks for.
  service.asked = []
  return (view: ReactElement) =>
    render(
      <Provider store={store}>
        <SafeAreaProvider initialMetrics={metrics}>
          <PortalProvider>{view}</PortalProvider>
        </SafeAreaProvider>
      </Provider>,
    )
}

// It passes for a record of any of the lists.
const listed = {
  ...{ id: '1', name: 'Listed', tag: 'Listed', label: 'Listed' },
  ...{ status: 'active', currency: 'GBP', type: 'work_order', context: 'contact' },
}
/**
 * Its id and name differ from those of `listed`, so a view that takes one stored record for the
 * whole list gives itself away.
 */
const alone = { id: '2', name: 'Alone', status: 'active' } as const
const unsent = { pending: undefined, send: () => {} }
/**
 * The definition's id is that of `listed`, so the answered definition belongs to this value.
 */
const filled = [{ definition: { type: 'customFieldDefinition', id: '1' }, value: 'Blue' }]
/**
 * The id is that of the company stored in the mail template case, which carries the primary
 * address.
 */
const customer = { type: 'company', id: 'c' } as const

interface Case {
  call: string
  /**
   * Only fills the test's title, and tells apart cases that share a call, such as the three for
   * `departments.list`.
   */
  needer: string
  view: ReactElement
  /** What it shows once the list is there. */
  shows?: string | RegExp
  stored?: readonly Action[]
  /**
   * The list as answered after "Retry"; without it the answer is `[listed]`.
   */
  data?: readonly object[]
}

/**
 * A price, for example, shows "GBP" because that is the currency of `listed`. The first case has
 * no `shows`, so there only the calls and the missing "Retry" count.
 */
const cases: readonly Case[] = [
  { call: 'activityTypes.list', needer: 'time on an event', view: <LockedSubject kind="event" /> },
  {
    call: 'callOutcomes.list',
    needer: 'the log of a call',
    view: <LogScreen callId="1" />,
    shows: /outcome.*\*|^Call outcome/,
    stored: [outcomes.storeCallOutcomes([alone])],
  },
  {
    call: 'callOutcomes.list',
    needer: 'its picker',
    view: <SelectCallOutcomeModal onSelectCallOutcome={ignore} selectedCallOutcome={null} />,
    shows: 'Listed',
    stored: [outcomes.storeCallOutcomes([alone])],
  },
  {
    call: 'customFieldDefinitions.list',
    needer: 'a detail',
    view: <CustomFields context="contact" entityId="1" customFields={filled} />,
    shows: 'Blue',
    stored: [customFields.fetchCustomFieldDefinitionsRequest({ context: 'contact' })],
    data: [{ ...listed, type: 'single_line' }],
  },
  {
    call: 'dealPhases.list',
    needer: "a deal's timeline",
    view: (
      <PhasesTab dealId="d" status="open" changes={{ move: unsent, win: unsent, lose: unsent, isPending: false }} />
    ),
    shows: 'Listed',
    stored: [deals.fetchDeal.success({ id: 'd' } as never)],
    data: [listed, { id: 'last', name: 'Last' }],
  },
  {
    call: 'dealSources.list',
    needer: 'its field',
    view: <DealSourceField label="Source" value={{ id: '1' }} onChange={ignore} />,
    shows: 'Listed',
  },
  { call: 'departments.list', needer: 'an invoice', view: <DepartmentSection departmentId="1" />, shows: 'Listed' },
  {
    call: 'departments.list',
    needer: 'its picker',
    view: <SelectDepartmentModal onSelectDepartment={ignore} />,
    shows: 'Listed',
    stored: [departments.fetchDepartment.success(alone)],
  },
  { call: 'departments.list', needer: 'a price', view: <AddProduct onAddSuccessful={ignore} />, shows: 'GBP' },
  {
    call: 'mailTemplates.list',
    needer: "a work order's document",
    view: <WorkOrderPdfScreen workOrderId="w" />,
    shows: 'Send',
    stored: [
      companies.fetchCompany.success({ id: 'c', emails: [{ type: 'primary', email: 'a@b.be' }] } as never),
      workOrders.fetchWorkOrder.success({ id: 'w', state: 'finalized', customer } as never),
    ],
  },
  { call: 'tags.list', needer: 'its picker', view: <TagsPicker linkedTags={[]} onSave={ignore} />, shows: 'Listed' },
  {
    call: 'workTypes.list',
    needer: 'its field',
    view: <SelectWorkTypeField label="Work type" value={{ id: '1' }} onChange={ignore} />,
    shows: 'Listed',
  },
]

test.each(cases)('a lost $call is asked again by $needer, and then at "Retry"', async (example) => {
  const { call, view, shows, stored, data = [listed] } = example
  const open = await startWithout(call, stored)
  open(view)
  await settled()
  // Mounting alone asks for the lost list again, once; this call is refused too, which brings up
  // "Retry".
  expect(service.fieldsOf(call)).toHaveLength(1)

  service.answers[call] = () => ({ data })
  // One department has a call of its own, which the list's answer doesn't cover.
  service.answers['departments.info'] = () => ({ data: listed })
  // `getByText` throws unless exactly one "Retry" is there, so the press also proves that the
  // failure is shown once.
  await settled(() => fireEvent.press(screen.getByText('Retry')))
  await settled()
  expect(screen.queryByText('Retry')).toBeNull()
  expect(screen.queryByText('Alone')).toBeNull()
  // `getAllByText` allows the text to appear more than once, as in a field and its list.
  if (shows) expect(screen.getAllByText(shows)).not.toEqual([])
  // One call from mounting and one from the press: a third would mean that the view keeps asking.
  expect(service.fieldsOf(call)).toHaveLength(2)
})

test('a list that came empty is not asked again, and nothing is said of it', async () => {
  // The refused call is another list's, so the call outcomes were answered at start-up.
  const open = await startWithout('tags.list')
  open(<LogScreen callId="1" />)
  await settled()
  // The record was cleared after start-up, so an empty one means that the screen made no call
  // whatsoever.
  expect([service.asked, screen.queryByText('Retry')]).toEqual([[], null])
})

test('filled custom fields hold their place while the definitions are on their way', async () => {
  const open = await startWithout('tags.list')
  open(<CustomFields context="contact" entityId="1" customFields={filled} />)
  // Must be checked before anything settles, while the request is still open.
  expect(screen.UNSAFE_queryByType(SpinnerRow)).not.toBeNull()
  await settled()
  expect(screen.UNSAFE_queryByType(SpinnerRow)).toBeNull()
})
