/*
 * Offers products page by page and hands over the chosen one, or null when the choice is cleared.
 * Typed text goes into state first, and an effect passes it to the list's own `onSearch` once
 * typing rests, so the tab's handler is replaced by `setText`.
 */
import { useEffect, useState } from 'react'
import { createQuery } from '@/core/kit/pagedList'
import { without } from '@/pickers/generic/items'
import { PickerRow, PinnedRow } from '@/pickers/generic/rows'
import { SingleSelect } from '@/pickers/generic/SingleSelect'
import type { SelectProductParams } from '@/pickers/params'
import { productLook } from '@/pickers/products'
import { usePickerList } from '@/pickers/search/usePickerList'
import { productList } from '@/records/products/selectors'
import type { Product } from '@/records/types/projects'

/** On top of the search field's own pause. */
const SEARCH_DELAY_MS = 250

export function SelectProductModal({ title, selectedProduct, onSelectProduct }: SelectProductParams) {
  const products = usePickerList(productList, (term = '') => createQuery(term))
  const [text, setText] = useState('')
  const { onSearch } = products.tab
  // Each change of text clears the waiting timer: "a" and then "ab" within 250 ms searches for
  // "ab" alone. It also runs on opening, with the empty text, and unmounting early cancels the
  // search.
  useEffect(() => {
    const timer = setTimeout(() => onSearch(text), SEARCH_DELAY_MS)
    return () => clearTimeout(timer)
  }, [onSearch, text])

  const data = without(products.rows, selectedProduct)
  return (
    <SingleSelect
      hasTabletLook
      title={title}
      tabs={{ products: { ...products.tab, data, renderItem: renderProduct, onSearch: setText } }}
      onSelect={onSelectProduct}
      onClear={() => onSelectProduct(null)}
      selectedItem={selectedProduct}
      renderSelectedItem={(product, clear) => <PinnedRow {...productLook(product)} onClear={clear} />}
    />
  )
}

const renderProduct = (product: Product) => <PickerRow {...productLook(product)} />
