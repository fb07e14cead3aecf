/*
 * Shows the product lines of the open draft as a card, with steppers while editing and plain
 * numbers otherwise. A stepper changes the quantity in the draft without sending it. Removing a
 * line does send, and takes along the quantities changed until then.
 */
import { memo, use } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { CardCell, EditingContext } from '@/features/workorders/cards/CardCell'
import { ListCard } from '@/features/workorders/cards/ListCard'
import type { ProductLine } from '@/features/workorders/draft/types'
import { actionCreators } from '@/features/workorders/products/actions'
import { productKey } from '@/features/workorders/products/lines'
import { selectMaterials, selectTotalAmountOfProducts } from '@/features/workorders/products/selectors'
import { Stepper } from '@/forms/fields/Stepper'
import { flushLateReports } from '@/forms/kit/lateReports'
import { formatNumber } from '@/localisation/numbers'
import { translate } from '@/localisation/translate'
import { productLook } from '@/pickers/products'
import { productByIdSelectorFactory } from '@/records/products/selectors'

export function ProductsOverviewCard() {
  const lines = useSelector(selectMaterials)
  // Chooses the wording of the title by amount. It is a total from its own selector, not the
  // number of rows.
  const count = useSelector(selectTotalAmountOfProducts)
  return (
    <ListCard
      section="materials"
      title={translate('work_orders.product', { count })}
      emptyText={translate('work_orders.all_products_removed')}
      addText={translate('work_orders.edit_products')}
      addIcon={icons.editSmall}
    >
      {lines.map((line, place) => (
        <Product key={productKey(line)} line={line} hasBorder={place < lines.length - 1} />
      ))}
    </ListCard>
  )
}

/**
 * With `memo`, a step in one row needn't redraw the others. That works because `showQuantity`
 * passes on the lines it doesn't change as the same objects.
 */
const Product = memo(function Product({ line, hasBorder }: { line: ProductLine; hasBorder: boolean }) {
  const dispatch = useDispatch()
  // The code isn't taken from the line but looked up in the product records. Without a record, as
  // for a single-use product, there is none.
  const code = useSelector(productByIdSelectorFactory(line.id))?.code
  const { title, subtitle } = productLook({ name: line.name, code })
  // Held-back steps are reported first, because the removal sends the other lines as they stand in
  // the draft. A line stepped from 1 to 4 just before would otherwise go out as 1.
  function remove() {
    flushLateReports()
    dispatch(actionCreators.deleteProducts.request({ products: [line] }))
  }
  // `onChange` spreads the whole line because the flow finds the line to change by its key, and
  // the key is worked out from the line's own fields.
  return (
    <CardCell
      name={title}
      value={
        use(EditingContext) ? (
          <Stepper
            label={title}
            value={line.quantity}
            onChange={(quantity) => dispatch(actionCreators.updateProduct({ ...line, quantity }))}
          />
        ) : (
          formatNumber(line.quantity)
        )
      }
      border={hasBorder && 'wide'}
      onDelete={remove}
    >
      <CardCell.Title numberOfLines={2}>{title}</CardCell.Title>
      {subtitle ? <CardCell.SubTitle>{subtitle}</CardCell.SubTitle> : null}
    </CardCell>
  )
})
