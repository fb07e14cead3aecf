import { useSelector } from 'react-redux'
import { getEntityName } from '@/core/users/entityName'
import { translate } from '@/localisation/translate'
import type { Names } from '@/pickers/params'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import type { CustomerReference } from '@/records/types/common'

/** The customer to whom a list is limited. The limit holds, and has its chip, also while the record isn't loaded. */
export function useCustomerFilter(customer: (CustomerReference & Names) | null | undefined) {
  const stored = useSelector(customerByIdAndTypeSelectorFactory(customer))
  if (!customer?.id) return {}
  return {
    reference: { type: customer.type, id: customer.id },
    name: getEntityName(stored ?? customer) || translate('communication.customer'),
  }
}
