/*
 * Draws the lines of a detail screen by handing `DetailItem` a title, a content and, for the ways
 * to reach someone, buttons. Plain values come from the factory `itemOf`, which ties one property
 * name to one title; values that need a press, a choice of title or some formatting have a
 * component of their own. The order of the JSX attributes decides who wins: what stands before
 * `{...item}` is a default that the caller may replace, what stands after it is fixed. Titles set
 * here are translated while drawing, not when the module loads.
 */
import { StyleSheet } from 'react-native'
import { icons } from '@/common/assets/images'
import type { TranslationKey } from '@/localisation/catalogue'
import { format, formats } from '@/localisation/dates'
import { mapCurrencyToSymbol } from '@/localisation/money'
import { formatPercent } from '@/localisation/percent'
import { translate } from '@/localisation/translate'
import { addressTitleBasedOnType } from '@/ui/addresses/addressTexts'
import { RoundButtonContact } from '@/ui/buttons/RoundButton'
import { Metrics } from '@/ui/tokens/metrics'
import { DetailItem, type DetailItemProps } from './DetailItem'
import { isInvoicing } from './emailTypes'

// The titled values of detail screens: each names the property that holds its value, and knows how it is written.

type Value = DetailItemProps['content']
/**
 * Own properties replace those of the same name instead of being intersected with them.
 * `DetailItemEmail` relies on this: its `email` is a string, while the `email` it sets on
 * `DetailItem` is a flag.
 */
type Item<Own> = Omit<DetailItemProps, keyof Own> & Own

/**
 * Makes a component that moves the value from the property `name` to `content`. With `tags`, the
 * list ['VIP', 'VIP'] becomes the content, and the name it leaves free then carries the flag
 * `true` from `look`.
 */
const itemOf =
  <Name extends string>(
    name: Name,
    title: TranslationKey,
    look: Pick<DetailItemProps, 'highlighted' | 'tags' | 'content'> = {},
  ) =>
  (props: Item<{ readonly [K in Name]?: Value }>) => {
    // Taking the value out keeps it from reaching `DetailItem` under its own name as well. The
    // cast is there because the key is only known as the generic `Name`.
    const { [name]: content, ...item } = props as { [key: string]: Value }
    // `look` follows the caller's props and so overrules them. Its content is only a fallback for
    // null or undefined; an empty string from the caller stays as it is.
    return <DetailItem {...item} {...look} title={translate(title)} content={content ?? look.content} />
  }

export const DetailItemWebsite = itemOf('website', 'communication.website', { highlighted: true })
export const DetailItemTags = itemOf('tags', 'communication.tags', { tags: true })
export const DetailItemFax = itemOf('fax', 'communication.fax')
export const DetailItemVAT = itemOf('vat', 'communication.vat')
export const DetailItemDepartment = itemOf('department', 'invoices.department')
export const DetailItemInvoiceDate = itemOf('invoiceDate', 'invoices.invoice_date')
export const DetailItemPaidAt = itemOf('paidAt', 'invoices.paid_at')
export const DetailItemDueOn = itemOf('dueOn', 'invoices.due_on')
export const DetailItemAccountManager = itemOf('accountManager', 'communication.accountManager')
export const DetailItemRemarks = itemOf('remarks', 'communication.remarks')
export const DetailItemDescription = itemOf('description', 'communication.description')
export const DetailItemLanguage = itemOf('language', 'communication.language')
export const DetailItemIBAN = itemOf('iban', 'communication.iban')
export const DetailItemBIC = itemOf('bic', 'communication.bic')
export const DetailItemLocalBusinessNumber = itemOf('businessNumber', 'communication.business_number')
/**
 * The fallback makes a missing value an empty text here, where the items above pass on undefined.
 */
export const DetailItemSource = itemOf('source', 'communication.source', { content: '' })
export const DetailItemResponsibleUser = itemOf('responsible', 'communication.responsible', { content: '' })

interface ActionProps {
  icon: keyof typeof icons
  name: TranslationKey
  /**
   * When left out, the button is still drawn, but a press on it runs nothing.
   */
  onPress?: () => void
}

const Action = ({ icon, name, onPress }: ActionProps) => (
  <RoundButtonContact icon={icons[icon]} accessibilityLabel={translate(name)} onPress={onPress} style={styles.action} />
)

type Numbers = readonly string[]
/** Hands the value to what a press runs; nothing to run, nothing to press. */
const given = <T,>(run: ((value: T) => void) | undefined, value: T) => run && (() => run(value))

type PhoneProps = Item<{ phone: Numbers; onPhonePress?: (phone: Numbers) => void }>

/**
 * The handler gets the whole list, not one number: a press with ['1', '2'] passes both. An
 * `onPress` from the caller replaces the call for the row, but not for the button.
 */
export function DetailItemPhone({ phone, onPhonePress, ...item }: PhoneProps) {
  const call = given(onPhonePress, phone)
  return (
    <DetailItem
      onPress={call}
      {...item}
      highlighted
      title={translate('communication.phone')}
      content={phone}
      buttons={<Action icon="phone" name="contact.call" onPress={call} />}
    />
  )
}

type MobileProps = Item<{
  mobile: Numbers
  onTextPress?: (mobile: Numbers) => void
  onPhonePress?: (mobile: Numbers) => void
}>

export function DetailItemMobile({ mobile, onTextPress, onPhonePress, ...item }: MobileProps) {
  const text = given(onTextPress, mobile)
  const call = given(onPhonePress, mobile)
  // The row calls when it can and texts only when no `onPhonePress` was given; the two buttons
  // keep their own actions either way.
  return (
    <DetailItem
      onPress={call ?? text}
      {...item}
      highlighted
      title={translate('communication.mobile')}
      content={mobile}
      buttons={
        <>
          <Action icon="message" name="contact.text" onPress={text} />
          <Action icon="phone" name="contact.call" onPress={call} />
        </>
      }
    />
  )
}

type EmailProps = Item<{ email?: string; type: string; onEmailPress?: (email: string) => void }>

/**
 * `type` is taken out of the props because it only chooses the title: 'invoicing' gives the title
 * for invoices, any other type the general one.
 */
export function DetailItemEmail({ email = '', type, onEmailPress, ...item }: EmailProps) {
  const mail = given(onEmailPress, email)
  return (
    <DetailItem
      onPress={mail}
      {...item}
      email
      highlighted
      title={translate(isInvoicing(type) ? 'communication.invoice_mail' : 'communication.email')}
      content={email}
      buttons={<Action icon="mail" name="contact.mail" onPress={mail} />}
    />
  )
}

type AddressProps = Item<{ address?: string; type?: string; onAddressPress?: (address: string) => void }>

export function DetailItemAddress({ address = '', type, onAddressPress, ...item }: AddressProps) {
  const navigate = given(onAddressPress, address)
  return (
    <DetailItem
      onPress={navigate}
      {...item}
      title={addressTitleBasedOnType(type)}
      content={address}
      buttons={<Action icon="marker" name="contact.location" onPress={navigate} />}
    />
  )
}

/**
 * Only the two known values form a translation key of their own. Anything else, such as '?', falls
 * back to the key for unknown, so no key is built from unexpected data.
 */
export const DetailItemGender = ({ gender, ...item }: Item<{ gender: string }>) => (
  <DetailItem
    {...item}
    title={translate('communication.gender')}
    content={translate(gender === 'female' || gender === 'male' ? `gender.${gender}` : 'gender.unknown')}
  />
)

/**
 * A missing amount counts as 0 and is written as 0.00. Two decimals are always kept, so 5 without
 * a currency reads "€ 5.00".
 */
export const DetailItemMonetaryAmount = ({
  currency,
  amount,
  ...item
}: Item<{ currency?: string; amount?: number }>) => (
  <DetailItem
    {...item}
    title={translate('communication.amount')}
    content={`${mapCurrencyToSymbol(currency)} ${Number(amount ?? 0).toFixed(2)}`}
  />
)

type DateProps = Item<{ date: Date; dateFormat?: string }>

/**
 * Sets no title, so the caller passes one, or uses a wrapper such as `DetailItemClosingDate`,
 * whose title comes after the props and cannot be replaced.
 */
export const DetailItemDate = ({ date, dateFormat = formats.LONG_DATE, ...item }: DateProps) => (
  <DetailItem {...item} content={format(date, dateFormat)} />
)

export const DetailItemClosingDate = (props: DateProps) => (
  <DetailItemDate {...props} title={translate('communication.closing_date')} />
)

type PercentageProps = Item<{ percentage?: number }>

/**
 * Expects a fraction, not a number of percents: 0.07 is shown as 7%. A missing value counts as 0.
 */
export const DetailItemPercentage = ({ percentage = 0, ...item }: PercentageProps) => (
  <DetailItem {...item} content={formatPercent(percentage)} />
)

export const DetailItemProbability = (props: PercentageProps) => (
  <DetailItemPercentage {...props} title={translate('communication.probability')} />
)

const styles = StyleSheet.create({
  action: { marginHorizontal: Metrics.iconSize.xxsmall },
})
