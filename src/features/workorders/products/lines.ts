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

function mapProductLines(materials: readonly WorkOrderMaterial[]): ProductLine[] {
  const seen = new Set<string>()
  return materials.map(({ product, quantity, name, unit_price }) => {
    const needsKey = !product || seen.has(product.id)
    if (product) seen.add(product.id)
    return { ...(needsKey && { key: newKey() }), ...(product && { id: product.id }), quantity, name, unit_price }
  })
}

/**
 * A product that was just picked brings the other fields of its record along, and the service gets them too. Its price
 * stays the one that it was picked at, whatever becomes of the catalogue.
 */
function toMaterialInput({ id, key: _key, code: _code, description: _text, ...line }: ProductLine) {
  const unit_price = line.unit_price ?? line.selling_price
  return { ...(id && { product_id: id }), ...line, ...(unit_price && { unit_price }) } satisfies WorkOrderMaterialInput
}

export const hasQuantity = ({ quantity }: ProductLine) => quantity !== 0

/** As the document has it: which record of the catalogue it came from is not said there. */
function gistOf({ name, code, unit_price, selling_price, quantity }: ProductLine) {
  const price = unit_price ?? selling_price
  return [name || code, price?.amount ? [price.amount, price.currency] : 0, quantity]
}

const holds = (lines: readonly ProductLine[] | undefined, id: string) => lines?.some((line) => line.id === id) ?? false

const mergeLines = mergeLists(gistOf)

export const productsPart: Parts['materials'] = {
  label: 'work_orders.products',
  read: ({ materials }) => unlessEmpty(mapProductLines(materials)),
  // A line at zero is one that the user still has to decide about.
  write: (lines = []) => ({ materials: lines.filter(hasQuantity).map(toMaterialInput) }),
  gist: (lines = []) => lines.filter(hasQuantity).map(gistOf),
  merge: (shown, before, held) =>
    mergeLines(shown, before, held)?.map((line) => {
      const { id, key = id } = line
      // A product that has gone from the catalogue stays as one for this work order only.
      const isGone = id && !holds(held, id) && before.some((lines) => holds(lines, id))
      return isGone ? { ...line, id: undefined, key } : line
    }),
}
