/*
 * Checks that `StateLabel` renders nothing at all, not an empty label, for an unknown state.
 */
import { render, screen } from '@testing-library/react-native'
import type { WorkOrderState } from '@/records/types/workOrders'
import { StateLabel } from './StateLabel'

test('a state that this version does not know has no label', () => {
  render(<StateLabel state={'invoiced' as WorkOrderState} />)
  expect(screen.toJSON()).toBeNull()
})
