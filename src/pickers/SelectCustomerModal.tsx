/*
 * Lets the user choose one customer, with a tab for each kind on offer. The offers are settled
 * first, and they decide both which list gets a query and which tab is there. The tabs share one
 * search over the two lists. The choice goes to `onSelectCustomer`, which gets null when it is
 * cleared.
 */
import { useSelector } from 'react-redux'
import { createQuery } from '@/core/kit/pagedList'
import { translate } from '@/localisation/translate'
import { without } from '@/pickers/generic/items'
import { PickerRow, PinnedRow } from '@/pickers/generic/rows'
import { SingleSelect } from '@/pickers/generic/SingleSelect'
import type { SelectCustomerParams } from '@/pickers/params'
import { personLook } from '@/pickers/people'
import { customerLists } from '@/pickers/search/selectors'
import { searchAll, useOnClose, usePickerList } from '@/pickers/search/usePickerList'
import { seesCustomerSelectorFactory } from '@/records/customers/selectors'
import type { Customer } from '@/records/types/people'
import { TableCell } from '@/ui/rows/TableCell'

/**
 * The customer that the caller hands in, without the empty values. Rows of the lists are drawn
 * through the same function, so a `Customer` must fit this type too.
 */
type Shown = NonNullable<SelectCustomerParams['selectedCustomer']>

const queryFor = (term = '') => createQuery(term)

export function SelectCustomerModal(props: SelectCustomerParams) {
  const { title, customerType = 'both', onSelectCustomer, selectedCustomer, clearable, displayWarningBanner } = props
  // Of both kinds only those that the user may see: the tab of the other would find nothing.
  const seen = {
    contact: useSelector(seesCustomerSelectorFactory({ type: 'contact' })),
    company: useSelector(seesCustomerSelectorFactory({ type: 'company' })),
  }
  // A caller that names one kind gets that kind alone, whatever `seen` holds: "company" gives
  // contacts false and companies true. Only "both" depends on what the user may see.
  const isOffered = (type: Customer['type']) => (customerType === 'both' ? seen[type] : customerType === type)
  const offers = { contacts: isOffered('contact'), companies: isOffered('company') }
  // Hooks must run in the same order at each drawing, so both lists are set up even if one isn't
  // offered. That one gets undefined in place of a query.
  const contacts = usePickerList(customerLists.contacts, offers.contacts ? queryFor : undefined)
  const companies = usePickerList(customerLists.companies, offers.companies ? queryFor : undefined)
  useOnClose(() => [contacts, companies].forEach(({ reset }) => reset()))

  // The list's own tab state is spread first, so the fields named after it win.
  const tabOf = (list: typeof contacts | typeof companies, label: string) => ({
    ...list.tab,
    title: label,
    data: without<Customer>(list.rows, selectedCustomer),
    renderItem: renderCustomer,
    onSearch: searchAll(contacts, companies),
  })
  return (
    <SingleSelect<Customer, Shown>
      title={title ?? translate('deal.choose_customer')}
      tabs={{
        ...(offers.contacts && { contacts: tabOf(contacts, translate('general.contacts')) }),
        ...(offers.companies && { companies: tabOf(companies, translate('general.companies')) }),
      }}
      onSelect={onSelectCustomer}
      onClear={() => onSelectCustomer(null)}
      selectedItem={selectedCustomer}
      renderSelectedItem={(customer, clear) => (
        <PinnedRow {...lookOf(customer)} onClear={clearable ? clear : undefined} />
      )}
      displayWarningBanner={displayWarningBanner}
    />
  )
}

/**
 * A company without a name gets an empty title. Any other type is drawn as a person, from the
 * three name fields.
 */
const lookOf = ({ type, id, name, first_name, last_name }: Shown) =>
  type === 'company'
    ? { title: name ?? '', avatar: <TableCell.Avatar type="company" id={id} /> }
    : personLook({ id, name, first_name, last_name })

const renderCustomer = (customer: Customer) => <PickerRow {...lookOf(customer)} />
