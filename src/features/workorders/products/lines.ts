import type { WorkOrderMaterialInput } from '@/core/api/fields'
import { mergeLists, unlessEmpty } from '@/features/workorders/draft/merge'
import type { OfferedProduct, Parts, ProductLine } from '@/features/workorders/draft/types'
import type { Money } from '@/records/types/common'
import type { WorkOrderMaterial } from '@/records/types/workOrders'

let keysMade = 0
const newKey = () => `line:${(keysMade += 1)}`

/** What a line or an offered product is known by, in lists, steppers and changes. Names may be shared. */
export const productKey = ({ key, id, name }: OfferedProduct): string => key ?? id ?? `name:${name}`

export const createSingleUseProduct = (name: string, unit_price: Money): ProductLine => ({
  key: newKey(),
  name,
  unit_price,
  quantity: 1,
})

const mapProductLine = ({ product, quantity, name, unit_price }: WorkOrderMaterial): ProductLine => ({
  ...(product ? { id: product.id } : { key: newKey() }),
  quantity,
  name,
  unit_price,
})

/** Of two lines that would be known by the same, the later one gets a key of its own. */
function withOwnKeys(lines: readonly ProductLine[]): readonly ProductLine[] {
  const seen = new Set<string>()
  return lines.map((line) => {
    const isKnown = seen.has(productKey(line))
    seen.add(productKey(line))
    return isKnown ? { ...line, key: newKey() } : line
  })
}

/** Its price stays the one that it was picked at, whatever becomes of the catalogue. */
export function withPrice(line: ProductLine): ProductLine {
  const unit_price = line.unit_price ?? line.selling_price
  return unit_price ? { ...line, unit_price } : line
}

/** A product that was just picked brings the other fields of its record along, and the service gets them too. */
const toMaterialInput = ({ id, key: _key, code: _code, description: _text, ...line }: ProductLine) =>
  ({ ...(id && { product_id: id }), ...line }) satisfies WorkOrderMaterialInput

export const hasQuantity = ({ quantity }: ProductLine) => quantity !== 0

/** As the document has it: which record of the catalogue it came from is not said there. */
const gistOf = ({ name, code, unit_price: price, quantity }: ProductLine) => [
  name || code,
  price?.amount ? [price.amount, price.currency] : 0,
  quantity,
]

const holds = (lines: readonly ProductLine[] | undefined, id: string) => lines?.some((line) => line.id === id) ?? false

const mergeLines = mergeLists(gistOf)

export const productsPart: Parts['materials'] = {
  label: 'work_orders.products',
  read: ({ materials }) => unlessEmpty(withOwnKeys(materials.map(mapProductLine))),
  // A line at zero is one that the user still has to decide about.
  write: (lines = []) => ({ materials: lines.filter(hasQuantity).map(toMaterialInput) }),
  gist: (lines = []) => lines.filter(hasQuantity).map(gistOf),
  merge: (mine, from, to) => {
    const lines = mergeLines(mine, from, to)?.map((line) => {
      const { id, key = id } = line
      // A product that has gone from the catalogue stays as one for this work order only.
      return id && holds(from, id) && !holds(to, id) ? { ...line, id: undefined, key } : line
    })
    return lines && withOwnKeys(lines)
  },
}
