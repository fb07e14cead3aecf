/*
 * Starts the whole app against a service played by the test, holds back one answer, lets newer
 * reads or deletions pass it, and then delivers it. The stored record must show the newer state,
 * whether the late answer was a list, a single read or another group's list that brought the
 * record along. The table of stores supplies the actions, and the cases are built from it, so a
 * new kind gets its tests by an entry there. The last block counts how often a late list of deals
 * is asked for.
 */
import { makeToken, phone, settle, startApp, until } from './testApp'
import type { Action } from 'redux'
import type { RecordsById } from '@/core/kit/records'
import type { RootState } from '@/core/root/rootState'
import { logout } from '@/core/session/actions'
import { selectIsSplashScreenShown } from '@/core/session/selectors'
import { actionCreators as users } from '@/core/users/actions'
import { actionCreators as callDetail } from '@/features/calls/detail/actions'
import { searchCalls } from '@/features/calls/overview/actions'
import { actionCreators as invoiceDetail } from '@/features/invoices/detail/actions'
import { actionCreators as invoices } from '@/features/invoices/overview/actions'
import { actionCreators as taskForm } from '@/features/tasks/form/actions'
import { actionCreators as workOrderLists } from '@/features/workorders/overview/actions'
import { actionCreators as companies } from '@/records/companies/actions'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { actionCreators as deals, fetchAllDeals } from '@/records/deals/actions'
import { actionCreators as departments } from '@/records/departments/actions'
import { actionCreators as events } from '@/records/events/actions'
import { actionCreators as products } from '@/records/products/actions'
import { actionCreators as projects } from '@/records/projects/actions'
import { actionCreators as milestones } from '@/records/projects/milestones/actions'
import { actionCreators as tasks } from '@/records/tasks/actions'
import { actionCreators as time } from '@/records/timeRecords/actions'
import { actionCreators as workOrders } from '@/records/workOrders/actions'

// One record of every kind, and all have the same id.
const id = '1'
const money = { amount: 1, currency: 'EUR' }
/**
 * One shape serves every kind, and the tests tell an older answer from a newer one by the title
 * alone.
 */
const recordOf = (title: string) => ({
  id,
  title,
  invoicee: { customer: { type: 'company', id } },
  total: { due: money, payable: money },
})

/**
 * A kind without `remove` is left out of the deletion tests, and one without `along` is tested
 * only with its own calls.
 */
interface Store {
  byId: (state: RootState) => RecordsById<unknown>
  list: Action
  read: Action
  remove?: Action
  /** The list of another group that brings it along, and under which name. */
  along?: [group: string, name: string]
}

/**
 * The keys are also the first half of the service's call names: 'deals' leads to deals.info and
 * deals.list. The group in `along` must be a key of this table too, because its list action is
 * looked up here.
 */
const stores: Record<string, Store> = {
  calls: {
    byId: (state) => state.calls.get('byId'),
    list: searchCalls.upcoming.request({}),
    read: callDetail.fetchCallDetail.request({ id }),
  },
  companies: {
    byId: (state) => state.companyModule.get('byId'),
    list: companies.fetchCompanies.request({}),
    read: companies.fetchCompany.request(id),
    remove: companies.deleteCompany.request({ id }),
    along: ['deals', 'company'],
  },
  contacts: {
    byId: (state) => state.contactModule.get('byId'),
    list: contacts.fetchContacts.request({}),
    read: contacts.fetchContact.request(id),
    remove: contacts.deleteContact.request({ id }),
    along: ['events', 'contact'],
  },
  deals: {
    byId: (state) => state.deals.get('byId'),
    list: fetchAllDeals.request({}),
    read: deals.fetchDeal.request({ id }),
    remove: deals.deleteDeal.request({ id }),
  },
  departments: {
    byId: (state) => state.departmentModule.get('byId'),
    list: departments.fetchDepartments.request(),
    read: departments.fetchDepartment.request(id),
  },
  events: {
    byId: (state) => state.calendarEventModule.get('byId'),
    list: events.fetchCalendarEvents.request({}),
    read: events.fetchCalendarEvent.request({ id }),
    remove: events.cancelCalendarEvent.request({ id }),
    along: ['timeTracking', 'event'],
  },
  invoices: {
    byId: (state) => state.invoiceModule.get('byId'),
    list: invoices.fetchInvoicesOverview.request({ filter: { status: ['draft'] } }),
    read: invoiceDetail.fetchInvoiceDetail.request(id),
  },
  milestones: {
    byId: (state) => state.milestones.get('byId'),
    list: milestones.fetchMilestones.request({ project_id: id }),
    read: milestones.fetchMilestones.request({ ids: [id] }),
    along: ['tasks', 'milestone'],
  },
  products: {
    byId: (state) => state.productsModule.get('byId'),
    list: products.fetchProducts.request({}),
    read: products.fetchProduct.request(id),
  },
  projects: {
    byId: (state) => state.projects.get('byId'),
    list: projects.fetchProjects.request(),
    read: projects.fetchProject.request(id),
    along: ['tasks', 'project'],
  },
  tasks: {
    byId: (state) => state.taskModule.get('byId'),
    list: tasks.fetchTasks.request({}),
    read: tasks.fetchTask.request({ id }),
    remove: taskForm.deleteTask.request({ id }),
    along: ['events', 'todo'],
  },
  timeTracking: {
    byId: (state) => state.newTimetracking.get('byId'),
    list: time.fetchTimeTrackings.request({}),
    read: time.fetchTimeTracking.request({ id }),
    remove: time.deleteTimeTracking.request({ id }),
  },
  users: {
    byId: (state) => state.newUsers.get('byId'),
    list: users.fetchUsers.request(),
    read: users.fetchUser.request({ id }),
    along: ['workOrders', 'user'],
  },
  workOrders: {
    byId: (state) => state.workOrders.domain.get('byId'),
    list: workOrderLists.fetchUpcomingWorkOrdersOverview.request({}),
    read: workOrders.fetchWorkOrder.request({ id }),
    remove: workOrders.deleteDraftWorkOrder.request({ id }),
  },
}

/** The service holds the record of this kind. The next answer to one call is made at once, and comes when it is let go. */
async function start(kind: string, late: string, includedAs?: string) {
  // The tokens must be in place before the app starts, so that start-up finds a session to
  // restore.
  phone.secrets.set('accessToken', makeToken('ann'))
  phone.secrets.set('refreshToken', 'refresh-0')
  const app = startApp({
    answers: {
      flags: { body: { 'mobile.codepush-staging-build': {} } },
      'activityTypes.list': { body: { data: [{ id: 'c', name: 'call' }] } },
      'events.info': { body: { data: { id } } },
    },
  })
  // Start-up makes calls of its own. They have to be over before the answers are replaced below,
  // or they would get mixed up with those of the test.
  await until(() => !selectIsSplashScreenShown(app.store.getState()))
  await settle()

  // The answers read `held.records` when they are called, so a test changes what the service knows
  // by assigning a new array to this same object.
  const held = { records: [recordOf('Old')] }
  // Once a deletion has emptied the records, a single read answers 404, while the list below
  // answers with no data.
  const info = () => (held.records[0] ? { body: { data: held.records[0] } } : { status: 404 })
  const list = () => ({ body: { data: held.records } })
  const remove = () => ((held.records = []), {})
  // The carrying list has no data of its own; the records travel only in `included`. For
  // companies, deals.list brings them under the name 'company'.
  const carrier = () => ({ body: { data: [], included: { [includedAs!]: held.records } } })
  Object.assign(app.service, {
    [`${kind}.info`]: info,
    [`${kind}.list`]: list,
    [`${kind}.delete`]: remove,
    [`${kind}.cancel`]: remove,
  })

  // The carrier goes first, since its call also ends in .list but needs the other shape.
  const answer = includedAs ? carrier : late.endsWith('.info') ? info : list
  let release = () => {}
  const released = new Promise<void>((resolve) => (release = resolve))
  // The first call puts the plain answer back for the calls after it. It then makes its own answer
  // from what is held now and hands it over only after `release`. So it still says 'Old' when the
  // test has changed the records to 'New' in the meantime.
  app.service[late] = () => {
    app.service[late] = answer
    const made = answer()
    return released.then(() => made)
  }
  // Forgets the calls of start-up, so that `timesAsked` counts only from here. The array is
  // emptied in place because the app goes on using the same one.
  app.asked.length = 0
  return {
    ...app,
    held,
    stored: () => stores[kind]!.byId(app.store.getState()).get(id),
    timesAsked: () => app.asked.filter((call) => call === late).length,
    // Returns the promise of `settle`, so a test that awaits it goes on after the flows have
    // reacted.
    send: (action: Action) => (app.dispatch(action), settle()),
    deliver: () => (release(), settle()),
  }
}

type Case = [kind: string, late: string, asking: Action, includedAs?: string]
/**
 * Companies give two cases, their own companies.list and the deals.list that carries them; calls
 * have no `along` and give one.
 */
const lateLists = Object.entries(stores).flatMap(([kind, { list, along }]): Case[] => [
  [kind, `${kind}.list`, list, undefined],
  ...(along ? [[kind, `${along[0]}.list`, stores[along[0]]!.list, along[1]] as Case] : []),
])
/**
 * Milestones are left out because their read is the list call with ids, so no milestones.info is
 * ever asked for.
 */
const lateReads = Object.entries(stores)
  .filter(([kind]) => kind !== 'milestones')
  .map(([kind, { read }]): Case => [kind, `${kind}.info`, read, undefined])

test.each([...lateLists, ...lateReads])('%s: a late %s leaves what was read since', async (kind, late, asking, as) => {
  const app = await start(kind, late, as)
  await app.send(asking)
  app.held.records = [recordOf('New')]
  // The newer read takes the other way: the list if a single read is late, else the single read.
  // For milestones both may be milestones.list; the second call then meets the plain answer and
  // isn't held.
  await app.send(late.endsWith('.info') ? stores[kind]!.list : stores[kind]!.read)
  expect(app.stored()).toMatchObject({ title: 'New' })
  // Collects the title at every change of the store, so an 'Old' that shows for a moment and is
  // then corrected fails as well. The set starts empty, so the delivery must also cause at least
  // one notification.
  const shown = new Set<unknown>()
  app.store.subscribe(() => shown.add((app.stored() as { title: string }).title))
  await app.deliver()
  expect([...shown]).toEqual(['New'])
})

test.each([...lateLists, ...lateReads].filter(([kind]) => stores[kind]!.remove))(
  '%s: a late %s does not bring back what was deleted',
  async (kind, late, asking, as) => {
    const app = await start(kind, late, as)
    await app.send(asking)
    await app.send(stores[kind]!.remove!)
    await app.deliver()
    // Shows that the deletion has reached the service; the next line is about the store alone.
    expect(app.held.records).toEqual([])
    expect(app.stored()).toBeUndefined()
  },
)

describe('a late list of deals', () => {
  async function startLate() {
    const app = await start('deals', 'deals.list')
    await app.send(stores.deals!.list)
    return app
  }

  test('is asked again after a write whose answer got lost', async () => {
    const app = await startLate()
    // The record is gone at the service, but the app sees only a network error and can't tell
    // whether the deletion took place. The held list still contains the deal.
    app.service['deals.delete'] = () => {
      app.held.records = []
      throw new TypeError('Network request failed')
    }
    await app.send(stores.deals!.remove!)
    await app.deliver()
    expect(app.stored()).toBeUndefined()
  })

  test('is not asked again for a detail that only has more fields, or for another kind with the same id', async () => {
    const app = await startLate()
    // Same title, one more field: this agrees with the late list, and the reference must survive
    // its arrival.
    app.service['deals.info'] = { body: { data: { ...recordOf('Old'), reference: '7' } } }
    app.service['contacts.info'] = { body: { data: recordOf('Another') } }
    for (const action of [stores.deals!.read, stores.contacts!.read, stores.contacts!.remove!]) await app.send(action)
    await app.deliver()
    // The one call is the held list itself; a repeat would make it 2.
    expect(app.timesAsked()).toBe(1)
    expect(app.stored()).toMatchObject({ title: 'Old', reference: '7' })
  })

  test('is not asked again after a logout', async () => {
    const app = await startLate()
    // The deletion makes the held list out of date, but after the logout its arrival must not lead
    // to a second call.
    await app.send(stores.deals!.remove!)
    await app.send(logout())
    await app.deliver()
    expect(app.timesAsked()).toBe(1)
  })
})
