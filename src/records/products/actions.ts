import { creator } from '@/core/kit/actions'
import { createRequestActionStrings } from '@/core/kit/actionStrings'
import { listActions, type ListRequest } from '@/core/kit/pagedList'
import type { Collection } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
import type { Money } from '@/records/types/common'
import type { Product } from '@/records/types/projects'

export interface NewProduct {
  readonly name: string
  readonly code?: string | null
  readonly purchase_price?: Money | null
  readonly selling_price?: Money | null
  readonly saveToProductLibrary?: boolean
}

export interface AddProduct {
  product: NewProduct
}

const [resetErrors] = createRequestActionStrings({ domain: 'products', action: 'reset-errors' })

export const actionCreators = {
  /** Its success: without a request these are products that came with something else: they are stored, and stand on no page. */
  fetchProducts: listActions<ListRequest, Collection<Product>>({ domain: 'products', action: 'products-list' }),
  /** Takes the product's id. */
  fetchProduct: requestActions<string, Product>({ domain: 'product', action: 'product-info' }),
  /** Its success carries the new product, without its prices. */
  addProducts: requestActions<AddProduct, Product>({ domain: 'products', action: 'products-add' }),
  resetErrors: creator(resetErrors),
}
