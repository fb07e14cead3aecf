import { type ComponentType, useEffect } from 'react'
import type { ImageSourcePropType } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { openRecord } from '@/core/navigation/openRecord'
import { getEntityName } from '@/core/users/entityName'
import { Chips, LinkedAvatar } from '@/extensions/customFields/parts'
import { type DisplayRow, numberOf, optionsOf, recordOf, textOf } from '@/extensions/customFields/types'
import { apiDateToDate, dateToShortDateString } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { actionCreators as products } from '@/records/products/actions'
import { productByIdSelectorFactory } from '@/records/products/selectors'
import type { CustomFieldType } from '@/records/types/customFields'
import { contactPerson, ContactType } from '@/ui/contactActions/contactPerson'
import { openExternalApp } from '@/ui/contactActions/openExternalApp'
import { DetailRow, RecordRow, RowButton } from '@/ui/detail/rows'
import { TableCell } from '@/ui/rows/TableCell'
import { Meta } from '@/ui/text/typography'

type DisplayProps = Pick<DisplayRow, 'label' | 'value'>

const TextElement = ({ label, value }: DisplayProps) => <DetailRow label={label} value={textOf(value)} />

const NumberElement = ({ label, value }: DisplayProps) => <DetailRow label={label} value={numberOf(value)} />

const DateElement = ({ label, value }: DisplayProps) => (
  <TextElement label={label} value={dateToShortDateString(apiDateToDate(textOf(value)))} />
)

const BooleanField = ({ label, value }: DisplayProps) => (
  <TextElement label={label} value={translate(value ? 'alert.yes' : 'alert.no')} />
)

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

function Url({ label, value }: DisplayProps) {
  const url = textOf(value)
  return <DetailRow label={label} value={url} onPress={url ? () => openExternalApp(url) : undefined} />
}

interface ChannelProps extends DisplayProps {
  type: ContactType
  icon: ImageSourcePropType
  action: string
}

function Channel({ label, value, type, icon, action }: ChannelProps) {
  const text = textOf(value)
  if (!text) return <TextElement label={label} value={text} />
  const open = () => contactPerson(text, type)
  return (
    <DetailRow label={label} value={text} onPress={open}>
      <RowButton icon={icon} label={`${action} ${text}`} onPress={open} />
    </DetailRow>
  )
}

const Telephone = (props: DisplayProps) => (
  <Channel {...props} type={ContactType.Call} icon={icons.phone} action={translate('contact.call')} />
)

const Email = (props: DisplayProps) => (
  <Channel {...props} type={ContactType.Mail} icon={icons.mail} action={translate('contact.mail')} />
)

interface NamedProps extends DisplayProps {
  type: 'contact' | 'company' | 'user'
  open?: (id: string) => void
}

/** A record that isn't loaded has no name yet, but can be opened all the same. */
function Named({ label, value, type, open }: NamedProps) {
  const record = recordOf(value)
  if (!record) return <TextElement label={label} value={value} />
  return (
    <RecordRow
      avatar={<LinkedAvatar type={type} record={record} />}
      label={label}
      name={getEntityName(record)}
      onPress={open && (() => open(record.id))}
    />
  )
}

const Contact = (props: DisplayProps) => (
  <Named {...props} type="contact" open={(id) => openRecord({ type: 'contact', id })} />
)

function Company(props: DisplayProps) {
  const dispatch = useDispatch()
  const open = (id: string) => {
    openRecord({ type: 'company', id })
    dispatch(track(EVENTS.COMPANY.OPEN_DETAIL, SOURCES.CUSTOM_FIELD))
  }
  return <Named {...props} type="company" open={open} />
}

const User = (props: DisplayProps) => <Named {...props} type="user" />

function Product({ label, value }: DisplayProps) {
  const dispatch = useDispatch()
  const id = recordOf(value)?.id
  useEffect(() => {
    if (id) dispatch(products.fetchProduct.request(id))
  }, [dispatch, id])
  // It also comes with the other linked records, whose failure has "Retry".
  const product = useSelector(productByIdSelectorFactory(id)) ?? recordOf(value)
  const name = product?.name || product?.code
  return name ? <TextElement label={label} value={name} /> : null
}

export const customFieldDisplaysByType: Record<CustomFieldType, ComponentType<DisplayProps>> = {
  single_line: TextElement,
  multi_line: TextElement,
  single_select: TextElement,
  integer: TextElement,
  number: NumberElement,
  money: NumberElement,
  auto_increment: TextElement,
  multi_select: MultiSelect,
  contact: Contact,
  company: Company,
  user: User,
  product: Product,
  url: Url,
  telephone: Telephone,
  email: Email,
  date: DateElement,
  boolean: BooleanField,
}
