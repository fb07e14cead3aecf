import type { WorkOrderMaterialInput } from '@/core/api/fields'
import type { OfferedProduct, ProductLine } from '@/features/workorders/draft/types'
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

export function mapProductLines(materials: readonly WorkOrderMaterial[]): ProductLine[] {
  const seen = new Set<string>()
  return materials.map(({ product, quantity, name, unit_price }) => {
    const needsKey = !product || seen.has(product.id)
    if (product) seen.add(product.id)
    return { ...(needsKey && { key: newKey() }), ...(product && { id: product.id }), quantity, name, unit_price }
  })
}

/** A product that was just picked brings the other fields of its record along, and the service gets them too. */
export function toMaterialInput({ id, key: _key, code: _code, description: _text, ...line }: ProductLine) {
  return { ...(id && { product_id: id }), ...line } satisfies WorkOrderMaterialInput
}

export const hasQuantity = ({ quantity }: ProductLine) => quantity !== 0
