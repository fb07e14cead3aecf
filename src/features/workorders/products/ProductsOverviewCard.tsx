import { memo } from 'react'
import { useDispatch, useSelector, useStore } from 'react-redux'
import { icons } from '@/common/assets/images'
import type { RootState } from '@/core/root/rootState'
import { Card } from '@/features/workorders/cards/Card'
import { CardCell } from '@/features/workorders/cards/CardCell'
import { CardActionButton, EditSwitch, EmptyNote } from '@/features/workorders/cards/parts'
import { useEditMode } from '@/features/workorders/cards/useEditMode'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import type { ProductLine } from '@/features/workorders/draft/types'
import { startAdding } from '@/features/workorders/editor/startAdding'
import { actionCreators } from '@/features/workorders/products/actions'
import { productKey } from '@/features/workorders/products/lines'
import { selectMaterials, selectTotalAmountOfProducts } from '@/features/workorders/products/selectors'
import { sendQuantities } from '@/features/workorders/products/quantities'
import { Stepper } from '@/forms/fields/Stepper'
import { flushLateReports } from '@/forms/kit/lateReports'
import { formatNumber } from '@/localisation/numbers'
import { translate } from '@/localisation/translate'
import { productLook } from '@/pickers/products'
import { productByIdSelectorFactory } from '@/records/products/selectors'

export function ProductsOverviewCard() {
  const store = useStore<RootState>()
  const lines = useSelector(selectMaterials)
  const count = useSelector(selectTotalAmountOfProducts)
  const mode = useEditMode('materials')

  const finish = () =>
    sendQuantities(store, () => {
      store.dispatch(draft.removeValue('materials'))
      mode.onDone()
    })

  return (
    <Card title={translate('work_orders.product', { count })} headerEnd={<EditSwitch {...mode} onDone={finish} />}>
      {lines.length === 0 && <EmptyNote>{translate('work_orders.all_products_removed')}</EmptyNote>}
      {lines.map((line, place) => (
        <Product
          key={productKey(line)}
          line={line}
          isEditing={mode.isEditing}
          withWideBorder={place < lines.length - 1}
        />
      ))}
      <CardActionButton
        isVisible={mode.isEditing}
        icon={icons.editSmall}
        buttonText={translate('work_orders.edit_products')}
        onPress={() => {
          flushLateReports()
          startAdding('materials')
        }}
      />
    </Card>
  )
}

interface ProductProps {
  line: ProductLine
  isEditing: boolean
  withWideBorder: boolean
}

const Product = memo(function Product({ line, ...look }: ProductProps) {
  const dispatch = useDispatch()
  const code = useSelector(productByIdSelectorFactory(line.id))?.code
  const { title, subtitle } = productLook({ name: line.name, code })
  function remove() {
    flushLateReports()
    dispatch(actionCreators.deleteProducts.request([line]))
  }
  return (
    <CardCell {...look} name={title} onDelete={remove}>
      <CardCell.TitleGroup>
        <CardCell.Title numberOfLines={2}>{title}</CardCell.Title>
        {subtitle ? <CardCell.SubTitle>{subtitle}</CardCell.SubTitle> : null}
      </CardCell.TitleGroup>
      <CardCell.RightContent>
        {look.isEditing ? (
          <Stepper
            label={title}
            value={line.quantity}
            onChange={(quantity) => dispatch(actionCreators.updateProduct({ ...line, quantity }))}
          />
        ) : (
          <CardCell.Value>{formatNumber(line.quantity)}</CardCell.Value>
        )}
      </CardCell.RightContent>
    </CardCell>
  )
})
