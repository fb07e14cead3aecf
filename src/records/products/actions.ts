import { creator } from '@/core/kit/actions'
import { createRequestActionStrings } from '@/core/kit/actionStrings'
import { answerCreator, type ListRequest } from '@/core/kit/pagedList'
import type { Collection } from '@/core/kit/records'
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
  /** Gets the new product, without its prices. */
  onAddSuccessful?: (product: Product) => unknown
}

const triple = (domain: string, action: string) => createRequestActionStrings({ domain, action })

const [productsRequest, productsSuccess, productsFailure] = triple('products', 'products-list')
const [productRequest, productSuccess, productFailure] = triple('product', 'product-info')
const [addRequest, addSuccess, addFailure] = triple('products', 'products-add')
const [resetErrors] = triple('products', 'reset-errors')

export const actionCreators = {
  fetchProductsRequest: creator<ListRequest | void>(productsRequest),
  /** Without a request these are products that came with something else: they are stored, and stand on no page. */
  fetchProductsSuccess: answerCreator<Collection<Product>>(productsSuccess),
  fetchProductsFailure: answerCreator<unknown>(productsFailure),
  /** Takes the product's id. */
  fetchProductRequest: creator<string>(productRequest),
  fetchProductSuccess: creator<Product>(productSuccess),
  fetchProductFailure: creator<unknown>(productFailure),
  addProductsRequest: creator<AddProduct>(addRequest),
  addProductsSuccess: creator<Product>(addSuccess),
  addProductsFailure: creator<unknown>(addFailure),
  resetErrors: creator(resetErrors),
}
