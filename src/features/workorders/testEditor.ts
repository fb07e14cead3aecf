/*
 * Sets up a store with the slices and flows of work orders, in front of a service that remembers
 * what it accepted. `hold` gives the service a work order, `startEditor` builds the store and its
 * helpers, and `open` joins the two by holding an order before the editor asks for it. Writes that
 * are accepted show up in later readings, so a test can reload and see its own changes.
 * `holdCalls` is for tests in which the moment of an answer matters.
 */
import { refuse, service, settle } from '@/core/kit/testService'
import type { Action } from 'redux'
import type { WorkOrderChanges } from '@/core/api/fields'
import { ask } from '@/core/kit/onRequest'
import type { RequestActions } from '@/core/kit/requests'
import { navigationRef } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { toastsReducer } from '@/core/toasts/slice'
import { watchCustomFields } from '@/extensions/customFields/flow'
import { customFieldsReducer } from '@/extensions/customFields/slice'
import { documentTemplatesReducer } from '@/features/workorders/finalize/documentTemplates'
import { selectImages, selectValues, selectWorkOrdersFeedState } from '@/features/workorders/draft/selectors'
import { forgetTurns } from '@/features/workorders/draft/changes'
import { watchWorkOrders, workOrderFlowWatcher } from '@/features/workorders/flow'
import { workOrdersReducer } from '@/features/workorders/slice'
import { departmentModuleReducer } from '@/records/departments/slice'
import { createRecordStore } from '@/records/kit/testStore'
import { productsModuleReducer } from '@/records/products/slice'
import { milestonesReducer } from '@/records/projects/milestones/slice'
import { projectsReducer } from '@/records/projects/slice'
import type { CustomFieldDefinition } from '@/records/types/customFields'
import type { WorkOrder } from '@/records/types/workOrders'
import { actionCreators } from '@/records/workOrders/actions'
import { watchWorkOrderRecords } from '@/records/workOrders/flow'
import { screenWillAppear } from '@/core/navigation/events'

/** For tests: all flows and slices of work orders before the made-up service. Import it before anything else. */

export const baseRoute = { routeName: ROUTES.MENU_WORK_ORDERS_OVERVIEW }

/**
 * The given fields come last and replace the defaults whole: `materials` passed here is the entire
 * list.
 */
export const makeWorkOrder = (id: string, fields: Partial<WorkOrder> = {}): WorkOrder => ({
  id,
  state: 'draft',
  customer: { type: 'company', id: 'acme' },
  starts_at: '2020-10-05T10:00:00+00:00',
  materials: [],
  custom_fields: [],
  ...fields,
})

export const makeField = (id: string, fields: Partial<CustomFieldDefinition> = {}): CustomFieldDefinition => ({
  id,
  label: id,
  context: 'work_orders',
  type: 'single_line',
  required: false,
  ...fields,
})

/**
 * A missing, null or empty id gives null, the way a record says that it refers to nothing.
 */
const reference = (type: string, id?: string | null) => (id ? { type, id } : null)

/**
 * Turns the input of an update back into the shape of a record: `{ product_id: 'p', quantity: 5 }`
 * becomes `{ quantity: 5, product: { type: 'product', id: 'p' } }`. Fields that were not sent stay
 * out of the result, because a key with undefined would wipe the value it is spread over. A
 * `milestone_id` of null was sent on purpose and clears the milestone.
 */
const toRecord = ({
  time,
  materials,
  custom_fields: fields,
  department_id,
  milestone_id,
  ...plain
}: WorkOrderChanges) =>
  ({
    ...plain,
    ...(time && { time: time.map(({ user_ids, ...row }) => ({ ...row, users: user_ids.map((id) => ({ id })) })) }),
    ...(materials && {
      materials: materials.map(({ product_id, ...line }) => ({ ...line, product: reference('product', product_id) })),
    }),
    ...(fields && { custom_fields: fields.map(({ id, value }) => ({ definition: { id }, value })) }),
    ...(department_id && { department: reference('department', department_id) }),
    ...(milestone_id !== undefined && { milestone: reference('milestone', milestone_id) }),
  }) as Partial<WorkOrder>

/** What the service makes of a work order by the calls that it accepts. */
const changeBy: Record<string, (order: WorkOrder, fields: never, reply: never) => Partial<WorkOrder>> = {
  'workOrders.update': (_order, fields: WorkOrderChanges) => toRecord(fields),
  'workOrders.attachImage': ({ images }, _fields, { data }: { data: { id: string } }) => ({
    images: [...(images ?? []), { id: data.id, location: data.id }],
  }),
  'workOrders.deleteImage': ({ images }, { file_id }: { file_id: string }) => ({
    images: images?.filter(({ id }) => id !== file_id),
  }),
  'workOrders.finalize': () => ({ state: 'finalized' }),
}

/**
 * Functions rather than records, so that each reading works out the order afresh. The map belongs
 * to the module and outlasts a single editor.
 */
const held = new Map<string, () => object>()

/** From now on the service has this, with all that it accepts for it, and answers every reading with that. */
export function hold(workOrder: WorkOrder, included: object = {}) {
  // Calls accepted earlier are not replayed, since the given work order already stands for the
  // state after them.
  const from = service.accepted.length
  const isAbout = ([, { id }]: [string, { id: string }, never]) => id === workOrder.id
  // Replays the accepted calls in order on top of the given order. If it was held with quantity 1
  // and an update to 5 was accepted, the next reading says 5; a refused update leaves no trace.
  // Names that `changeBy` does not know change nothing.
  held.set(workOrder.id, () => ({
    data: service.accepted
      .slice(from)
      .filter(isAbout)
      .reduce((order, [name, fields, reply]) => ({ ...order, ...changeBy[name]?.(order, fields, reply) }), workOrder),
    included,
  }))
  // One answer serves the orders held so far, by id; an id that was not held is refused.
  service.answers['workOrders.info'] = ({ id }: { id: string }) => held.get(id)?.() ?? refuse('Gone')
}

/** Holds back every call of one name until the test answers it, the oldest first. */
export function holdCalls(name: string) {
  const waiting: ((answer: () => object) => void)[] = []
  // The call stays open until its `resolve` is taken from the queue. The answer is run inside the
  // promise, so a refusal fails that call and not the test.
  service.answers[name] = () => new Promise<() => object>((resolve) => waiting.push(resolve)).then((answer) => answer())
  async function answer(reply: () => object) {
    // Gives a call that was just set off the time to arrive. The wait after the reply lets the
    // flows finish with it before the test goes on.
    await settle()
    const next = waiting.shift()
    // Fails loudly if nothing was asked; otherwise the test would go on as if its reply had been
    // used.
    if (!next) throw new Error(`No call of ${name} is waiting`)
    next(reply)
    await settle()
  }
  return {
    accept: (reply: object = {}) => answer(() => reply),
    refuse: (title?: string) => answer(() => refuse(title)),
  }
}

export function startEditor() {
  forgetTurns()
  const store = createRecordStore({
    workOrders: workOrdersReducer,
    documentTemplates: documentTemplatesReducer,
    customFields: customFieldsReducer,
    departmentModule: departmentModuleReducer,
    productsModule: productsModuleReducer,
    projects: projectsReducer,
    milestones: milestonesReducer,
    toasts: toastsReducer,
  })
  for (const watch of [watchWorkOrderRecords, watchWorkOrders, workOrderFlowWatcher, watchCustomFields]) {
    // The promises are not awaited: the editor has to be returned while the flows are still
    // running.
    void store.run(watch)
  }

  type Opened = { name: string; params?: { screen?: string } }
  const opened: Opened[] = []
  const routes = [ROUTES.MAIN, ROUTES.MODALS_WORK_ORDERS].map((name) => ({ key: name, name }))
  // Stands in for the navigator. Nothing is really opened: what would be navigated to is noted in
  // `opened`, and actions without a payload are passed over. Index 1 makes the modal stack the one
  // in front.
  navigationRef.current = {
    isReady: () => true,
    getRootState: () => ({ type: 'stack', index: 1, routes, routeNames: routes.map(({ name }) => name) }),
    dispatch: ({ payload }: { payload?: Opened }) => payload && opened.push(payload),
  } as never

  // Dispatches everything before it waits, so a later action meets the state while the requests of
  // earlier ones may still be running. Use separate calls where one has to be finished first.
  const act = (...actions: Action[]) => {
    for (const action of actions) store.dispatch(action)
    return settle()
  }
  const toasts = () => store.getState().toasts.get('toasts')
  return {
    ...store,
    act,
    opened,
    /** The screen that was opened last. */
    screen: () => opened.at(-1)?.params?.screen ?? opened.at(-1)?.name,
    /** The open draft, with how the editor looks. */
    feed() {
      // `images` is added only when there are some, so tests that compare the whole feed need not
      // name an empty list.
      const images = selectImages(store.getState())
      return {
        ...selectValues(store.getState()),
        ...selectWorkOrdersFeedState(store.getState()),
        ...(images.length > 0 && { images }),
      }
    },
    toasts: () => toasts().map(({ title }) => title),
    /** Presses "Retry" on the newest toast. */
    retry() {
      // Without a toast, or with one that has no action, this does nothing but wait.
      toasts().at(-1)?.customAction?.()
      return settle()
    },
    /** Says "done" or "failed" when this very request has ended. */
    ask: <P, R>(actions: RequestActions<P, R>, payload: NoInfer<P>) =>
      store.run(() => ask(actions, payload)).then((outcome) => ('error' in outcome ? 'failed' : 'done')),
    open(workOrder: WorkOrder, included: object = {}) {
      // Must come before the request, which reads the work order from what is held.
      hold(workOrder, included)
      return act(
        actionCreators.showDraftWorkOrderRequest({ id: workOrder.id, baseRoute }),
        screenWillAppear({ routeName: ROUTES.MENU_WORK_ORDERS_FEED }),
      )
    },
  }
}

/** An editor with draft "w" open. */
export async function openEditor(fields: Partial<WorkOrder> = {}, included?: object) {
  const editor = startEditor()
  await editor.open(makeWorkOrder('w', fields), included)
  return editor
}

/**
 * The fields of the update calls as they were sent, with the id of the work order among them.
 */
export const updates = () => service.fieldsOf('workOrders.update')
