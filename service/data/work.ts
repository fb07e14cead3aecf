/** Projects with their milestones, tasks, and work orders. */
import type { Ref } from '../kit/schema'
import { nameOf } from '../kit/search'
import { blank, type RecordOf } from '../records/kinds'
import type { Store } from '../store'
import { placeOf, recordOf } from './customers'
import { customField, everyField } from './customFields'
import { isWorkday } from './days'
import { jobs } from './jobs'
import { codesOf } from './products'
import type { Random } from './random'
import type { People, Sample } from './types'

/**
 * What fillWork hands on; fillSample passes it to the calendar.
 */
export interface Work {
  tasks: RecordOf<'tasks'>[]
  milestones: RecordOf<'milestones'>[]
  workOrders: RecordOf<'workOrders'>[]
}

/** Texts hold {} where the name of the customer comes. */
export const fillIn = (text: string, customer: Ref | null | undefined, store: Store) => {
  // Without a customer, or without its record, {} simply disappears. A text without {} stays as it
  // is, and of several only the first would be filled.
  const record = customer && recordOf(customer, store)
  return text.replace('{}', record ? nameOf(record) : '')
}

const projectTitles = [
  'Solar roof {}',
  'Heat pump {}',
  'Charging points {}',
  'Home battery {}',
  'Boiler room {}',
  'Energy plan {}',
  'Solar carport with twelve charging points and a battery container for {}',
]
/** Projects of the company itself. */
const ownProjects = ['New showroom', 'Training for installers', 'Move to the new warehouse']
/**
 * The order counts: addProjects sets these dates 14 days apart, one after the other.
 */
const milestoneNames = ['Preparation', 'Delivery of materials', 'Installation', 'Inspection and handover']

/**
 * Stores thirty projects with their milestones, but returns just the milestones, in one flat list;
 * each of them refers to its project.
 */
function addProjects({ store, random, clock }: Sample, { customers }: People) {
  const nextCustomer = random.inTurn(customers)
  return Array.from({ length: 30 }, (_, index) => {
    // Projects 9, 19 and 29 take the three own titles, as (19 - 9) / 10 is 1. They have no
    // customer and do not use up a turn of nextCustomer.
    const own = index % 10 === 9 ? ownProjects[(index - 9) / 10] : undefined
    const customer = own ? null : nextCustomer()
    const { id } = store.projects.put({
      id: random.id(),
      title: own ?? fillIn(random.pick(projectTitles), customer, store),
      status: index < 20 ? 'active' : random.pick(['on_hold', 'done', 'cancelled'] as const),
      customer,
    })
    const start = random.int(-40, 10)
    // Some projects skip the preparation and have three milestones instead of four. A start of -20
    // gives -20, -6, 8 and 22: two closed and two open. One that is due today is still open.
    return milestoneNames.slice(random.int(0, 1)).map((name, step) => {
      const due = start + step * 14
      return store.milestones.put({
        id: random.id(),
        name,
        status: due < 0 ? 'closed' : 'open',
        due_on: clock.day(due),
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

/** What an account manager has to do, some with a description. */
const salesTasks: [title: string, description?: string][] = [
  ['Send the quotation to {}', 'Add the larger inverter as an option.'],
  ['Ask the grid operator for a connection date for {}'],
  ['Call {} back about the subsidy'],
  ['Finish the roof plan for {}'],
  ['Write the meeting report for {}'],
  ['Check the credit limit of {}'],
  ['Prepare the presentation for {}', 'Ten minutes, with the photos of last month.'],
  ['Renew the maintenance contract of {}'],
  ['Send the signed contract to {}'],
  ['Ask {} for last year’s energy bills'],
  ['Compare three batteries for {}'],
  ['Thank {} for the introduction'],
]
/**
 * These go to everyone but the signed-in user, who gets salesTasks; the choice is made in
 * addTasks.
 */
const workshopTasks: typeof salesTasks = [
  ['Order roof hooks for {}'],
  ['Check the inverter alarm of {}', 'It reports an isolation fault when it rains.'],
  ['Prepare the inspection file of {}'],
  ['Return the spare circuit breakers of {}'],
  ['Plan the scaffolding for {}'],
  ['Invoice the extra hours for {}'],
  ['Update the firmware of the charging points for {}'],
  ['Collect the signed delivery note and the photos of the meter cupboard from {}, and send both to the grid operator'],
]
const officeTasks = [
  ...['Tidy up the price list', 'Book the stand for the trade fair', 'Hand in the travel expenses'],
  ...['Plan the tyre change of the vans', 'Read the new subsidy rules', 'Update the team photo'],
]

export const workType = (store: Store, random: Random): Ref => ({
  type: 'workType',
  id: random.pick(store.workTypes.all()).id,
})

/**
 * Makes 130 tasks, first those of the signed-in user and then those of others. A task belongs to a
 * milestone, a deal or an office chore, or else simply to a customer.
 */
function addTasks(sample: Sample, people: People, milestones: Work['milestones']) {
  const { store, random, clock } = sample
  const { users, customers } = people
  const seen = new Set<string>()
  // A copy, because pop takes each chore away once it is used. The next block of data starts again
  // with the full list.
  const chores = [...officeTasks]
  const nextCustomer = random.inTurn(customers)
  const [nextSale, nextJob] = [random.inTurn(salesTasks), random.inTurn(workshopTasks)]
  const add = (due: number, assignee: Ref | null | undefined) => {
    // Compares the object itself, so a copy of the reference to the first user would count as
    // somebody else.
    const isMine = assignee === users[0]
    const chosen = random.chance(isMine ? 0.2 : 0.5) ? random.pick(milestones) : undefined
    // A milestone of the company's own projects has no customer and is dropped on the next line;
    // the task then continues as if none had been chosen.
    const ofProject = store.projects.get(chosen?.project.id)?.customer
    const milestone = ofProject ? chosen : undefined
    // The deals must already be in the store, which is why fillSample makes them before the work.
    // A deal is tried in one of five cases without a milestone, and a chore in 15% of what is
    // left. Once the chores have run out, pop gives undefined and an ordinary customer task
    // follows.
    const deal = milestone || random.chance(0.8) ? undefined : random.pick(store.deals.all())
    const chore = milestone || deal || random.chance(0.85) ? undefined : chores.pop()
    // A chore has no customer. Otherwise the one of the project goes before the one of the deal,
    // and a deal without a lead falls back to the next customer in turn.
    const customer = chore ? null : (ofProject ?? deal?.lead?.customer ?? nextCustomer())
    // The title is the key by which tasks are compared. The function that makes one moves on to
    // the next text by itself, so it can be called again for another title.
    const { title, description } = random.unlike(
      seen,
      () => {
        const [text, more] = chore ? [chore] : isMine ? nextSale() : nextJob()
        return { title: fillIn(text, customer, store), description: more }
      },
      (made) => made.title,
    )
    // Most tasks from before today are completed, and few of those due today or later.
    return store.tasks.put(
      blank('tasks', {
        id: random.id(),
        title,
        completed: random.chance(due < 0 ? 0.8 : 0.05),
        description,
        due_on: clock.day(due),
        work_type: workType(store, random),
        estimated_duration: random.chance(0.7) ? { value: random.int(1, 12) * 15, unit: 'min' } : null,
        assignee,
        customer,
        milestone: milestone && { type: 'milestone', id: milestone.id },
        project: milestone?.project,
        deal: deal && { type: 'deal', id: deal.id },
        custom_fields: random.chance(0.3) ? everyField(sample, 'todo', people, 1) : [],
      }),
    )
  }
  // The signed-in user has a few tasks on every day of the two weeks, and one in a weekend.
  const mine = Array.from({ length: 15 }, (_, index) => index - 7).flatMap((day) =>
    Array.from({ length: day === 0 ? 4 : isWorkday(day, clock) ? 3 : 1 }, () => add(day, users[0])),
  )
  // Fills up to 130. With today, ten other workdays and four weekend days, the user has 4 + 30 + 4
  // = 38 tasks, which leaves 92. Leaving out the first user here keeps the number per day as set
  // above, and about one in ten tasks has no assignee.
  const others = Array.from({ length: 130 - mine.length }, () =>
    add(random.int(-20, 25), random.chance(0.9) ? random.pick(users.slice(1)) : null),
  )
  return [...mine, ...others]
}

function addWorkOrders(sample: Sample, people: People, milestones: Work['milestones']) {
  const { store, random, clock } = sample
  const { users, customers } = people
  // The jobs name their products by code, so the products are looked up that way.
  const products = new Map(store.products.all().map((product) => [product.code, product]))
  const nextCustomer = random.inTurn(customers)
  return Array.from({ length: 40 }, (_, index) => {
    // The first 22 orders lie in the past, the other 18 today or in the two weeks ahead. Much
    // below depends on this: past orders have hours, a distance and a description.
    const day = index < 22 ? -random.int(1, 40) : random.int(0, 14)
    const startsAt = clock.time(day, random.int(8, 15), random.pick([0, 30]))
    const isPast = day < 0
    const milestone = random.chance(0.3) ? random.pick(milestones) : undefined
    // The customer of the project goes first; nextCustomer is called just when there is none, so
    // no turn is lost.
    const customer = store.projects.get(milestone?.project.id)?.customer ?? nextCustomer()
    const location = placeOf(customer, store) ?? null
    const [title, needs] = jobs[index % jobs.length]!
    // Takes the first few needs of the job. Without a location the slice is empty and none of them
    // is used.
    const materials: RecordOf<'workOrders'>['materials'] = needs
      .slice(0, location ? random.int(1, 5) : 0)
      .map(([name, least, most]) => {
        // Every code from codesOf must exist in the store, or reading the id below throws.
        const product = products.get(random.pick(codesOf(name)))!
        return {
          product: { type: 'product', id: product.id },
          name: product.name ?? product.code ?? '',
          quantity: random.int(least, most),
          unit_price: product.selling_price ?? { amount: 0, currency: 'EUR' },
        }
      })
    // A material without a product, so code that reads materials cannot count on the reference.
    if (isPast && random.chance(0.3))
      materials.push({
        product: null,
        name: 'Special bracket, made to measure',
        quantity: 1,
        unit_price: { amount: 48, currency: 'EUR' },
      })
    // The duration is in seconds, in steps of half an hour: 2 × 1800 is one hour and 14 × 1800 is
    // seven.
    const time = {
      started_at: startsAt,
      duration: random.int(2, 14) * 1800,
      description: null,
      users: random.some(users, random.int(1, 2)),
    }
    // Read before the order is stored. As it counts the whole store, the numbers run on through
    // the later blocks instead of starting again at 1.
    const number = store.workOrders.size + 1
    // An order that is still to come is always a draft, and about a third already have hours. Past
    // ones have any of the three states, with sent the likeliest. Every fifth order gets the
    // complete set of custom fields.
    return store.workOrders.put(
      blank('workOrders', {
        id: random.id(),
        state: isPast ? random.pick(['draft', 'finalized', 'sent', 'sent'] as const) : 'draft',
        customer,
        starts_at: startsAt,
        title: random.chance(0.9) ? title : null,
        description: isPast ? 'Everything tested, the customer has seen how it works.' : null,
        location,
        department: { type: 'department', id: index === 25 ? '2' : '9' },
        time: isPast || random.chance(0.3) ? [time] : [],
        materials,
        milestone: milestone && { type: 'milestone', id: milestone.id },
        project: milestone?.project,
        images: isPast && random.chance(0.5) ? [{ id: `roof-${index}`, location: `pictures/roof-${index}` }] : [],
        // Whoever knows the place knows its meter: the field that must be filled before the customer signs.
        custom_fields:
          index % 5 === 0
            ? everyField(sample, 'work_orders', people, number)
            : [
                ...(isPast || location
                  ? [customField('work_orders', 'single_line', random.digits('54############'))]
                  : []),
                customField('work_orders', 'auto_increment', number),
              ],
        distance: isPast ? { value: random.int(3, 120), unit: 'km' } : null,
      }),
    )
  })
}

/**
 * The milestones come first because tasks and work orders link to them. Customers, deals and
 * products must be in the store before this runs. Tasks and work orders draw from the same random,
 * so swapping them changes the data.
 */
export function fillWork(sample: Sample, people: People): Work {
  const milestones = addProjects(sample, people)
  return {
    milestones,
    tasks: addTasks(sample, people, milestones),
    workOrders: addWorkOrders(sample, people, milestones),
  }
}
