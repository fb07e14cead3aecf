import type { Action } from 'redux'
import type { Route } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import type { RootState } from '@/core/root/rootState'
import { actionCreators as users } from '@/core/users/actions'
import { selectById as selectUsersById } from '@/core/users/selectors'
import { type LinkedRecord, optionsOf } from '@/extensions/customFields/types'
import type { MultiSelectProps, SingleSelectProps } from '@/pickers/types'
import { actionCreators as companies } from '@/records/companies/actions'
import { selectCompaniesById } from '@/records/companies/selectors'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { selectContactsById } from '@/records/contacts/selectors'
import type { CustomFieldRow } from '@/records/kit/customFields'
import { actionCreators as products } from '@/records/products/actions'
import { selectById as selectProductsById } from '@/records/products/selectors'
import type { Identified, Reference } from '@/records/types/common'
import type { CustomFieldContent } from '@/records/types/customFields'

// No component comes in here: flows open these pickers too.

interface Kind {
  readonly selectById: (state: RootState) => { get(id: string): LinkedRecord | undefined }
  readonly load: (id: string) => Action
}

/** Where the records that a field may point to are kept, and how one is asked for. */
export const linkedKinds: Readonly<Partial<Record<string, Kind>>> = {
  contact: { selectById: selectContactsById, load: contacts.fetchContact.request },
  company: { selectById: selectCompaniesById, load: companies.fetchCompany.request },
  user: { selectById: selectUsersById, load: (id) => users.fetchUser.request({ id }) },
  product: { selectById: selectProductsById, load: products.fetchProduct.request },
}

export const selectLinkedRecord = (state: RootState, { type, id }: Reference) =>
  linkedKinds[type]?.selectById(state).get(id)

interface PickedField extends Pick<CustomFieldRow, 'label' | 'type' | 'options' | 'value'> {
  /** A choice that is cleared is reported as null, by some pickers twice. */
  onChange: (value: CustomFieldContent) => void
}

/** The picker for a field's value, or nothing for a type that is typed, dated or switched. `linked` stands on top. */
export function pickerOf(field: PickedField, linked?: LinkedRecord): Route | undefined {
  const { label: title, type, options, value, onChange } = field
  const chosen = optionsOf(value)
  const link = (record: Identified | null) => onChange(record && { type, id: record.id })
  switch (type) {
    case 'contact':
    case 'company': {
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
      const data = options?.filter((option) => option !== chosen[0])
      const params: SingleSelectProps<string> = {
        title,
        selectedItem: chosen[0],
        onSelect: onChange,
        tabs: { options: { data } },
      }
      return { routeName: ROUTES.MODALS_SINGLE_SELECT, params }
    }
    case 'multi_select': {
      const params: MultiSelectProps<string> = {
        title,
        selectedItems: chosen,
        onSave: onChange,
        tabs: { options: { data: options ?? [] } },
      }
      return { routeName: ROUTES.MODALS_MULTI_SELECT, params }
    }
    default:
      return undefined
  }
}
