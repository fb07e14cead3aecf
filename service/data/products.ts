/** What the company sells. */
import type { Store } from '../store'
import type { Random } from './random'

/**
 * The place in this list gives the letter of the product code, so a kind put in the middle changes
 * the codes of all that follow. The 26 kinds use up A to Z; the next would get '['. The price
 * belongs to the first size, and later sizes cost more, so their order matters too.
 */
const productKinds: [name: string, sizes: string[], price: number][] = [
  ['Solar panel, all black', ['400 Wp', '410 Wp', '420 Wp', '430 Wp', '440 Wp', '450 Wp'], 145],
  ['Solar panel, glass-glass', ['420 Wp', '430 Wp', '440 Wp', '460 Wp', '500 Wp'], 182],
  ['Hybrid inverter', ['3 kW', '3.6 kW', '4.6 kW', '5 kW', '6 kW', '8 kW', '10 kW'], 1240],
  ['String inverter', ['2 kW', '3 kW', '4 kW', '5 kW', '6 kW', '10 kW', '15 kW', '20 kW'], 780],
  ['Home battery', ['5 kWh', '7.5 kWh', '10 kWh', '12.5 kWh', '15 kWh', '20 kWh'], 3890],
  ['Charging point', ['3.7 kW', '7.4 kW', '11 kW', '22 kW'], 890],
  ['Charging point with load balancing', ['7.4 kW', '11 kW', '22 kW'], 1190],
  ['Air-to-water heat pump', ['4 kW', '5 kW', '6 kW', '8 kW', '11 kW', '14 kW', '16 kW'], 5400],
  ['Ground-source heat pump', ['6 kW', '8 kW', '12 kW', '17 kW'], 9200],
  ['Heat-pump boiler', ['150 l', '200 l', '270 l'], 2150],
  ['Buffer tank', ['50 l', '100 l', '200 l', '300 l', '500 l'], 420],
  ['Roof hook for tiles', ['flat', 'adjustable', 'slate', 'reinforced'], 6.4],
  ['Mounting rail', ['1.2 m', '2.4 m', '3.6 m', '4.8 m'], 17.9],
  ['Flat-roof frame', ['10°', '15°', 'east-west', 'portrait'], 39],
  ['Solar cable, per metre', ['4 mm², black', '4 mm², red', '6 mm², black', '6 mm², red'], 1.35],
  ['Installation cable, per metre', ['3G1.5', '3G2.5', '3G6', '5G2.5', '5G6', '5G10', '5G16'], 2.8],
  ['Residual-current device', ['25 A', '40 A', '63 A', '40 A, type B'], 64],
  ['Circuit breaker', ['10 A', '16 A', '20 A', '25 A', '32 A', '40 A', '63 A'], 12.5],
  ['Energy meter', ['1-phase', '3-phase', '3-phase with transformers'], 118],
  ['Copper pipe, per metre', ['15 mm', '18 mm', '22 mm', '28 mm', '35 mm'], 9.6],
  ['Expansion vessel', ['8 l', '12 l', '18 l', '25 l', '35 l'], 48],
  ['Circulation pump', ['25-40', '25-60', '32-80'], 210],
  ['Room thermostat', ['wired', 'wireless', 'with app'], 95],
  ['Maintenance visit', ['solar', 'heat pump', 'both'], 140],
  ['Labour, per hour', ['technician', 'engineer', 'apprentice'], 58],
  ['Scaffolding, per day', ['up to 6 m', 'up to 10 m'], 135],
]

/**
 * Rounds to two decimals, which the percentages below make necessary.
 */
const euros = (amount: number) => ({ amount: Math.round(amount * 100) / 100, currency: 'EUR' })

/**
 * The letter comes from the kind and the number from the size: 'Hybrid inverter, 4.6 kW' is third
 * in both lists, so it gets 'C-120'.
 */
const codeOf = (kindIndex: number, index: number) => `${String.fromCharCode(65 + kindIndex)}-${100 + index * 10}`

/** The codes of the products whose name, with its size, begins like this. */
export const codesOf = (beginning: string) =>
  productKinds.flatMap(([kind, sizes], kindIndex) =>
    sizes.flatMap((size, index) => (`${kind}, ${size}`.startsWith(beginning) ? codeOf(kindIndex, index) : [])),
  )

/**
 * Uses the same codeOf as codesOf does, so a product can still be found by the beginning of its
 * name when the stored name is null.
 */
export function addProducts(store: Store, random: Random) {
  // Each further size adds 12% of the first price, not of the one before. The third hybrid
  // inverter sells for 1240 * 1.24 = 1537.60 and is bought for 70% of that, 1076.32.
  for (const [kindIndex, [kind, sizes, price]] of productKinds.entries())
    for (const [index, size] of sizes.entries())
      store.products.put({
        id: random.id(),
        // Some products are known by their code alone.
        name: random.chance(0.03) ? null : `${kind}, ${size}`,
        code: codeOf(kindIndex, index),
        purchase_price: euros(price * (1 + index * 0.12) * 0.7),
        selling_price: euros(price * (1 + index * 0.12)),
      })
}
