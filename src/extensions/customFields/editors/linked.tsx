/*
 * Edits a field whose value is a reference, an id with a type, to a contact, company, user or
 * product. One shared editor looks the record up in the store, asks for it by id and opens the
 * picker; the table of kinds supplies what differs. Only the reference goes back to the form,
 * while name and avatar come from the store. The exported editors each fix one kind.
 */
import { useEffect } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import type { Action } from 'redux'
import { navigationService } from '@/core/navigation/navigationService'
import type { Route } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import type { RootState } from '@/core/root/rootState'
import { actionCreators as users } from '@/core/users/actions'
import { getEntityName } from '@/core/users/entityName'
import { selectById as selectUsersById } from '@/core/users/selectors'
import type { EditorProps } from '@/extensions/customFields/editors/types'
import { LinkedAvatar } from '@/extensions/customFields/parts'
import { type LinkedRecord, type LinkedType, recordOf } from '@/extensions/customFields/types'
import { SelectRow } from '@/forms/select/SelectRow'
import { actionCreators as companies } from '@/records/companies/actions'
import { selectCompaniesById } from '@/records/companies/selectors'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { selectContactsById } from '@/records/contacts/selectors'
import { actionCreators as products } from '@/records/products/actions'
import { selectById as selectProductsById } from '@/records/products/selectors'
import type { Identified } from '@/records/types/common'

// The editors of fields that point to another record. They differ in where it is kept, loaded and picked.

interface Choice {
  title: string
  /**
   * Undefined while the record isn't loaded, or when the field is empty.
   */
  current: LinkedRecord | undefined
  /**
   * Null empties the field.
   */
  onPick: (picked: Identified | null) => void
}

interface Kind {
  selectById: (state: RootState) => { get(id: string): LinkedRecord | undefined }
  load: (id: string) => Action
  picker: (choice: Choice) => Route
}

/**
 * Contacts and companies share one picker, told apart by `customerType`. It isn't given the
 * current record.
 */
const customerPicker =
  (customerType: 'contact' | 'company'): Kind['picker'] =>
  ({ title, onPick }) => ({
    routeName: ROUTES.MODALS_CUSTOMERS_SELECT,
    params: { title, customerType, onSelectCustomer: onPick },
  })

/**
 * Each linked type needs an entry here. The functions are made once, which keeps `load` the same
 * between renders.
 */
const kinds: Record<LinkedType, Kind> = {
  contact: { selectById: selectContactsById, load: contacts.fetchContact.request, picker: customerPicker('contact') },
  company: { selectById: selectCompaniesById, load: companies.fetchCompany.request, picker: customerPicker('company') },
  user: {
    selectById: selectUsersById,
    // The user request takes an object, where the others take the bare id.
    load: (id) => users.fetchUser.request({ id }),
    picker: ({ title, current, onPick }) => ({
      routeName: ROUTES.MODALS_USER_SELECT,
      params: { title, onSelectUser: onPick, selectedUser: current, isClearable: true },
    }),
  },
  product: {
    selectById: selectProductsById,
    load: products.fetchProduct.request,
    picker: ({ title, current, onPick }) => ({
      routeName: ROUTES.MODALS_PRODUCT_SELECT,
      params: { title, onSelectProduct: onPick, selectedProduct: current },
    }),
  },
}

function LinkedEditor({ linkedType: type, ...props }: EditorProps & { linkedType: LinkedType }) {
  const { label, value, onChange } = props
  // `load` is a dependency of the effect below. Were it made anew on each render, each render
  // would ask for the record again.
  const { selectById, load, picker } = kinds[type]
  const dispatch = useDispatch()
  const id = recordOf(value)?.id
  // An empty field skips the lookup. Otherwise this is undefined until the record arrives, and the
  // row shows an avatar made from the id alone.
  const record = useSelector((state: RootState) => (id ? selectById(state).get(id) : undefined))
  useEffect(() => {
    if (id) dispatch(load(id))
  }, [dispatch, load, id])

  // Cuts the picked record down to a reference: an Ann with id "ann" and a first name becomes id
  // "ann" and type "contact". Null passes through and clears the field.
  const onPick = (picked: Identified | null) => onChange(picked && { id: picked.id, type })
  return (
    <SelectRow
      {...props}
      text={getEntityName(record) || record?.code}
      avatar={id ? <LinkedAvatar type={type} record={record ?? { id }} /> : null}
      onPress={() => navigationService.open(picker({ title: label, current: record, onPick }))}
      // Also without the record: the service refuses a save that still points to a deleted one.
      onRemove={Boolean(id) && (() => onChange(null))}
    />
  )
}

/**
 * `linkedType` comes after the spread, so nothing in the props can override it.
 */
export const ContactEditor = (props: EditorProps) => <LinkedEditor {...props} linkedType="contact" />
export const CompanyEditor = (props: EditorProps) => <LinkedEditor {...props} linkedType="company" />
export const UserEditor = (props: EditorProps) => <LinkedEditor {...props} linkedType="user" />
export const ProductEditor = (props: EditorProps) => <LinkedEditor {...props} linkedType="product" />
