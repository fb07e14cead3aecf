/*
 * Fills an emptied service with a few records that refer to one another, and exports the
 * references for use elsewhere. The times are reckoned from the moment of the call, so the records
 * lie within hours of it. Whatever a test stored before is lost in the reset, so its own changes
 * belong after it.
 */
import type { SampleService } from './kit'
import { euro, inHours } from './steps'

/**
 * Records point at one another by type and id. The ids of `ann` and `mill` are also those of their
 * stored records.
 */
export const me = { type: 'user', id: '42' }
export const ann = { type: 'contact', id: 'ann' }
export const mill = { type: 'company', id: 'mill' }

/**
 * The id is fixed, so a second invoice must override it, as the draft does; otherwise both would
 * share one. With no payments, the amount due equals the total.
 */
export const openInvoice = (name: string, customer: object) => ({
  id: 'invoice',
  status: 'outstanding',
  paid: false,
  invoice_number: '2024 / 15',
  payments: [],
  total: { tax_exclusive: euro(100), tax_inclusive: euro(100), payable: euro(100), due: euro(100), taxes: [] },
  invoicee: { name, customer },
  department: { type: 'department', id: '9' },
})

/** One record of each kind, all around Ann Abel of The Mill. They fall on today for a journey in `zoneAtNoon()`. */
export async function putSmallAccount(service: SampleService) {
  await service.reset('empty')
  // Read after the reset, as events refer to these ids. A kind that is not found gives an
  // undefined id, not an error.
  const kinds = await service.getRecords<{ id: string; name: string }>('activityTypes')
  const event = (id: string, kind: string, title: string) => ({
    id,
    title,
    activity_type: { type: 'activityType', id: kinds.find(({ name }) => name === kind)?.id },
    starts_at: inHours(1),
    ends_at: inHours(2),
    creator: me,
    attendees: [me],
    links: [ann],
  })
  const task = { type: 'todo', id: 'hooks' }
  // From two hours ago to one hour ago: 3600 seconds, which the duration has to match.
  const time = { started_at: inHours(-2), ended_at: inHours(-1), duration: 3600 }
  const records = {
    companies: [{ id: mill.id, name: 'The Mill' }],
    contacts: [{ id: ann.id, first_name: 'Ann', last_name: 'Abel', companies: [{ company: mill }] }],
    deals: [
      {
        id: 'roof',
        title: 'Solar roof',
        status: 'open',
        lead: { customer: ann },
        responsible_user: me,
        estimated_value: euro(1200),
      },
    ],
    tasks: [
      {
        id: task.id,
        title: 'Order hooks',
        description: 'The long ones',
        due_on: inHours(0).slice(0, 10),
        work_type: { type: 'workType', id: 'work-1' },
        assignee: me,
        customer: ann,
        deal: { type: 'deal', id: 'roof' },
      },
    ],
    events: [
      event('visit', 'meeting', 'Site visit'),
      event('ring', 'call', 'About the roof'),
      { ...event('slot', 'task', 'Order hooks'), task },
    ],
    timeTracking: [{ id: 'wiring', description: 'Wiring', user: me, ...time }],
    invoices: [
      openInvoice('The Mill', mill),
      { ...openInvoice('Ann Abel', ann), id: 'draft', status: 'draft', invoice_number: null },
    ],
    workOrders: [
      {
        id: 'boiler',
        title: 'Boiler',
        starts_at: inHours(1),
        customer: mill,
        department: { type: 'department', id: '9' },
        time: [{ started_at: inHours(1), duration: 3600, users: [me] }],
      },
    ],
  }
  // The keys of `records` are the names of the kinds, and they are stored one after another in
  // that order.
  for (const [kind, all] of Object.entries(records)) await service.putRecords(kind, all)
}
