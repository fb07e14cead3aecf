/*
 * Opens the customer selection modal and hands the choice to the caller, typed as the kind that
 * was asked for.
 */
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import type { Customer } from '@/records/types/people'

type OfType<Type> = Extract<Customer, { type: Type }>

/** Opens the picker for one kind of customer. */
export function pickCustomer<Type extends Customer['type']>(type: Type, onPick: (customer: OfType<Type>) => void) {
  // The modal may answer null or any customer. Either null or the other kind fails this check, and
  // `onPick` isn't called.
  const isWanted = (customer: Customer | null): customer is OfType<Type> => customer?.type === type
  navigationService.open({
    routeName: ROUTES.MODALS_CUSTOMERS_SELECT,
    params: { customerType: type, onSelectCustomer: (customer) => isWanted(customer) && onPick(customer) },
  })
}
