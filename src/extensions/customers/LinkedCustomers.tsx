import { Fragment, type ReactNode } from 'react'
import { useSelector } from 'react-redux'
import { getEntityName } from '@/core/users/entityName'
import { pickCustomer } from '@/extensions/customers/pickCustomer'
import { CustomerAvatar } from '@/forms/select/SelectCustomerField'
import { AddRow, SelectRow } from '@/forms/select/SelectRow'
import { translate } from '@/localisation/translate'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import type { CustomerReference, Identified } from '@/records/types/common'

/** The others stay in the value. */
const SHOWN = 10

interface LinkedCustomersProps<Entry> {
  type: CustomerReference['type']
  entries: readonly Entry[]
  /** A customer that was picked comes first, as its bare id. */
  onChange: (entries: readonly (Entry | Identified)[]) => void
  addText: string
  /** Draws the fields of an entry, under its name. */
  children?: (entry: Entry) => ReactNode
}

/** In a form: the companies of a contact, or the contacts of a company. Each is there once. */
export function LinkedCustomers<Entry extends Identified>(props: LinkedCustomersProps<Entry>) {
  const { type, entries, onChange, addText, children } = props
  function add({ id }: Identified) {
    if (!entries.some((entry) => entry.id === id)) onChange([{ id }, ...entries])
  }
  return (
    <>
      {entries.slice(0, SHOWN).map((entry) => (
        <Fragment key={entry.id}>
          <LinkedCustomer
            type={type}
            id={entry.id}
            onRemove={() => onChange(entries.filter(({ id }) => id !== entry.id))}
          />
          {children?.(entry)}
        </Fragment>
      ))}
      <AddRow text={addText} onPress={() => pickCustomer(type, add)} />
    </>
  )
}

function LinkedCustomer({ type, id, onRemove }: CustomerReference & { onRemove: () => void }) {
  const customer = useSelector(customerByIdAndTypeSelectorFactory({ type, id }))
  return (
    <SelectRow
      text={customer ? getEntityName(customer) : translate(type === 'company' ? 'company.company' : 'contact.contact')}
      avatar={<CustomerAvatar customer={customer ?? { type, id }} />}
      icon={null}
      onRemove={onRemove}
    />
  )
}
