import type { Locator, Page } from '@playwright/test'
import { expect, type SampleService, signIn } from './kit'

/** What many journeys look for and do. Screens below the one in front are hidden from roles. */

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })
export const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })
export const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true })
export const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true })
export const card = (page: Page, name: string | RegExp) => page.getByRole('group', { name, exact: true })
/** The row of a list that starts with this title. */
export const row = (page: Page, title: string) => button(page, new RegExp(`^${title}`))
export const press = (page: Page, name: string | RegExp) => button(page, name).click()
/** From a detail. The arrow of an overview is called "Menu". */
export const goBack = (page: Page) => button(page, 'Back to previous screen').last().click()

export async function openArea(page: Page, area: string) {
  await signIn(page)
  await tab(page, 'Menu').click()
  await button(page, area).click()
}

/** Rows are made as one scrolls, so the end comes in steps. */
export const scrollTo = (page: Page, target: Locator) =>
  expect(async () => {
    await page.mouse.move(200, 500)
    await page.mouse.wheel(0, 5000)
    await expect(target).toBeInViewport({ timeout: 200 })
  }).toPass()

/** The button below a picker's rows moves for as long as they are being made. A person waits until it rests. */
export const pressBelowRows = (page: Page, name: string) => button(page, name).dispatchEvent('click')

export const field = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name, exact: true })
export const save = (page: Page) => button(page, 'Save').click()

/** A prepared answer with which the service refuses one call. */
export const refusal = (call: string, title: string) => ({ call, status: 422, body: { errors: [{ title }] } })

export const answerAlert = (page: Page, name: string) =>
  page.getByRole('alertdialog').getByRole('button', { name }).click()

export async function confirmDeleting(page: Page, name: string) {
  await press(page, name)
  await answerAlert(page, 'Delete')
}

/** Drags from the middle of an element that has come to rest. */
export async function drag(page: Page, from: Locator, dx: number, dy: number) {
  await from.hover()
  const { x, y, width, height } = (await from.boundingBox())!
  await page.mouse.down()
  await page.mouse.move(x + width / 2 + dx, y + height / 2 + dy, { steps: 8 })
  await page.mouse.up()
}

export async function photograph(page: Page, opener = 'Scan a business card') {
  await press(page, opener)
  await press(page, 'Take picture')
  await press(page, 'Use Photo')
}

export async function logCallAs(page: Page, outcome: string) {
  await press(page, /^Call outcome/)
  await press(page, outcome)
  await expect(button(page, new RegExp(`^Call outcome.*${outcome}`))).toBeVisible()
  await save(page)
}

/** From the editor of a work order, whose document has to hold these texts. */
export async function signAndSend(page: Page, texts: string[]) {
  await press(page, 'Finalise')
  await press(page, 'Sign')
  await drag(page, page.getByRole('img', { name: 'Add signature' }), 80, 20)
  await press(page, 'Finalise')
  const document = page.locator('canvas').filter({ visible: true }).first()
  for (const text of [...texts, 'Signed by the customer']) await expect(document).toContainText(text)
  await press(page, 'Send')
  await expect(shown(page, 'Work order sent')).toBeVisible()
}

/** Leaves the app for another one, or comes back to it. */
export const setVisibility = (page: Page, state: 'hidden' | 'visible') =>
  page.evaluate((value) => {
    Object.defineProperty(document, 'visibilityState', { value, configurable: true })
    document.dispatchEvent(new Event('visibilitychange'))
  }, state)

/** What a colleague does while the phone lies in a pocket. */
export async function changeWhileAway(page: Page, service: SampleService, kind: string, id: string, fields: object) {
  await setVisibility(page, 'hidden')
  const stored = (await service.getRecords<{ id: string }>(kind)).find((record) => record.id === id)
  await service.putRecords(kind, [{ ...stored, id, ...fields }])
  await page.evaluate(() => {
    const { now } = Date
    Date.now = () => now() + 60_000
  })
  await setVisibility(page, 'visible')
}

/** Only what the device reports: replies still get through. */
export const setOnline = (page: Page, isOnline: boolean) =>
  page.evaluate((value) => {
    Object.defineProperty(navigator, 'onLine', { value, configurable: true })
    window.dispatchEvent(new Event(value ? 'online' : 'offline'))
  }, isOnline)

/** The no-internet screen comes, and goes again. */
export async function loseConnectionBriefly(page: Page) {
  await setOnline(page, false)
  await expect(shown(page, 'No internet connection')).toBeVisible()
  await setOnline(page, true)
  await expect(shown(page, 'No internet connection')).toBeHidden()
}

/** A moment as the service writes it. */
export const iso = (time: number | string) => new Date(time).toISOString().replace(/\.\d+Z/, '+00:00')
export const inHours = (hours: number) => iso(Date.now() + hours * 3_600_000)
export const euro = (amount: number) => ({ amount, currency: 'EUR' })

/** A zone where it is about noon now: for what runs on the service's clock, so that no day ends meanwhile. */
export function zoneAtNoon() {
  const hoursBehind = new Date().getUTCHours() - 12
  return `Etc/GMT${hoursBehind < 0 ? '' : '+'}${hoursBehind}`
}

export async function quickAdd(page: Page, kind: string) {
  await press(page, 'Add item')
  await press(page, kind)
}

/** Keeps the calls of one name from the service until the function that it gives is called. */
export async function holdBack(page: Page, call: string) {
  let letThrough = () => {}
  const held = new Promise<void>((resolve) => (letThrough = resolve))
  await page.route(`**/api/${call}`, (route) => held.then(() => route.continue()))
  return letThrough
}

/** Opens a picker or a list of choices, and takes one. */
export async function pick(page: Page, opener: RegExp, choice: string | RegExp) {
  await press(page, opener)
  await press(page, choice)
}

/** A double press whose second half comes when the first has had its effect, and lands on whatever lies there then. */
export async function pressTwice(page: Page, target: Locator, effect: Locator) {
  await target.click()
  await expect(effect).toBeVisible()
  await page.mouse.down({ clickCount: 2 })
  await page.mouse.up({ clickCount: 2 })
}
