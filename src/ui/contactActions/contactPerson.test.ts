/*
 * Runs the contact code for real, from the value up to the address that is handed to the phone;
 * only the device, the dialogs and the links are replaced. Dialogs are collected in `alerts` and
 * `sheets` instead of being drawn, and `press` plays the user by running the handler behind a
 * text. The outcome is then read from the `links` mocks. Tests share all this state, so it is put
 * back before each of them.
 */
import type { ActionSheet, AlertDialog } from '@/platform/dialogs.types'
import { contactPerson, ContactType, formatAddressForExternalApps } from './contactPerson'
import { openExternalApp, showErrorAlert } from './openExternalApp'

/**
 * The mock reads this object through getters, so a test can change the platform after the modules
 * have been loaded.
 */
const phone = { isAndroidLook: true, systemVersion: 14 }
jest.mock('@/platform/device', () => ({
  get isAndroidLook() {
    return phone.isAndroidLook
  },
  get systemVersion() {
    return phone.systemVersion
  },
}))

const alerts: AlertDialog[] = []
const sheets: ActionSheet[] = []
jest.mock('@/platform/dialogs', () => ({
  showAlert: (alert: AlertDialog) => alerts.push(alert),
  showActionSheet: (sheet: ActionSheet) => sheets.push(sheet),
}))

/**
 * The mocked functions look `links` up only when they are called, because the factory may run
 * before this constant has its value.
 */
const links = { canOpenAddress: jest.fn(), openAddress: jest.fn(), isAppInstalled: jest.fn() }
jest.mock('@/platform/links', () => ({
  canOpenAddress: (address: string) => links.canOpenAddress(address),
  openAddress: (address: string) => links.openAddress(address),
  isAppInstalled: (app: object) => links.isAppInstalled(app),
}))

/**
 * Promise callbacks that are already queued run before `setImmediate` fires, so a chain of awaits
 * on the mocks is finished by then.
 */
const settled = () => new Promise(setImmediate)
/**
 * Looks in the latest sheet first, then in the latest alert. A text that neither offers presses
 * nothing and raises no error, so the expectation afterwards has to notice it.
 */
const press = async (text: string) => {
  const choices = [...(sheets.at(-1)?.options ?? []), ...(alerts.at(-1)?.buttons ?? [])]
  choices.find((choice) => choice.text === text)?.onPress?.()
  await settled()
}

// The arrays are emptied in place because the mocks keep pushing to these same ones. Resetting
// also drops a failure set by an earlier test; by default the phone can open everything and has
// every app.
beforeEach(() => {
  Object.assign(phone, { isAndroidLook: true, systemVersion: 14 })
  alerts.length = sheets.length = 0
  links.canOpenAddress.mockReset().mockResolvedValue(true)
  links.openAddress.mockReset().mockResolvedValue(undefined)
  links.isAppInstalled.mockReset().mockResolvedValue(true)
})

// In the first row the blanks go, then "(0)" after +32, then # becomes %23 while the plus is
// restored: +3247012%233. Without a country code in front, "(0)" stays. In the mail row only @ is
// restored, so "?bcc=" remains part of the address instead of starting a list of headers.
test.each([
  [ContactType.Call, 'Call', '+32 (0)470 12#3', 'tel:+3247012%233'],
  [ContactType.Call, 'Call', '0032 (0) 9 204', 'tel:00329204'],
  [ContactType.Call, 'Call', '(0)9 204', 'tel:(0)9204'],
  [ContactType.Text, 'Text', '0470 12 34 56', 'sms:0470123456'],
  [ContactType.Mail, 'Mail', 'jan+1@a.be?bcc=x@b.be', 'mailto:jan%2B1@a.be%3Fbcc%3Dx@b.be'],
])('one value of type %p is confirmed, then handed over encoded', async (type, title, value, address) => {
  contactPerson([value], type)
  expect(alerts).toEqual([expect.objectContaining({ title, message: value, cancelable: false })])
  expect(links.openAddress).not.toHaveBeenCalled()
  await press(title)
  expect(links.openAddress.mock.calls).toEqual([[address]])
})

// 17.2 is above the 10.3 from which the app's own question is left out. The address is handed over
// within the call itself, so nothing has to be awaited.
test('iOS asks by itself before it calls', () => {
  Object.assign(phone, { isAndroidLook: false, systemVersion: 17.2 })
  contactPerson('0470', ContactType.Call)
  expect(alerts).toEqual([])
  expect(links.openAddress).toHaveBeenCalledWith('tel:0470')
})

test('of two numbers the user chooses one, without another question', async () => {
  contactPerson(['1', '2'], ContactType.Call)
  expect(sheets).toEqual([expect.objectContaining({ title: 'Call', cancelText: undefined })])
  await press('2')
  expect(links.openAddress).toHaveBeenCalledWith('tel:2')
})

// The first cancel comes from an alert button, the second from the sheet's own `onCancel`. The
// third press still finds "2" in that sheet; the opening is refused, which shows the error and
// reports the cancel as well.
test('says when nobody was reached: the user did not go on, or the phone could not', async () => {
  const onCancel = jest.fn()
  contactPerson('1', ContactType.Call, { onCancel })
  await press('Cancel')
  contactPerson(['1', '2'], ContactType.Call, { onCancel })
  sheets.at(-1)?.onCancel?.()
  expect(onCancel).toHaveBeenCalledTimes(2)
  expect(links.openAddress).not.toHaveBeenCalled()

  links.openAddress.mockRejectedValue(new Error('no dialer'))
  await press('2')
  expect(onCancel).toHaveBeenCalledTimes(3)
  expect(alerts.at(-1)).toMatchObject({ title: 'Error' })
})

// A lone empty string and a list holding one take the same path: the first value is falsy, so no
// dialog is made.
test('nothing to contact, nothing happens', () => {
  for (const value of ['', [], [''], null, undefined]) contactPerson(value, ContactType.Call)
  expect([alerts, sheets]).toEqual([[], []])
})

// An address skips the confirmation, as the choice of an app already is a question. The system's
// maps app is missing from the sheet because the phone has the Android look. In the last row the
// store page replaces the waze: address.
test.each([
  ['Google Maps', true, 'https://www.google.com/maps/search/?api=1&query=Kerkstraat%201%20%26%202'],
  ['Waze', true, 'waze://?q=Kerkstraat%201%20%26%202'],
  ['Waze', false, 'http://play.google.com/store/apps/details?id=com.waze'],
])('an address goes to %s (installed: %p)', async (app, isInstalled, address) => {
  links.isAppInstalled.mockResolvedValue(isInstalled)
  contactPerson('Kerkstraat 1 & 2', ContactType.Location)
  expect(alerts).toEqual([])
  expect(sheets[0]?.options.map((option) => option.text)).toEqual(['Google Maps', 'Waze'])
  await press(app)
  expect(links.openAddress.mock.calls).toEqual([[address]])
})

test.each([
  ['www.site.be', 'http://www.site.be'],
  ['HTTPS://site.be/Plan', 'https://site.be/Plan'],
  ['javascript:alert(1)', 'http://javascript:alert(1)'],
])('%p opens as %p', async (url, target) => {
  openExternalApp(url)
  await settled()
  expect(links.openAddress).toHaveBeenCalledWith(target)
})

test.each([
  ['the phone knows no app for it', () => links.canOpenAddress.mockResolvedValue(false)],
  ['the question fails', () => links.canOpenAddress.mockRejectedValue(new Error('no'))],
  ['the opening fails', () => links.openAddress.mockRejectedValue(new Error('no'))],
])('the user reads that an address did not open: %s', async (_why, fail) => {
  fail()
  openExternalApp('site.be')
  await settled()
  expect(alerts).toEqual([
    expect.objectContaining({ title: 'Error', message: "Don't know how to open URI: http://site.be" }),
  ])
})

// The empty postal code is filtered out before joining; otherwise two commas would follow each
// other.
test('an alert without words is not shown; an address is its filled lines', () => {
  showErrorAlert('', undefined)
  expect(alerts).toEqual([])
  expect(formatAddressForExternalApps({ line_1: 'Kerkstraat 1', postal_code: '', city: 'Gent' })).toBe(
    'Kerkstraat 1, Gent',
  )
})
