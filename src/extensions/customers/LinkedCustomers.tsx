import { Fragment, type ReactNode } from 'react'
import { useSelector } from 'react-redux'
import { getEntityName } from '@/core/users/entityName'
import { pickCustomer } from '@/extensions/customers/pickCustomer'
import { FormSection } from '@/forms/FormSection'
import type { Binding } from '@/forms/kit/types'
import { CustomerAvatar } from '@/forms/select/SelectCustomerField'
import { AddRow, SelectRow } from '@/forms/select/SelectRow'
import { translate } from '@/localisation/translate'
import type { CompanyEntry, LinkChange } from '@/records/contacts/types'
import { customerByIdAndTypeSelectorFactory, seesCustomerSelectorFactory } from '@/records/customers/selectors'
import type { CustomerReference, Identified } from '@/records/types/common'

/** The others stay as they are. */
const SHOWN = 10

interface LinkedCustomersProps extends Binding<readonly LinkChange[]> {
  type: CustomerReference['type']
  section: string
  title: string
  /** The links as they are stored, over which the value shows. */
  stored: readonly CompanyEntry[]
  addText: string
  /** Draws the fields of a link, under its name. */
  children?: (link: CompanyEntry, onChange: (change: LinkChange) => void) => ReactNode
}

/**
 * A section of its own: the companies of a contact, or the contacts of a company. A new one comes first. Who may not see
 * those can only change what is linked already.
 */
export function LinkedCustomers(props: LinkedCustomersProps) {
  const { type, section, title, stored, value, onChange, addText, children } = props
  const maySeeOthers = useSelector(seesCustomerSelectorFactory({ type }))
  const changes = value ?? []
  const changeOf = (id: string) => changes.find((change) => change.id === id)
  const added = changes.filter(({ id }) => !stored.some((link) => link.id === id))
  const links = [...added, ...stored.map((link) => ({ ...link, ...changeOf(link.id) }))].filter(
    ({ isRemoved }: LinkChange) => !isRemoved,
  )
  const change = (next: LinkChange) =>
    onChange(changeOf(next.id) ? changes.map((one) => (one.id === next.id ? next : one)) : [next, ...changes])
  const add = ({ id }: Identified) => links.some((link) => link.id === id) || change({ id })
  if (!maySeeOthers && links.length === 0) return null
  return (
    <FormSection name={section} title={title}>
      {links.slice(0, SHOWN).map((link, place) => (
        // A contact may have several functions in one company.
        <Fragment key={`${link.id} ${links.slice(place).filter(({ id }) => id === link.id).length}`}>
          <LinkedCustomer type={type} id={link.id} onRemove={() => change({ id: link.id, isRemoved: true })} />
          {children?.(link, change)}
        </Fragment>
      ))}
      {maySeeOthers && <AddRow text={addText} onPress={() => pickCustomer(type, add)} />}
    </FormSection>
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
