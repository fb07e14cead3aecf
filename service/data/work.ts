/** Projects with their milestones, tasks, and work orders. */
import { dateTimeText, type Ref } from '../kit/schema'
import { blank, type RecordOf } from '../records/kinds'
import type { Store } from '../state'
import type { People } from './customers'
import { dayText, moment, type Random } from './random'

export interface Work {
  tasks: RecordOf<'tasks'>[]
  milestones: RecordOf<'milestones'>[]
  workOrders: RecordOf<'workOrders'>[]
}

const projectTitles = [
  ...['Solar roof', 'Heat pump', 'Charging points car park', 'Home battery', 'Renovation of the boiler room'],
  ...['Energy plan 2027', 'Solar carport with twelve charging points and a battery container', 'Maintenance contract'],
]
const milestoneNames = ['Preparation', 'Delivery of materials', 'Installation', 'Inspection and handover']

function addProjects(store: Store, random: Random, { customers }: People, days: number) {
  return Array.from({ length: 30 }, (_, index) => {
    const customer = random.pick(customers)
    const { id } = store.projects.put({
      id: random.id(),
      title: random.pick(projectTitles),
      status: index < 20 ? 'active' : random.pick(['on_hold', 'done', 'cancelled'] as const),
      customer: random.chance(0.9) ? customer : null,
    })
    const start = days + random.int(-40, 10)
    return milestoneNames.slice(random.int(0, 1)).map((name, step) => {
      const due = start + step * 14
      return store.milestones.put({
        id: random.id(),
        name,
        status: due < days ? 'closed' : 'open',
        due_on: dayText(due),
        invoicing_method: random.pick([
          'time_and_materials',
          'time_and_materials',
          'fixed_price',
          'non_invoiceable',
        ] as const),
        project: { type: 'project', id },
      })
    })
  }).flat()
}

const taskTitles = [
  ...['Order roof hooks', 'Send the quotation', 'Ask the grid operator for a date', 'Check the inverter alarm'],
  ...['Prepare the inspection file', 'Return the spare circuit breakers', 'Call back about the subsidy'],
  ...['Draw the roof plan', 'Renew the maintenance contract', 'Invoice the extra hours'],
  'Collect the signed delivery note and the photos of the meter cupboard, and send both to the grid operator',
]

export const workType = (store: Store, random: Random): Ref => ({
  type: 'workType',
  id: random.pick(store.workTypes.all()).id,
})

function addTasks(
  store: Store,
  random: Random,
  { users, customers }: People,
  milestones: Work['milestones'],
  days: number,
) {
  return Array.from({ length: 130 }, (_, index) => {
    // The signed-in user has a few tasks on every day of the two weeks.
    const due = index < 45 ? (index % 15) - 7 : random.int(-20, 25)
    const milestone = random.chance(0.4) ? random.pick(milestones) : undefined
    const project = milestone && store.projects.get(milestone.project.id)
    return store.tasks.put(
      blank('tasks', {
        id: random.id(),
        title: random.pick(taskTitles),
        completed: random.chance(due < 0 ? 0.8 : 0.1),
        description: random.chance(0.4) ? 'See the notes of the last visit.' : null,
        due_on: dayText(days + due),
        work_type: workType(store, random),
        estimated_duration: random.chance(0.7) ? { value: random.int(1, 12) * 15, unit: 'min' } : null,
        assignee: index < 45 ? users[0] : random.chance(0.9) ? random.pick(users) : null,
        customer: milestone ? (project?.customer ?? null) : random.chance(0.7) ? random.pick(customers) : null,
        milestone: milestone && { type: 'milestone', id: milestone.id },
        project: milestone?.project,
      }),
    )
  })
}

const orderTitles = [
  ...['Installation of solar panels', 'Yearly maintenance of the heat pump', 'Charging point does not start'],
  ...['Replace the inverter', 'Leak at the buffer tank', 'Connect the home battery'],
]

function addWorkOrders(
  store: Store,
  random: Random,
  { users, customers, products }: People,
  milestones: Work['milestones'],
  days: number,
) {
  return Array.from({ length: 40 }, (_, index) => {
    const day = index < 22 ? -random.int(1, 40) : random.int(0, 14)
    const startsAt = dateTimeText(moment(days + day, random.int(8, 15), random.pick([0, 30])))
    const isPast = day < 0
    const milestone = random.chance(0.3) ? random.pick(milestones) : undefined
    const customer = (milestone && store.projects.get(milestone.project.id)?.customer) ?? random.pick(customers)
    const kind = customer.type === 'company' ? store.companies : store.contacts
    const materials = random.some(products, isPast ? random.int(1, 5) : random.int(0, 2)).map((product) => ({
      product: { type: 'product', id: product.id },
      name: product.name ?? product.code ?? '',
      quantity: random.int(1, 12),
      unit_price: product.selling_price ?? { amount: 0, currency: 'EUR' },
    }))
    return store.workOrders.put(
      blank('workOrders', {
        id: random.id(),
        state: isPast ? random.pick(['draft', 'finalized', 'sent', 'sent'] as const) : 'draft',
        customer,
        starts_at: startsAt,
        title: random.chance(0.85) ? random.pick(orderTitles) : null,
        description: isPast ? 'Everything tested, the customer has seen how it works.' : null,
        location: kind.get(customer.id)?.addresses[0]?.address ?? null,
        department: { type: 'department', id: index === 25 ? '2' : '9' },
        time:
          isPast || random.chance(0.3)
            ? [
                {
                  started_at: startsAt,
                  duration: random.int(2, 14) * 1800,
                  description: null,
                  users: random.some(users, random.int(1, 2)),
                },
              ]
            : [],
        materials:
          isPast && random.chance(0.3)
            ? [
                ...materials,
                {
                  product: null,
                  name: 'Special bracket, made to measure',
                  quantity: 1,
                  unit_price: { amount: 48, currency: 'EUR' },
                },
              ]
            : materials,
        milestone: milestone && { type: 'milestone', id: milestone.id },
        project: milestone?.project,
        images: isPast && random.chance(0.5) ? [{ id: `roof-${index}`, location: `pictures/roof-${index}` }] : [],
        custom_fields: [
          {
            definition: { type: 'customFieldDefinition', id: 'work_orders-single_line' },
            value: `54${random.digits(12)}`,
          },
          {
            definition: { type: 'customFieldDefinition', id: 'work_orders-auto_increment' },
            value: store.workOrders.size + 1,
          },
        ].slice(isPast ? 0 : 1),
        distance: isPast ? { value: random.int(3, 120), unit: 'km' } : null,
      }),
    )
  })
}

export function fillWork(store: Store, random: Random, people: People, days: number): Work {
  const milestones = addProjects(store, random, people, days)
  const tasks = addTasks(store, random, people, milestones, days)
  const workOrders = addWorkOrders(store, random, people, milestones, days)
  return { milestones, tasks, workOrders }
}
