/*
 * Drives a browser through starting, restoring, losing and ending a session against a sample
 * service whose answers can be bent. A test prepares a refusal, a delay or changed data through
 * `service`, acts on the page, and then checks the screen, the service's log of calls, or both.
 * Preparations have to stand before the step that makes the call, or that call gets the ordinary
 * answer. The log also holds the calls of the login, so several tests note its length and read
 * from there.
 */
import type { Page } from '@playwright/test'
import { expect, pressSignIn, type SampleService, signIn, test } from './kit'
import {
  answerAlert,
  button,
  field,
  heading,
  holdBack,
  openArea,
  press,
  save,
  setVisibility,
  shown,
  tab,
} from './steps'

/**
 * Login and renewal go to the same address; the grant type in the body tells them apart. The cast
 * checks nothing, and a call without a body would throw here, so filter on the token call first.
 */
const refreshes = ({ body }: { body: unknown }) => (body as { grant_type: string }).grant_type === 'refresh_token'

test(
  'the first login opens the day, a later start restores the session with one refresh',
  { tag: '@phones' },
  async ({ page, service }) => {
    await signIn(page)
    await expect(page.getByText('Today')).toBeVisible()

    // Where the log stands before the reload. Without it the count below would take in what the
    // first login did.
    const seen = (await service.calls()).length
    await page.reload()
    await expect(page.getByText('Today')).toBeVisible()
    const calls = await service.calls(undefined, seen)
    expect(calls.filter(({ call }) => call === 'POST /oauth2/access_token').filter(refreshes)).toHaveLength(1)
    // A call whose status is null passes. A 401 that a renewal repaired would still fail here: the
    // restored session has to start with a fresh token, not find out by a refusal.
    expect(calls.filter(({ status }) => status !== null && status >= 400)).toEqual([])
  },
)

test('a cancelled login says so once, and the next one works', { tag: '@phones' }, async ({ page, provokedErrors }) => {
  provokedErrors.push(/access_denied/)
  await page.goto('/')
  await pressSignIn(page, 'Cancel')
  const alert = page.getByRole('alertdialog')
  await expect(alert).toContainText('Authentication failed')
  await alert.getByRole('button', { name: 'OK' }).click()
  // The locator fits any alert, so a second one behind the first would keep this from passing.
  await expect(alert).toBeHidden()
  await pressSignIn(page)
  await expect(page.getByText('Today')).toBeVisible()
})

test('a browser that may store nothing: the session lasts as long as the page', async ({ page }) => {
  // An init script runs again at the reload, before the page's own code, so storage is refused to
  // both starts.
  await page.addInitScript(() => {
    // The app meets an exception from the call itself, not a request that reports its error later.
    IDBFactory.prototype.open = () => {
      throw new DOMException('Denied', 'SecurityError')
    }
  })
  await signIn(page)
  await page.reload()
  await expect(page.getByRole('button', { name: 'Log in' })).toBeVisible()
})

test('a forgotten password: the page of the service, and back', async ({ page }) => {
  await page.goto('/')
  await page.getByRole('link', { name: 'Forgot password?' }).click()
  await expect(page.getByRole('heading', { name: 'Forgot password?' })).toBeVisible()
  // The form sits in a frame, which locators of the page itself do not look into.
  await expect(page.frameLocator('iframe').getByLabel('E-mail address')).toBeVisible()
  await page.getByRole('button', { name: 'Cancel' }).click()
  await expect(page.getByRole('button', { name: 'Log in' })).toBeVisible()
})

test('an app that is too old goes no further, whatever is pressed', async ({ page, service }) => {
  await service.changeVersions({ minimal: '2.6.0' })
  await page.goto('/')
  await expect(page.getByText('Please update your app')).toBeVisible()
  // Escape closes an ordinary dialog; this one has to stay.
  await page.keyboard.press('Escape')
  await expect(page.getByRole('button', { name: 'Update now' })).toBeVisible()
  expect(await service.calls('users.me')).toEqual([])
})

test('a failed version check shows the login, and the login checks again', async ({
  page,
  service,
  provokedErrors,
}) => {
  provokedErrors.push(/not valid JSON/)
  await service.answer({ call: 'GET /versions.info', status: 500, raw: 'Out of order' })
  await page.goto('/')
  // Raised after the first check has been given its failure, so the demand to update has to come
  // from the check that the login makes.
  await service.changeVersions({ minimal: '2.6.0' })
  await pressSignIn(page)
  await expect(page.getByText('Please update your app')).toBeVisible()
})

test('a start without the user’s own record says so, and can have it later', async ({ page, service }) => {
  await signIn(page)
  // Prepared after signing in: the login needs the record, and the failure is meant for the
  // reload.
  await service.answer({ call: 'users.me', status: 500 })
  await page.reload()
  await page.getByRole('button', { name: 'Retry' }).click()
  await expect(page.getByRole('button', { name: 'Companies' })).toBeVisible()
  await expect(page.getByRole('button', { name: 'Retry' })).toBeHidden()
  // After "Retry" the app stands at its areas, so the day has to be opened by its tab.
  await page.getByRole('tab', { name: 'Dashboard' }).click()
  await expect(page.getByText('Today')).toBeVisible()
})

test('a record that comes late brings its language, also to screen readers', async ({ page, service }) => {
  await signIn(page)
  await service.changeUser({ language: 'nl' })
  // A successful answer with a string where the record belongs: the failure lies in the content,
  // not in the status.
  await service.answer({ call: 'users.me', body: { data: 'oops' } })
  await page.reload()
  await page.getByRole('button', { name: 'Retry' }).click()
  await expect(page.getByRole('button', { name: 'Bedrijven' })).toBeVisible()
  await expect(page.getByRole('tab', { name: 'Zoeken' })).toBeVisible()
  // Screen readers choose their pronunciation by this attribute, so translated texts alone are not
  // enough.
  await expect(page.locator('html')).toHaveAttribute('lang', 'nl')
})

test('a page that is not served securely can sign in', async ({ page }) => {
  // What a browser withholds from a plain address other than localhost.
  await page.addInitScript(() => {
    Object.defineProperty(window, 'isSecureContext', { value: false })
    // These members live on the prototype; deleting them from the `crypto` object itself would
    // change nothing.
    for (const name of ['subtle', 'randomUUID']) Reflect.deleteProperty(Crypto.prototype, name)
    Reflect.deleteProperty(Navigator.prototype, 'locks')
  })
  // The login is the whole check: it fails if any step of it needs what was taken away.
  await signIn(page)
})

test('nonsense from the service is a failure, and a name that is a number is a name', async ({ page, service }) => {
  await service.answer({ call: 'tasks.list', body: {} })
  await signIn(page)
  await page.getByRole('button', { name: 'Retry' }).click()
  await expect(page.getByRole('button', { name: 'Retry' })).toBeHidden()

  await service.answer({ call: 'companies.list', body: { data: [{ id: '1', name: 1830 }] }, times: 0 })
  await page.getByRole('tab', { name: 'Search' }).click()
  await expect(page.getByRole('button', { name: /1830/ })).toBeVisible()
})

test('offline at the start waits for the connection', async ({ page, context }) => {
  await signIn(page)
  // The page itself comes from the browser; only then is it cut off.
  await context.addInitScript(() =>
    Object.defineProperty(navigator, 'onLine', { get: () => false, configurable: true }),
  )
  await page.reload()
  await expect(page.getByText('No internet connection')).toBeVisible()
  await page.evaluate(() => {
    // This second definition works because the first one was configurable; otherwise it would
    // throw.
    Object.defineProperty(navigator, 'onLine', { get: () => true })
    // Redefining the property fires no event, so the page has to be told by hand.
    window.dispatchEvent(new Event('online'))
  })
  await expect(page.getByText('Today')).toBeVisible()
  await expect(page.getByText('No internet connection')).toBeHidden()
})

test('a connection lost on the way: the screen that was left comes back with it, and what was typed', async ({
  page,
  context,
}) => {
  await signIn(page)
  await page.getByRole('tab', { name: 'Search' }).click()
  // Hides the imported helper `field` within this test.
  const field = page.getByRole('searchbox')
  await field.fill('jans')
  await context.setOffline(true)
  await expect(page.getByText('No internet connection')).toBeVisible()
  // A press while still offline must not bring the screen back.
  await page.getByText('Try Again').click()
  await expect(page.getByText('No internet connection')).toBeVisible()
  await context.setOffline(false)
  await expect(page.getByText('No internet connection')).toBeHidden()
  // A screen built anew would have an empty field, so this shows that the old one was kept.
  await expect(field).toHaveValue('jans')
  await expect(page.getByRole('button', { name: /Janssens/ }).first()).toBeVisible()
})

test('who signs in after somebody else sees nothing of them', async ({ page, service }) => {
  await signIn(page)
  await page.getByRole('tab', { name: 'Search' }).click()
  // The list has to have been there for the first user, or its absence at the end would prove
  // nothing.
  await expect(page.getByText(/^Apotheek/).first()).toBeVisible()
  await page.getByRole('tab', { name: 'Menu' }).click()
  await page.getByText('Log out').click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Yes' }).click()
  await expect(page.getByRole('button', { name: 'Log in' })).toBeVisible()

  await service.changeUser({ id: '77', first_name: 'Nils' })
  await service.deleteRecords('companies')
  await service.deleteRecords('contacts')
  // With the answer held back, a company on the screen can only be left over from the user before.
  await service.answer({ call: 'companies.list', hold: true, times: 0 })
  await pressSignIn(page)
  await page.getByRole('tab', { name: 'Search' }).click()
  // Waits for the search screen, as the text would also be hidden before that has opened.
  await expect(page.getByPlaceholder('Search')).toBeVisible()
  await expect(page.getByText(/^Apotheek/)).toBeHidden()
})

test('a token that is refused under several calls is renewed once', async ({ page, service }) => {
  await signIn(page)
  // One of today's calls would take a refusal, and tomorrow's the others: with the renewed token.
  await expect(page.getByRole('button', { name: /\d\d:\d\d - / }).first()).toBeVisible()
  const lists = ['events.list', 'tasks.list', 'calls.list']
  // Calls are sent at their own pace; the refusals below are prepared when all three lists have
  // been asked for.
  await expect.poll(async () => (await service.calls()).map(({ call }) => call)).toEqual(expect.arrayContaining(lists))
  const seen = (await service.calls()).length
  for (const call of lists) await service.answer({ call, status: 401 })
  await page.getByRole('button', { name: 'Tomorrow' }).click()
  await expect(page.getByRole('heading', { name: 'Tomorrow' })).toBeVisible()
  const answered = async (status: number) =>
    (await service.calls(undefined, seen)).filter((call) => call.status === status).map(({ call }) => call)
  // The repeated calls have to be through before the exact counts below mean anything.
  await expect.poll(() => answered(200)).toEqual(expect.arrayContaining(lists))
  // Sorted, because the calls may be refused in any order. A list refused twice would show up here
  // as a fourth entry.
  expect((await answered(401)).toSorted()).toEqual(['calls.list', 'events.list', 'tasks.list'])
  // Three refusals, one renewal: calls refused together have to share it.
  expect(await service.calls('POST /oauth2/access_token', seen)).toHaveLength(1)
})

const TOKEN = 'POST /oauth2/access_token'

/** The service wants a new token, but the answer to its renewal gets lost. The next renewal is refused. */
const loseRenewal = (service: SampleService, call: string) =>
  Promise.all([service.answer({ call, status: 401, times: 2 }), service.answer({ call: TOKEN, lose: true })])

/**
 * Signs in by way of `openArea`, so callers must not do so first. It leaves the form open with a
 * name typed and nothing saved.
 */
async function startContact(page: Page) {
  await openArea(page, 'Contacts')
  await press(page, 'Add contact')
  await field(page, 'Last name').fill('Vandevelde')
}

const sessionEnded = (page: Page) => heading(page, 'Your session has ended')

test(
  'a session that ends in the middle of a save: whoever signs in again goes on, and the record is there once',
  { tag: '@phones' },
  async ({ page, service, provokedErrors }) => {
    provokedErrors.push(/access_denied/)
    await startContact(page)
    // The first save takes a 401 and the renewal whose answer is lost; the second takes the other
    // 401 and the refused renewal. After the new login no refusal is left, and the save gets
    // through.
    await loseRenewal(service, 'contacts.add')
    await save(page)
    // A lost connection, and nothing to sign in to.
    await expect(shown(page, 'An error occured while saving.')).toBeVisible()
    await save(page)
    await expect(sessionEnded(page)).toBeVisible()

    await pressSignIn(page, 'Cancel')
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click()
    await expect(sessionEnded(page)).toBeVisible()
    await pressSignIn(page)
    await expect(sessionEnded(page)).toBeHidden()
    // Nobody pressed "Save" again: the detail appears because the interrupted save was taken up
    // after the login.
    await expect(heading(page, 'Vandevelde')).toBeVisible()
    const contacts = await service.getRecords<{ last_name: string }>('contacts')
    expect(contacts.filter((contact) => contact.last_name === 'Vandevelde')).toHaveLength(1)
  },
)

test('whoever logs out or closes the page while a save goes on is told first', async ({ page, service }) => {
  await startContact(page)
  // Has to stand before the save, as a route does not catch a request already sent.
  const letThrough = await holdBack(page, 'contacts.add')
  await save(page)
  await press(page, 'Cancel')
  await tab(page, 'Menu').click()
  // The second press leads out of the area that the tab still has open, to where "Log out" is.
  await tab(page, 'Menu').click()
  await press(page, 'Log out')
  const question = page.getByRole('alertdialog', { name: 'Log out' })
  await expect(question).toContainText('The last change is still being saved.')
  await answerAlert(page, 'No')

  // Listened for before closing and not yet awaited, or the dialog could come before anyone waits
  // for it.
  const asked = page.waitForEvent('dialog')
  await page.close({ runBeforeUnload: true })
  // Dismissing means staying, and the rest of the test needs the page.
  await (await asked).dismiss()
  letThrough()
  // The same question can lose its warning only when the save has been answered.
  await expect.poll(async () => (await service.calls('contacts.add')).at(-1)?.status).toBe(200)
  await press(page, 'Log out')
  await expect(question).not.toContainText('being saved')
  await answerAlert(page, 'Yes')
  await expect(button(page, 'Log in')).toBeVisible()
})

test('what lay over its screen when a session ended waits until its user is back', async ({ page, service }) => {
  await startContact(page)
  await press(page, /^Date of birth/)
  const calendar = page.getByRole('dialog')
  await expect(calendar).toBeVisible()
  await service.changeTokens({ revoke: true })
  // Coming back to the app makes it turn to the service, which meets the revoked tokens without a
  // press. The order matters: hidden first, then visible.
  for (const state of ['hidden', 'visible'] as const) await setVisibility(page, state)
  await expect(sessionEnded(page)).toBeVisible()
  await expect(calendar).toBeHidden()
  await pressSignIn(page)
  // Nothing opened the calendar again, so it was hidden and kept, not closed.
  await expect(calendar).toBeVisible()
})

test('somebody else who signs in when a session has ended finds nothing of it', async ({ page, service }) => {
  await startContact(page)
  await service.changeTokens({ revoke: true })
  await save(page)
  await expect(sessionEnded(page)).toBeVisible()
  // Changed between the end of the session and the login, so that the login brings another id than
  // the one whose form is waiting.
  await service.changeUser({ id: '77', first_name: 'Nils', last_name: 'Holm' })
  await pressSignIn(page)
  await expect(heading(page, 'Today')).toBeVisible()
  // A count of zero is stricter than hidden: the form must be gone from the page altogether.
  await expect(page.getByLabel('Last name')).toHaveCount(0)
  await tab(page, 'Menu').click()
  await expect(shown(page, 'Nils Holm')).toBeVisible()
  // This one is the refused attempt. A second would mean that the save was repeated in the name of
  // the new user.
  expect(await service.calls('contacts.add')).toHaveLength(1)
})

test('a service that does not answer at the start counts as no internet', async ({ page, service }) => {
  await signIn(page)
  // Two failures: one for the reload, one for the first "Try Again".
  await service.answer({ call: TOKEN, status: 503, times: 2 })
  await page.reload()
  for (const times of [2, 3]) {
    await shown(page, 'Try Again').click()
    // The login and the reload make two calls, so the first press makes three and the second four.
    // Waiting for the count keeps the second press from falling into the first try.
    await expect.poll(async () => (await service.calls(TOKEN)).length).toBe(times + 1)
  }
  await expect(heading(page, 'Today')).toBeVisible()
  await expect(shown(page, 'No internet connection')).toBeHidden()
})
