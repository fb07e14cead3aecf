import { translate } from '@/localisation/translate'
import { isAndroidLook, systemVersion } from '@/platform/device'
import { showActionSheet, showAlert } from '@/platform/dialogs'
import { openAddress } from '@/platform/links'
import { navigateToLocation } from './navigateToLocation'
import { showCannotOpen } from './openExternalApp'

export const ContactType = { Call: 1, Text: 2, Mail: 3, Location: 4 } as const
export type ContactType = (typeof ContactType)[keyof typeof ContactType]

interface Options {
  /** The user was asked and chose not to go on, or the phone has nothing that takes the value. */
  onCancel?: () => void
}

/**
 * Hands a phone number, e-mail address or street address to the app that is made for it. One value is confirmed first
 * where the phone does not ask by itself; of several values the user chooses one.
 */
export function contactPerson(
  value: string | readonly string[] | null | undefined,
  type: ContactType,
  options: Options = {},
): void {
  const values = typeof value === 'string' ? [value] : (value ?? [])
  const [first] = values
  if (values.length > 1) chooseValue(values, type, options)
  else if (first) contactOne(first, type, options)
}

function chooseValue(values: readonly string[], type: ContactType, options: Options) {
  showActionSheet({
    title: actionTitle(type),
    options: values.map((value) => ({ text: value, onPress: () => contactAction(type, value, options) })),
    cancelText: isAndroidLook ? undefined : translate('alert.cancel'),
    onCancel: options.onCancel,
  })
}

function contactOne(value: string, type: ContactType, options: Options) {
  // From this version on iOS asks "Call ...?" itself.
  const isAskedByPhone = type === ContactType.Call && !isAndroidLook && systemVersion >= 10.3
  if (isAskedByPhone || type === ContactType.Location) return contactAction(type, value, options)
  showAlert({
    title: actionTitle(type),
    message: value,
    buttons: [
      { text: translate('alert.cancel'), style: 'cancel', onPress: options.onCancel },
      { text: actionTitle(type), onPress: () => contactAction(type, value, options) },
    ],
    cancelable: false,
  })
}

function actionTitle(type: ContactType): string {
  switch (type) {
    case ContactType.Call:
      return translate('contact.call')
    case ContactType.Text:
      return translate('contact.text')
    case ContactType.Mail:
      return translate('contact.mail')
    case ContactType.Location:
      return translate('contact.location')
  }
}

function contactAction(type: ContactType, value: string, { onCancel }: Options): void {
  if (!value) return
  if (type === ContactType.Location) return navigateToLocation(value)
  const address = contactAddress(type, value)
  openAddress(address).catch(() => {
    showCannotOpen(address)
    onCancel?.()
  })
}

function contactAddress(type: ContactType, value: string) {
  // Blanks only make a number readable; a dialer may stop at the first one. "(0)" is dialled only within the country.
  const number = () =>
    encodeURIComponent(value.replace(/\s/g, '').replace(/^((?:\+|00)\d{1,3})\(0\)/, '$1')).replaceAll('%2B', '+')
  if (type === ContactType.Call) return `tel:${number()}`
  if (type === ContactType.Text) return `sms:${number()}`
  return `mailto:${encodeURIComponent(value.trim()).replaceAll('%40', '@')}`
}

interface AddressLines {
  readonly line_1?: string | null
  readonly postal_code?: string | null
  readonly city?: string | null
}

/** The one line that maps apps search for. */
export const formatAddressForExternalApps = ({ line_1, postal_code, city }: AddressLines): string =>
  [line_1, postal_code, city].filter(Boolean).join(', ')
