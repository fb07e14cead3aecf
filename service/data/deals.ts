/** Deals in all phases, with their quotations. */
import type { Ref } from '../kit/schema'
import { blank, type RecordOf } from '../records/kinds'
import type { Happening } from './activity'
import { customField, everyField } from './customFields'
import type { People, Sample } from './types'

/**
 * One deal is made for each title. The position settles the phase, the status, the reference and
 * which deals get all custom fields, so a title inserted halfway changes all deals after it, while
 * one added at the end leaves the earlier positions alone.
 */
const titles = [
  'Solar panels on the warehouse roof',
  'Heat pump in place of the gas boiler',
  'Charging points for the delivery vans',
  'Battery for the cold store',
  'Maintenance contract for three years',
  'Solar fence along the car park',
  'New inverter after the storm',
  'Solar carport with twenty places',
  'Floor heating on the ground floor',
  'Second row of panels on the extension',
  'Energy audit of both buildings',
  'Ground-source heat pump with four wells',
  'Charging plaza for visitors',
  'Panels and battery for the new building',
  'Heat-pump boiler for the showers',
  'Emergency power for the server room',
  'Panels on the east and west side',
  'Replace the old thermostats',
  'Cooling for the meeting rooms',
  'Solar panels for the staff kitchen and the workshop',
  'Load balancing for six charging points',
  'Monitoring of the existing installation',
  'Heat pump for the swimming pool',
  'Panels on the listed front building',
  'Shared battery with the neighbours',
  'Ventilation with heat recovery',
  'Yearly inspection of the roof',
  'Move the installation to the new address',
  'Boiler room: from oil to heat pump',
  'Solar panels above the loading bay',
  'Heat pump for the front office',
  'Charging points in the underground car park',
  'Second battery beside the first',
  'Panels on the new bicycle shed',
  'Replace eleven broken panels',
  'Underfloor heating in the shop',
  'Cooling for the storage room',
  'Green roof with panels',
  'Heat network for three buildings',
  'Fast charger at the entrance',
  'Smart meter for each tenant',
  'Panels on the ground behind the hall',
  'Hot water from the cooling system',
  'Inspection after the hail',
  'Solar blinds on the south side',
  'Charging cards for the staff',
  'Heat pump with the existing radiators',
  'Panels for the holiday houses',
  'Advice on the new energy contract',
  'Larger connection to the grid',
  'Solar street lights on the drive',
  'Boiler out, heat pump in',
  'Extra panels before the tariff changes',
  'Energy display for the entrance hall',
  'Service contract for the charging points',
  'Insulation of the flat roof, with new panels',
  'Small wind turbine beside the barn',
  'Test installation on one roof',
  'Emergency lighting on solar power',
  'Complete renovation of the heating, with solar panels, a battery and charging points for twelve cars',
]

type Deal = RecordOf<'deals'>

/**
 * Stores one deal with its quotations, which go in first because the deal refers to their ids.
 * `index` is the position of the title and drives whatever must be spread evenly; the rest is
 * random.
 */
function addDeal(sample: Sample, people: People, customer: Ref, index: number): Deal {
  const { store, random, clock } = sample
  const { users } = people
  const phases = store.dealPhases.all()
  // Goes round the phases, so that each gets its share: with six phases, index 8 lands in phase 2,
  // counted from 0.
  const phase = index % phases.length
  const isLast = phase === phases.length - 1
  // The signed-in user has some in every phase.
  const owner = (index % 5 < 2 && users[0]) || random.pick(users)
  // Days relative to today, so negative: the deal began 20 to 120 days ago.
  const created = -random.int(20, 120)
  // One period for each phase up to the current one, each three days long. Created on day -50, a
  // deal in phase 2 has periods from -50, -47 and -44. A period ends at 10 + step, the very hour
  // at which the next one starts, so no gap or overlap arises. The current phase gets no end.
  const periods = phases.slice(0, phase + 1).map(({ id }, step) => ({
    phase: { type: 'dealPhase', id },
    started_at: clock.time(created + step * 3, 9 + step),
    started_by: owner,
    ...(step < phase && { ended_at: clock.time(created + step * 3 + 3, 10 + step), ended_by: owner }),
  }))
  // Only deals in the last phase are decided: one whose index leaves 3 by 4 is lost, the others
  // are won. The first phase is new, and what lies between is open.
  const status = isLast ? (index % 4 === 3 ? 'lost' : 'won') : phase === 0 ? 'new' : 'open'
  // The first two phases have no quotations yet. Later ones have at most three, which is why the
  // names step by three per deal: index 4 may use 2112 to 2114, and index 5 starts at 2115. Of a
  // won deal only the first quotation is accepted.
  const quotations = Array.from({ length: phase < 2 ? 0 : random.int(1, 3) }, (_, number) =>
    store.quotations.put({
      id: random.id(),
      name: random.chance(0.7) ? `Quotation ${2100 + index * 3 + number}` : null,
      title: ['First proposal', 'Proposal with battery', 'Final proposal'][number] ?? null,
      sent: random.chance(0.7),
      status: status === 'won' && number === 0 ? 'accepted' : 'pending',
    }),
  )
  // About one deal in twenty has no customer. The estimated value is a multiple of 50, from 500 to
  // 45,000 euros. A decided deal has its closing date, if any, on the same day as `closed_at`, two
  // days ago.
  return store.deals.put(
    blank('deals', {
      id: random.id(),
      title: titles[index],
      reference: `D-${310 + index}`,
      status,
      lead: random.chance(0.95) ? { customer } : null,
      current_phase: { type: 'dealPhase', id: phases[phase]?.id ?? '' },
      phase_history: periods,
      estimated_value: random.chance(0.9) ? { amount: random.int(10, 900) * 50, currency: 'EUR' } : null,
      estimated_probability: random.chance(0.85) ? random.int(1, 10) / 10 : null,
      estimated_closing_date: random.chance(0.7) ? clock.day(isLast ? -2 : random.int(-10, 60)) : null,
      responsible_user: owner,
      source: random.chance(0.7) ? { type: 'dealSource', id: random.pick(store.dealSources.all()).id } : null,
      quotations: quotations.map(({ id }) => ({ type: 'quotation', id })),
      custom_fields:
        index % 3 === 0
          ? everyField(sample, 'sale', people, index + 1)
          : [customField('sale', 'integer', random.int(6, 60))],
      created_at: clock.time(created, 9),
      closed_at: isLast ? clock.time(-2, 15) : null,
    }),
  )
}

/**
 * Stores all deals and returns the news of their creation. A deal without a customer gives no
 * entry, since there is nobody for it to be about.
 */
export function fillDeals(sample: Sample, people: People): Happening[] {
  // Made once, outside the loop, so that each deal takes up where the previous one stopped. A deal
  // that ends up without a customer has used its turn all the same.
  const nextCustomer = sample.random.inTurn(people.customers)
  return titles
    .map((_, index) => addDeal(sample, people, nextCustomer(), index))
    .flatMap(({ id, title, lead, created_at }) =>
      lead && created_at
        ? {
            type: 'deal',
            title: `New deal: ${title}`,
            at: created_at,
            about: lead.customer,
            relatesTo: { type: 'deal', id },
          }
        : [],
    )
}
