import { creator } from '@/core/kit/actions'
import { changeActions, sectionType } from '@/features/workorders/draft/actions'
import type { OfferedProduct, ProductLine } from '@/features/workorders/draft/types'

export const actionCreators = {
  /** The chosen products take the place of all lines. */
  updateProducts: changeActions<{ readonly materials: readonly ProductLine[] }>(sectionType('UPDATE_PRODUCTS')),
  /** Takes the line with its new quantity. Only shown: `saveProducts`, a removal or finalizing sends it. */
  updateProduct: creator<ProductLine>(sectionType('UPDATE_PRODUCT')),
  /** Sends the lines with the quantities that the editor shows. */
  saveProducts: changeActions<object>(sectionType('SAVE_PRODUCTS')),
  deleteProducts: changeActions<{ readonly products: readonly OfferedProduct[] }>(sectionType('DELETE_PRODUCTS')),
  /** Offers a product of `createSingleUseProduct` in the list to choose from. Sends nothing. */
  addSingleUseProduct: creator<OfferedProduct>(sectionType('ADD_SINGLE_USE_PRODUCT')),
}
