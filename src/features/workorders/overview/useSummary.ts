import { useSelector } from 'react-redux'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import type { RootState } from '@/core/root/rootState'
import { getEntityName } from '@/core/users/entityName'
import { translate } from '@/localisation/translate'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import type { WorkOrder } from '@/records/types/workOrders'
import { isBeingDeletedSelectorFactory } from '@/records/workOrders/selectors'
import { useFeatureFlag } from '@/ui/kit/useAccount'
import { useSelectorFor } from '@/ui/kit/useSelectorFor'

/** What a card and a row both say of a work order. Its customer stands under its title, or in the title's place. */
export function useSummary({ id, title, customer }: WorkOrder) {
  const name =
    useSelector((state: RootState) => getEntityName(customerByIdAndTypeSelectorFactory(customer)(state))) ||
    translate('work_orders.no_customer')
  const shownTitle = useFeatureFlag(FEATURE_FLAG_KEYS.CREATE_WORK_ORDER_FROM_MEETING) && title
  return {
    heading: shownTitle || name,
    customerLine: shownTitle ? name : undefined,
    isBeingDeleted: useSelectorFor(isBeingDeletedSelectorFactory, id),
  }
}
