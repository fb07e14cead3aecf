/*
 * Lists, shows and adds products. A new product passes through the schema, gets a fresh id and is
 * stored with the record kind's blank values filled in.
 */
import { ids, listOf, term } from '../kit/list'
import { info, made, method, type Group } from '../kit/method'
import { filled, maybe, object, optional, text, type Schema } from '../kit/schema'
import { newId } from '../kit/written'
import { blank } from '../records/kinds'
import { money } from '../records/shared'

/** Products are only sent here when they join the library: the field says nothing else. */
const library: Schema<undefined> = {
  plain: () => undefined,
  read(value, at, { problems }) {
    // Only the boolean passes: "true" or 1 is noted as a problem. The field reads as undefined
    // either way, so the flag's value never reaches the stored product.
    if (value !== true) problems.push(`${at} must be true`)
    return undefined
  },
}

export const products: Group = {
  list: listOf('products', { filters: { ids, term: term() } }),
  info: info('products'),
  add: method(
    object({
      name: filled,
      code: optional(maybe(text)),
      purchase_price: optional(maybe(money)),
      selling_price: optional(maybe(money)),
      saveToProductLibrary: library,
    }),
    (product, { store }) => made(store.products.put(blank('products', { ...product, id: newId() }))),
  ),
}
