/*
 * Describes the picker screen for a field as a route: where to go, what is chosen now, and a
 * callback that turns the choice into the value that the field stores. Nothing is opened here; the
 * caller navigates to the route.
 */
import type { Route } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { type LinkedRecord, optionsOf } from '@/extensions/customFields/types'
import type { MultiSelectProps, SingleSelectProps } from '@/pickers/types'
import type { CustomFieldRow } from '@/records/kit/customFields'
import type { Identified } from '@/records/types/common'
import type { CustomFieldContent } from '@/records/types/customFields'

interface PickedField extends Pick<CustomFieldRow, 'label' | 'type' | 'configuration' | 'value'> {
  /** A choice that is cleared is reported as null, by some pickers twice. */
  onChange: (value: CustomFieldContent) => void
}

/** The picker for a field's value, or nothing for a type that is typed, dated or switched. `linked` stands on top. */
export function pickerOf(field: PickedField, linked?: LinkedRecord): Route | undefined {
  const { label: title, type, configuration, value, onChange } = field
  const options = configuration?.options ?? []
  // Always a list: "Flat" becomes ["Flat"], and null becomes an empty list, whose first item is
  // undefined and so means no choice.
  const chosen = optionsOf(value)
  // Of the picked record only its type and id are kept: Ann picked for a contact field gives {
  // type: 'contact', id: 'ann' }. Null passes through and clears the field.
  const link = (record: Identified | null) => onChange(record && { type, id: record.id })
  switch (type) {
    case 'contact':
    case 'company': {
      // One picker serves both kinds of customer, and a linked record has no type of its own, so
      // the field's type is added.
      const selectedCustomer = linked && { ...linked, type }
      return {
        routeName: ROUTES.MODALS_CUSTOMERS_SELECT,
        params: { title, customerType: type, onSelectCustomer: link, selectedCustomer, clearable: true },
      }
    }
    case 'user':
      return {
        routeName: ROUTES.MODALS_USER_SELECT,
        params: { title, onSelectUser: link, selectedUser: linked, isClearable: true },
      }
    case 'product':
      return {
        routeName: ROUTES.MODALS_PRODUCT_SELECT,
        params: { title, onSelectProduct: link, selectedProduct: linked },
      }
    case 'single_select': {
      // The chosen option is handed over as selectedItem, so it is left out of the list: of "Flat"
      // and "Gable" with "Flat" chosen, only "Gable" remains.
      const data = options.filter((option) => option !== chosen[0])
      const params: SingleSelectProps<string> = {
        title,
        selectedItem: chosen[0],
        onSelect: onChange,
        tabs: { options: { data } },
      }
      return { routeName: ROUTES.MODALS_SINGLE_SELECT, params }
    }
    case 'multi_select': {
      // Here the full list goes along, chosen options included, and onSave gets the new choice as
      // a whole.
      const params: MultiSelectProps<string> = {
        title,
        selectedItems: chosen,
        onSave: onChange,
        tabs: { options: { data: options } },
      }
      return { routeName: ROUTES.MODALS_MULTI_SELECT, params }
    }
    default:
      return undefined
  }
}
