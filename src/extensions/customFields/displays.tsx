/*
 * Shows the value of a custom field as a read-only row, with one component per type chosen from
 * the table at the end. The components turn the raw value into text, options or a linked record,
 * and several fall back to plain text when there is nothing to open. Links, telephone numbers and
 * e-mail addresses open on a press. Only the product asks for its own record; the other linked
 * rows show what the value already holds.
 */
import { type ComponentType, useEffect } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { openRecord } from '@/core/navigation/openRecord'
import { Chips, LinkedAvatar } from '@/extensions/customFields/parts'
import { type DisplayRow, nameOfLinked, optionsOf, recordOf, textOf, valueText } from '@/extensions/customFields/types'
import { translate } from '@/localisation/translate'
import { actionCreators as products } from '@/records/products/actions'
import { productByIdSelectorFactory } from '@/records/products/selectors'
import type { CustomFieldType } from '@/records/types/customFields'
import { contactPerson, ContactType } from '@/ui/contactActions/contactPerson'
import { openExternalApp } from '@/ui/contactActions/openExternalApp'
import { DetailRow, RecordRow, RowButton } from '@/ui/detail/rows'
import { TableCell } from '@/ui/rows/TableCell'
import { Meta } from '@/ui/text/typography'

type DisplayProps = Pick<DisplayRow, 'label' | 'type' | 'value'>

/**
 * Formats by type, and is also the fallback of the rows below, which pass it their props
 * unchanged.
 */
const TextElement = ({ label, type, value }: DisplayProps) => <DetailRow label={label} value={valueText(type, value)} />

const MultiSelect = ({ label, value }: DisplayProps) => (
  <TableCell>
    <TableCell.TitleGroup>
      <TableCell.Title>
        <Meta>{label}</Meta>
      </TableCell.Title>
      <TableCell.Subtitle>
        <Chips options={optionsOf(value)} />
      </TableCell.Subtitle>
    </TableCell.TitleGroup>
  </TableCell>
)

/**
 * Without text the row gets no `onPress`, so an empty link can't be pressed.
 */
function Url({ label, value }: DisplayProps) {
  const url = textOf(value)
  return <DetailRow label={label} value={url} onPress={url ? () => openExternalApp(url) : undefined} />
}

/** A telephone number or an e-mail address. */
function Channel(props: DisplayProps) {
  const { label, type, value } = props
  const text = textOf(value)
  // An empty value leaves nothing to call or mail, so it gets no button either.
  if (!text) return <TextElement {...props} />
  const isPhone = type === 'telephone'
  const open = () => contactPerson(text, isPhone ? ContactType.Call : ContactType.Mail)
  const action = translate(isPhone ? 'contact.call' : 'contact.mail')
  return (
    <DetailRow label={label} value={text} onPress={open}>
      <RowButton icon={isPhone ? icons.phone : icons.mail} label={`${action} ${text}`} onPress={open} />
    </DetailRow>
  )
}

/** A record that isn't loaded has no name yet, but can be opened all the same. */
function Linked({ open, ...props }: DisplayProps & { open?: (id: string) => void }) {
  // `open` is kept out of `props`, so the fallback gets display props only. Users come without it,
  // and their row can't be pressed.
  const { label, type, value } = props
  const record = recordOf(value)
  if (!record) return <TextElement {...props} />
  return (
    <RecordRow
      avatar={<LinkedAvatar type={type} record={record} />}
      label={label}
      name={nameOfLinked(record)}
      onPress={open && (() => open(record.id))}
    />
  )
}

const Contact = (props: DisplayProps) => <Linked {...props} open={(id) => openRecord({ type: 'contact', id })} />

function Company(props: DisplayProps) {
  const dispatch = useDispatch()
  const open = (id: string) => {
    openRecord({ type: 'company', id })
    dispatch(track(EVENTS.COMPANY.OPEN_DETAIL, SOURCES.CUSTOM_FIELD))
  }
  return <Linked {...props} open={open} />
}

function Product(props: DisplayProps) {
  const dispatch = useDispatch()
  // The effect hangs on the id and not on the value, so a new object for the same product doesn't
  // load it again.
  const id = recordOf(props.value)?.id
  useEffect(() => {
    if (id) dispatch(products.fetchProduct.request(id))
  }, [dispatch, id])
  // It also comes with the other linked records, whose failure has "Retry".
  const name = nameOfLinked(useSelector(productByIdSelectorFactory(id)) ?? recordOf(props.value))
  // Until a name is known there is no row at all, rather than one with an empty value. The product
  // in the store goes before the one in the value.
  return name ? <TextElement {...props} value={name} /> : null
}

/**
 * The record must name every `CustomFieldType`, so a new type doesn't compile until it has a
 * display. `CustomFields` also uses the keys to skip types it can't show.
 */
export const customFieldDisplaysByType: Record<CustomFieldType, ComponentType<DisplayProps>> = {
  single_line: TextElement,
  multi_line: TextElement,
  single_select: TextElement,
  integer: TextElement,
  number: TextElement,
  money: TextElement,
  auto_increment: TextElement,
  multi_select: MultiSelect,
  contact: Contact,
  company: Company,
  user: Linked,
  product: Product,
  url: Url,
  telephone: Channel,
  email: Channel,
  date: TextElement,
  boolean: TextElement,
}
