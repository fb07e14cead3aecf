/*
 * Checks that the product picker stays usable when the service refuses the product list.
 */
import { dispatch, heard, open, press, report } from '@/pickers/testPickers'
import { screen } from '@testing-library/react-native'
import { refuse, service } from '@/core/kit/testService'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { AddProducts } from '@/features/workorders/products/AddProducts'

test('the products of this work order alone can be chosen also when the catalogue can’t be loaded', async () => {
  service.answers['products.list'] = () => refuse('Down')
  const singleUseMaterials = [{ key: 'strip', name: 'Lead strip' }]
  // The strip has a key but no id and comes from the draft, so it doesn't depend on the refused
  // list.
  await dispatch(draft.initializeValues({ workOrderId: 'w', feedSections: [], singleUseMaterials }))
  await open(<AddProducts onSelectProducts={report} onAddSingleUseProduct={report} />)
  expect(screen.getByText('Down')).toBeTruthy()
  await press('Lead strip')
  await press('Save')
  // No quantity was set, neither on the product nor with the stepper, so the line falls back to 1.
  expect(heard[0]).toMatchObject([{ name: 'Lead strip', quantity: 1 }])
})
