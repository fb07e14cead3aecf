/** What technicians are sent out for, and what they use there. */

/** How the product's name begins, and how many at least and at most. */
type Need = [product: string, least: number, most: number]

/**
 * Least and most are both 1, so the amount is fixed.
 */
const one = (product: string): Need => [product, 1, 1]
/**
 * Fits all five pipe sizes in the product list, from 15 mm to 35 mm. This and the needs below are
 * single arrays shared by several jobs, so changing one in place would change it in each of them.
 */
const pipe: Need = ['Copper pipe', 1, 4]
/**
 * Names the size as well, so it fits one product only. The words "per metre" must stay, because
 * the size comes after the whole name of the kind.
 */
const cable: Need = ['Installation cable, per metre, 5G6', 6, 18]
/**
 * Fits both thicknesses in both colours.
 */
const solarCable: Need = ['Solar cable', 4, 12]
/**
 * For small repairs. The full installation writes out its own, larger range for the same
 * beginning.
 */
const hooks: Need = ['Roof hook', 2, 6]
/**
 * A complete name with its size. Without "32 A" it would fit every circuit breaker.
 */
const breaker = one('Circuit breaker, 32 A')
const vessel = one('Expansion vessel')
/**
 * Leaves out the engineer and the apprentice, who are sizes of the same product kind.
 */
const labour = one('Labour, per hour, technician')
const scaffolding = one('Scaffolding')

/** The most important need comes first: a small order has only that. */
export const jobs: [title: string, needs: Need[]][] = [
  [
    'Installation of solar panels',
    [['Solar panel', 8, 12], one('String inverter, 4 kW'), ['Mounting rail', 6, 10], ['Roof hook', 16, 24], solarCable],
  ],
  [
    'Yearly maintenance of the heat pump',
    [one('Maintenance visit, heat pump'), vessel, pipe, one('Circulation pump'), one('Room thermostat')],
  ],
  ['Charging point does not start', [one('Residual-current device'), breaker, labour, cable, one('Energy meter')]],
  ['Replace the inverter', [one('Hybrid inverter'), solarCable, breaker, cable, one('Energy meter')]],
  ['Leak at the buffer tank', [pipe, vessel, labour, one('Circulation pump'), one('Buffer tank')]],
  ['Connect the home battery', [one('Home battery'), cable, breaker, one('Energy meter'), one('Hybrid inverter')]],
  ['Clean the panels', [one('Maintenance visit, solar'), scaffolding, labour, hooks, solarCable]],
  [
    'Second charging point',
    [one('Charging point with'), cable, breaker, one('Residual-current device'), one('Energy meter')],
  ],
  ['No hot water since Sunday', [one('Circulation pump'), pipe, vessel, one('Circuit breaker, 16 A'), labour]],
  [
    'Renew the meter cupboard',
    [['Circuit breaker, 16 A', 6, 10], ['Residual-current device', 1, 2], cable, one('Energy meter'), breaker],
  ],
  ['Panels after the storm', [['Solar panel', 1, 3], hooks, ['Mounting rail', 1, 2], solarCable, scaffolding]],
  [
    'New thermostat on the first floor',
    [
      one('Room thermostat, wired'),
      ['Installation cable, per metre, 3G1.5', 4, 10],
      labour,
      one('Circuit breaker, 10 A'),
      one('Maintenance visit, heat pump'),
    ],
  ],
  ['Heat pump makes noise', [one('Circulation pump'), pipe, vessel, labour, one('Maintenance visit, heat pump')]],
  ['Cable duct to the garage', [cable, breaker, one('Residual-current device'), labour, one('Energy meter')]],
]
