/*
 * Lets the user tick products and give each a quantity. `ProductsAdd` connects the picker to the
 * open draft, while `AddProducts` works from its props alone and hands back finished lines. Ticked
 * products come from the list or from `given`, which also takes in products made on the way.
 * Quantities are gathered in a map by `productKey` and joined to the products in `toLine`, both
 * for drawing and on saving.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { createQuery } from '@/core/kit/pagedList'
import { navigationService } from '@/core/navigation/navigationService'
import type { ScreenProps } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { actionCreators as toasts } from '@/core/toasts/actions'
import { selectValues } from '@/features/workorders/draft/selectors'
import type { OfferedProduct, ProductLine } from '@/features/workorders/draft/types'
import { trackInEditor } from '@/features/workorders/editor/analytics'
import { actionCreators } from '@/features/workorders/products/actions'
import { hasQuantity, productKey } from '@/features/workorders/products/lines'
import { selectMaterialsInfo, selectProductList } from '@/features/workorders/products/selectors'
import { askToRemoveZeros } from '@/features/workorders/products/quantities'
import { Stepper, STEPPER_WIDTH } from '@/forms/fields/Stepper'
import { flushLateReports } from '@/forms/kit/lateReports'
import { translate } from '@/localisation/translate'
import { MultiSelect } from '@/pickers/generic/MultiSelect'
import { PickerRow, Tick } from '@/pickers/generic/rows'
import { useCloseOnce } from '@/pickers/generic/useCloseOnce'
import { productLook } from '@/pickers/products'
import { usePickerList } from '@/pickers/search/usePickerList'
import { productList } from '@/records/products/selectors'
import { useViewChange } from '@/ui/kit/useViewChange'
import { Body } from '@/ui/text/typography'

/**
 * Loads and searches like the product library, but takes its rows from a selector that also
 * includes the single-use products of the draft.
 */
const offeredProducts = { ...productList, selectRows: selectProductList }

/** Chooses the products of the open draft. */
export function ProductsAdd() {
  const dispatch = useDispatch()
  // The draft's values as they were when the picker opened. `useState` keeps the first value, so
  // later changes in the store don't alter what is passed on as `from`.
  const [from] = useState(useSelector(selectValues))
  return (
    <AddProducts
      selectedProducts={useSelector(selectMaterialsInfo)}
      onAddSingleUseProduct={(product) => dispatch(actionCreators.addSingleUseProduct(product))}
      onSelectProducts={(lines) => {
        dispatch(actionCreators.updateProducts.request({ materials: lines, from }))
        trackInEditor('ADDED_PRODUCTS')
      }}
    />
  )
}

/** The product library as a multiple choice, with a quantity for everything that is chosen. */
export function AddProducts(props: ScreenProps<typeof ROUTES.MODALS_PRODUCTS_SELECT>) {
  const dispatch = useDispatch()
  const close = useCloseOnce()
  const list = usePickerList(offeredProducts, (term = '') => createQuery(term))
  // Starts as the lines already on the work order and grows with every product that is made from
  // here. It isn't narrowed when a row is unticked, which is how `toLine` can find the former line
  // again.
  const [given, setGiven] = useState<readonly OfferedProduct[]>(props.selectedProducts ?? [])
  // No state: nothing is drawn from it but a stepper's first value, and "Save" must see a report of this very moment.
  const [quantities] = useState(() => new Map<string, number>())

  /** A line that is taken out and chosen again keeps its own price and quantity. */
  function toLine(chosen: OfferedProduct): ProductLine {
    // A reported quantity wins, then the line's own, then 1. For a line of 3: untouched it stays
    // 3, stepped to 5 it becomes 5, stepped down to 0 it becomes 0, because `??` lets a reported 0
    // stand. A newly ticked product without a quantity gets 1.
    const key = productKey(chosen)
    const product = given.find((other) => productKey(other) === key) ?? chosen
    return { ...product, quantity: quantities.get(key) ?? (product.quantity || 1) }
  }

  // The flush has to come first: a stepper may still be holding back its last change, and the
  // lines would be built with the quantity before it.
  function save(chosen: readonly OfferedProduct[]) {
    flushLateReports()
    const lines = chosen.map(toLine).filter(hasQuantity)
    // Nothing is handed over until this runs. With three products chosen and one of them at 0, two
    // lines remain and the user is first asked about the one that would go.
    const handOver = () => close({ before: () => props.onSelectProducts(lines) })
    if (lines.length < chosen.length) askToRemoveZeros(chosen.length - lines.length, handOver)
    else handOver()
  }

  function create() {
    trackInEditor('STARTED_ADDING_NEW_PRODUCT')
    // The form reports back through these callbacks while this picker stays open beneath it, with
    // its ticks and quantities.
    navigationService.open({
      routeName: ROUTES.MODALS_PRODUCTS_ADD,
      params: {
        addSingleUseProduct: props.onAddSingleUseProduct,
        onAddSuccessful(product) {
          // Being in `given` makes the new product a selected item, so the user needn't look it up
          // and tick it. The updater form keeps products that were added since this callback was
          // made.
          setGiven((former) => [...former, product])
          // An id means that the product is in the library. A product for single use has none.
          const message = product.id ? 'product_added_to_library_message' : 'single_use_product_added_message'
          const title = translate(`work_orders.${message}`, { productName: product.name ?? '' })
          dispatch(toasts.showToast({ title, isClearable: false }))
          trackInEditor('ADDED_NEW_PRODUCT')
        },
      },
    })
  }

  // The picker must not close itself on saving, because `save` may first have to ask about zeros
  // and closes through `handOver`.
  return (
    <MultiSelect
      title={translate('work_orders.add_products')}
      selectedItems={given}
      closeModalOnSave={false}
      onSave={save}
      renderSelectedItem={(product) => <ChosenRow line={toLine(product)} />}
      renderSelectedControl={(product) => (
        <Quantity line={toLine(product)} onChange={(quantity) => quantities.set(productKey(product), quantity)} />
      )}
      tabs={{
        products: {
          ...list.tab,
          data: list.rows,
          renderItem: renderOffered,
          createItemAction: create,
          createItemLabel: translate('products.add_product'),
        },
      }}
    />
  )
}

const renderOffered = (product: OfferedProduct) => (
  <PickerRow {...productLook(product)}>
    <Tick />
  </PickerRow>
)

/**
 * Draws the row without its stepper, which comes from `renderSelectedControl`. The empty view
 * keeps that width free, so the text doesn't run beneath it.
 */
function ChosenRow({ line }: { line: ProductLine }) {
  const { title, subtitle } = productLook(line)
  return (
    // The stepper leaves little room, and what sets two products apart often stands last.
    <PickerRow title={<Body numberOfLines={2}>{title}</Body>} subtitle={subtitle}>
      <View style={{ width: STEPPER_WIDTH }} />
      <Tick checked />
    </PickerRow>
  )
}

function Quantity({ line, onChange }: { line: ProductLine; onChange: (quantity: number) => void }) {
  // Keeps the first quantity for as long as the stepper is mounted. `toLine` gives the reported
  // number on a later render, and that must not be fed back into a stepper that is being pressed.
  const [start] = useState(line.quantity)
  // It comes up under the finger that has ticked the row.
  useViewChange()
  return <Stepper label={productLook(line).title} value={start} onChange={onChange} />
}
