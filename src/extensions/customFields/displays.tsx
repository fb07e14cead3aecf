import { type ComponentType, type ReactNode, useEffect } from 'react'
import { type ImageSourcePropType, StyleSheet, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { getEntityName } from '@/core/users/entityName'
import { Chips, LinkedAvatar } from '@/extensions/customFields/parts'
import { type DisplayRow, isReference, type LinkedRecord, optionsOf, textOf } from '@/extensions/customFields/types'
import { apiDateToDate, dateToShortDateString } from '@/localisation/dates'
import { translate } from '@/localisation/translate'
import { actionCreators as products } from '@/records/products/actions'
import { productByIdSelectorFactory } from '@/records/products/selectors'
import type { CustomFieldType } from '@/records/types/customFields'
import { ActionButton } from '@/ui/buttons/ActionButton'
import { contactPerson, ContactType } from '@/ui/contactActions/contactPerson'
import { openExternalApp } from '@/ui/contactActions/openExternalApp'
import { TableCell } from '@/ui/rows/TableCell'
import { Body, Meta } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

type DisplayProps = Pick<DisplayRow, 'label' | 'value'>

interface LineProps {
  label: string
  children: ReactNode
  before?: ReactNode
  after?: ReactNode
  onPress?: () => void
}

const Line = ({ label, children, before, after, onPress }: LineProps) => (
  <TableCell onPress={onPress}>
    {before}
    <TableCell.TitleGroup>
      <TableCell.Title>
        <Meta>{label}</Meta>
      </TableCell.Title>
      <TableCell.Subtitle>{children}</TableCell.Subtitle>
    </TableCell.TitleGroup>
    {after}
  </TableCell>
)

const TextElement = ({ label, value }: DisplayProps) => (
  <Line label={label}>
    <Body>{textOf(value)}</Body>
  </Line>
)

const DateElement = ({ label, value }: DisplayProps) => (
  <TextElement label={label} value={dateToShortDateString(apiDateToDate(textOf(value)))} />
)

const BooleanField = ({ label, value }: DisplayProps) => (
  <TextElement label={label} value={translate(value ? 'alert.yes' : 'alert.no')} />
)

const MultiSelect = ({ label, value }: DisplayProps) => (
  <Line label={label}>
    <Chips options={optionsOf(value)} />
  </Line>
)

/** The whole line takes the press: the text alone is too low for a thumb. */
const Link = ({ label, value, open }: DisplayProps & { open: (text: string) => void }) => (
  <Line label={label} onPress={textOf(value) ? () => open(textOf(value)) : undefined}>
    <Body style={styles.link}>{textOf(value)}</Body>
  </Line>
)

const Url = (props: DisplayProps) => <Link {...props} open={openExternalApp} />

interface ChannelProps extends DisplayProps {
  type: ContactType
  icon: ImageSourcePropType
  action: string
}

function Channel({ type, icon, action, ...line }: ChannelProps) {
  const open = (text: string) => contactPerson(text, type)
  const text = textOf(line.value)
  return (
    <View style={styles.channel}>
      <View style={styles.channelLine}>
        <Link {...line} open={open} />
      </View>
      <ActionButton
        accessibilityLabel={`${action} ${text}`}
        icon={icon}
        onPress={() => open(text)}
        style={styles.button}
      />
    </View>
  )
}

const Telephone = (props: DisplayProps) => (
  <Channel {...props} type={ContactType.Call} icon={icons.phone} action={translate('contact.call')} />
)

const Email = (props: DisplayProps) => (
  <Channel {...props} type={ContactType.Mail} icon={icons.mail} action={translate('contact.mail')} />
)

const recordOf = (value: DisplayRow['value']): LinkedRecord | undefined => (isReference(value) ? value : undefined)

interface NamedProps extends DisplayProps {
  type: 'contact' | 'company' | 'user'
  open?: (id: string) => void
}

/** A record that isn't loaded has no name yet, but can be opened all the same. */
function Named({ label, value, type, open }: NamedProps) {
  const record = recordOf(value)
  if (!record) return <TextElement label={label} value={value} />
  return (
    <Line
      label={label}
      before={<LinkedAvatar type={type} record={record} />}
      after={open && <TableCell.Icon icon={icons.chevronRight} />}
      onPress={open && (() => open(record.id))}
    >
      <Body>{getEntityName(record)}</Body>
    </Line>
  )
}

const Contact = (props: DisplayProps) => (
  <Named
    {...props}
    type="contact"
    open={(id) => navigationService.push({ routeName: ROUTES.MENU_CONTACTS_DETAIL, params: { contactId: id } })}
  />
)

function Company(props: DisplayProps) {
  const dispatch = useDispatch()
  const open = (id: string) => {
    navigationService.push({ routeName: ROUTES.MENU_COMPANIES_DETAIL, params: { companyId: id } })
    dispatch(track(EVENTS.COMPANY.OPEN_DETAIL, SOURCES.CUSTOM_FIELD))
  }
  return <Named {...props} type="company" open={open} />
}

const User = (props: DisplayProps) => <Named {...props} type="user" />

function Product({ label, value }: DisplayProps) {
  const dispatch = useDispatch()
  const linked = recordOf(value)
  const id = linked?.id
  useEffect(() => {
    if (id) dispatch(products.fetchProductRequest(id))
  }, [dispatch, id])
  const product = useSelector(productByIdSelectorFactory(id))
  return product ? <TextElement label={label} value={product.name || product.code || ''} /> : null
}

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
  user: User,
  product: Product,
  url: Url,
  telephone: Telephone,
  email: Email,
  date: DateElement,
  boolean: BooleanField,
}

const styles = StyleSheet.create({
  link: { color: Tints.aquaDark },
  channel: { flexDirection: 'row', alignItems: 'center', paddingRight: Metrics.gridSize },
  channelLine: { flex: 1 },
  button: { borderWidth: 1, borderColor: Tints.neutral, backgroundColor: Tints.transparent },
})
