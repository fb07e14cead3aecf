/*
 * Turns a stored reference, an id with a type, into a row with the customer's name and avatar. The
 * record itself comes from the Redux store and is requested when it isn't there. The picker
 * answers with a full customer, which goes to the form through `reportTo`, while the remove button
 * reports null.
 */
import { useSelector } from 'react-redux'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { getEntityName } from '@/core/users/entityName'
import type { Names } from '@/pickers/params'
import { actionCreators as companies } from '@/records/companies/actions'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import type { CustomerReference } from '@/records/types/common'
import type { Customer } from '@/records/types/people'
import { useLoad } from '@/ui/kit/useLoad'
import { TableCell } from '@/ui/rows/TableCell'
import { reportTo, type SelectProps, SelectRow } from './SelectRow'

interface SelectCustomerFieldProps extends SelectProps<CustomerReference, Customer> {
  /** Has the picker warn that another customer unlinks project and phase. */
  displayWarningBanner?: boolean
}

/** A contact or a company, as the store holds it. */
export function SelectCustomerField(props: SelectCustomerFieldProps) {
  // Clearing is off unless asked for; the flag governs both the picker and the row's remove
  // button.
  const { value, onChange, clearable = false, displayWarningBanner } = props
  const customer = useSelector(customerByIdAndTypeSelectorFactory(value))
  const name = getEntityName(customer)
  // Mostly there already, but a colleague may have chosen another one since the form has opened.
  const ask = (type: CustomerReference['type']) =>
    [
      { filter: { ids: value ? [value.id] : [] } },
      { once: true, skip: value?.type !== type || Boolean(customer) },
    ] as const
  // Hooks must run on every render, so both loads are called and `skip` decides. For a company
  // with id "7" that the store lacks, only the second one asks, with ids ["7"]; without a value
  // neither does.
  useLoad(contacts.fetchContacts, ...ask('contact'))
  useLoad(companies.fetchCompanies, ...ask('company'))
  // The picker gets a selected customer only once the record and its name are known, and null
  // until then.
  const open = () =>
    navigationService.open({
      routeName: ROUTES.MODALS_CUSTOMERS_SELECT,
      params: {
        clearable,
        onSelectCustomer: reportTo(props),
        selectedCustomer: customer && name ? { name, id: customer.id, type: customer.type } : null,
        displayWarningBanner,
      },
    })
  // Removal depends on the value and not on the loaded record, so a reference can be taken off
  // even while its name is still absent.
  return (
    <SelectRow
      {...props}
      text={name}
      avatar={customer && <CustomerAvatar customer={customer} />}
      onPress={open}
      onRemove={clearable && value && (() => onChange(null))}
    />
  )
}

/**
 * The type decides which name fields exist: only a contact has the first and last name that the
 * second avatar takes.
 */
export const CustomerAvatar = ({ customer }: { customer: CustomerReference & Names }) =>
  customer.type === 'company' ? (
    <TableCell.Avatar type={customer.type} id={customer.id} />
  ) : (
    <TableCell.NamedAvatar id={customer.id} firstName={customer.first_name} lastName={customer.last_name} />
  )
