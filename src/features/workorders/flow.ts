/*
 * Starts the listeners for a work order and translates form and picker actions into changed draft
 * values. Most entries pair an action with a function from its payload, and often the values on
 * show, to the fields that change. Removals take a path of their own, because an emptied list also
 * alters the editing section. A new quantity is only put into the values on show, and saving the
 * products later hands those on as a change.
 */
import { type Flow, put, select } from '@/core/kit/flow'
import { onAppear, onEvery } from '@/core/kit/listen'
import { onRequest } from '@/core/kit/onRequest'
import { ROUTES } from '@/core/navigation/routes'
import { customFieldsFlowWatcher, loadDefinitions } from '@/features/workorders/customFields/flow'
import { actionCreators as draft, type ChangeActions } from '@/features/workorders/draft/actions'
import { changeDraft, getOpenId, onChange } from '@/features/workorders/draft/changes'
import { watchDraftChanges } from '@/features/workorders/draft/flow'
import { selectValues } from '@/features/workorders/draft/selectors'
import type { DraftValues, ProductLine } from '@/features/workorders/draft/types'
import { actionCreators as header } from '@/features/workorders/header/actions'
import { actionCreators as hours } from '@/features/workorders/hours/actions'
import { filterOutUpdatedWorkHours } from '@/features/workorders/hours/entries'
import { workOrderImagesFlowWatcher } from '@/features/workorders/images/flow'
import { watchFinalizing } from '@/features/workorders/lifecycle/finalizing'
import { watchOpening } from '@/features/workorders/lifecycle/opening'
import { watchSending } from '@/features/workorders/lifecycle/sending'
import { actionCreators as products } from '@/features/workorders/products/actions'
import { productKey, withPrice } from '@/features/workorders/products/lines'
import { actionCreators as customers } from '@/records/customers/actions'
import type { CustomerReference } from '@/records/types/common'
import { actionCreators as workOrders } from '@/records/workOrders/actions'

/** Everything that happens to one work order, from choosing its customer to sending it. */
export function* workOrderFlowWatcher(): Flow {
  // Each yield* has to return before the next begins, so a watcher may only register its listeners
  // here. One that waited for an action would keep those below it from starting.
  yield* watchOpening()
  yield* watchDraftChanges()
  yield* watchSections()
  yield* workOrderImagesFlowWatcher()
  yield* customFieldsFlowWatcher()
  yield* watchFinalizing()
  yield* watchSending()
}

/** What the work-order screens need when they come into view. The overview asks for its own lists. */
export function* watchWorkOrders(): Flow {
  yield* onAppear(ROUTES.MENU_WORK_ORDERS_CUSTOMER_PICKER, () => put(customers.fetchCustomers.request({})))
  yield* onAppear(ROUTES.MENU_WORK_ORDERS_FEED, loadDefinitions)
  yield* onAppear(ROUTES.MENU_WORK_ORDERS_OVERVIEW, loadDefinitions)
}

/** What each change makes of the values that its form or picker showed. */
function* watchSections(): Flow {
  // The payload already has the shape of draft values, so it passes through as it is.
  yield* onChange(workOrders.updateDraftWorkOrder, (values) => values)

  yield* onChange(header.setTitle, ({ title }) => ({ title }))
  yield* onChange(header.updateCustomer, changeCustomer)
  yield* onChange(header.updateLocation, ({ address }) => ({ location: address }))
  yield* onChange(header.updateDepartment, ({ id }) => ({ department_id: id }))
  // The phase of the former project never stays.
  yield* onChange(header.updateProject, ({ project_id }) => ({ phase: project_id ? { project_id } : noPhase }))
  // Keeps the project beside the new milestone, since the phase is replaced as a whole and a
  // milestone alone would lose it.
  yield* onChange(header.updateMilestone, ({ milestone_id }, { phase }) => ({
    phase: { project_id: phase?.project_id, milestone_id },
  }))

  yield* onChange(hours.addWorkHours, (entry, { time = [] }) => ({ time: [...time, entry] }))
  // The former entry is filtered out and the new one appended, so an edited entry moves to the end
  // of the list.
  yield* onChange(hours.updateWorkHours, ({ initialWorkHour, updatedWorkHour }, { time = [] }) => ({
    time: [...filterOutUpdatedWorkHours(time, initialWorkHour), updatedWorkHour],
  }))
  yield* onRemoval(hours.deleteWorkHours, 'time', (entry, { time = [] }) => filterOutUpdatedWorkHours(time, entry))

  yield* onChange(products.updateProducts, ({ materials }) => ({ materials: materials.map(withPrice) }))
  // Ignores the payload and returns the materials on show, which include the quantities set by
  // updateProduct below.
  yield* onChange(products.saveProducts, (_all, { materials = [] }) => ({ materials }))
  // Lines are matched by key, not by object, so the payload may hold copies. Removing B from A, B
  // and C leaves A and C.
  yield* onRemoval(products.deleteProducts, 'materials', ({ products: gone }, { materials = [] }) => {
    const keys = gone.map(productKey)
    return materials.filter((line) => !keys.includes(productKey(line)))
  })
  // Puts the values directly instead of going through onChange. The quantity is split off, and
  // what remains of the payload serves to find the line by its key; other lines stay the same
  // objects.
  yield* onEvery(products.updateProduct, function* ({ payload: { quantity, ...product } }) {
    const { materials = [] } = yield* select(selectValues)
    const isChanged = (line: ProductLine) => productKey(line) === productKey(product)
    const values = { materials: materials.map((line) => (isChanged(line) ? { ...line, quantity } : line)) }
    yield* put(draft.setValues({ id: yield* getOpenId(), values }))
  })
}

/** A list that loses its last entry goes into edit mode, where its card says so and offers to add another. */
const onRemoval = <P extends object, Section extends 'time' | 'materials'>(
  actions: ChangeActions<P>,
  section: Section,
  remove: (payload: P, shown: DraftValues) => DraftValues[Section],
): Flow =>
  onRequest(actions, function* (payload) {
    // Works on the values on show at the time of the removal. Taking the only entry from time
    // leaves an empty list: first the section goes into edit mode, then the empty list becomes the
    // change. An undefined result changes no mode.
    const left = remove(payload, yield* select(selectValues))
    if (left?.length === 0) yield* put(draft.setEditingSection(section))
    yield* changeDraft({ [section]: left })
  })

const noPhase = { project_id: null, milestone_id: null }

/** Pickers hand over the whole record. */
function changeCustomer({ id, type }: CustomerReference, { customer: former, phase }: DraftValues): DraftValues {
  // Both parts identify a customer: the same id under another type counts as new, and so does any
  // choice when there was none before.
  const isNew = former?.id !== id || former.type !== type
  // A phase of nulls counts as no project, so there is nothing to leave then.
  const leavesProject = isNew && Boolean(phase?.project_id ?? phase?.milestone_id)
  // The location is cleared even if the same customer is picked again. The phase is touched only
  // on leaving a project: spreading false adds no key, so the former phase isn't mentioned in the
  // change.
  return { customer: { id, type }, location: undefined, ...(leavesProject && { phase: noPhase }) }
}
