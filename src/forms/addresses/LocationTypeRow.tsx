import { icons } from '@/common/assets/images'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { translate } from '@/localisation/translate'
import { showActionSheet } from '@/platform/dialogs'
import { locationTypes } from '@/records/customers/customerTypes'
import type { Customer } from '@/records/types/people'
import { Divider } from '@/ui/bars/Divider'
import { SelectRow } from '../select/SelectRow'

interface LocationTypeRowProps {
  /** Whose address the location is; nobody's when it is typed. */
  customer: Customer | undefined
  onCustomer: (picked: Customer) => void
  /** The user goes from a customer's address to a typed one. */
  onAddress: () => void
}

/** Asks where a location comes from: a company, a contact or the keyboard. Closing its sheet changes nothing. */
export function LocationTypeRow({ customer, onCustomer, onAddress }: LocationTypeRowProps) {
  const pickCustomer = (customerType: Customer['type']) =>
    navigationService.open({
      routeName: ROUTES.MODALS_CUSTOMERS_SELECT,
      params: {
        customerType,
        onSelectCustomer: (picked) => {
          if (picked) onCustomer(picked)
        },
      },
    })

  const chooseKind = () =>
    showActionSheet({
      title: 'Location',
      options: Object.values(locationTypes).map((chosen) => ({
        text: translate(`location.${chosen}`),
        onPress: () => {
          if (chosen !== locationTypes.ADDRESS) pickCustomer(chosen)
          else if (customer) onAddress()
        },
      })),
      cancelText: translate('alert.cancel'),
    })

  return (
    <>
      <SelectRow
        label={translate('meeting.location_type')}
        text={translate(`location.${customer?.type ?? locationTypes.ADDRESS}`)}
        icon={icons.chevronDown}
        hideBottomBorder
        onPress={chooseKind}
      />
      <Divider wide />
    </>
  )
}
