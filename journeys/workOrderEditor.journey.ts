/*
 * Takes the work order editor through its whole life: choosing a customer, adding cards, refusals,
 * ended sessions, signing and sending. A test prepares records in the service, opens the editor
 * with startWorkOrder for a new order or openDraft for a stored one, works through the screen, and
 * compares what is shown with the calls and records the service holds. Refusals and held answers
 * must be set up before the step that meets them.
 */
import { readFileSync } from 'node:fs'
import type { Page } from '@playwright/test'
import { expect, pressSignIn, type SampleService, signIn, test } from './kit'
import {
  button,
  card,
  drag,
  euro,
  goBack,
  heading,
  holdBack,
  inHours,
  pressBelowRows,
  refusal,
  shown,
  signAndSend,
  tab,
} from './steps'

// A test may take two and a half minutes, while a single action gives up after 20 seconds, so a
// control that does not show up fails at its own step.
test.describe.configure({ timeout: 150_000 })
test.use({ actionTimeout: 20_000 })

const refusedEdit = (title: string) => refusal('workOrders.update', title)
const picture = (name: string) => ({
  name,
  mimeType: 'image/png',
  buffer: readFileSync('src/common/assets/images/illustrations/120x120_puzzle.png'),
})

test.beforeEach(async ({ service }) => {
  await service.changeFlags({ 'mobile.create-work-order-from-meeting': true })
  await service.putRecords('companies', [
    {
      id: 'mill',
      name: 'The Old Mill',
      language: 'en',
      emails: [{ type: 'primary', email: 'office@mill.example' }],
      addresses: [{ type: 'primary', address: { line_1: 'Quay 1', postal_code: '9000', city: 'Gent', country: 'BE' } }],
    },
  ])
  await service.putRecords('products', [{ id: 'anchor', name: 'Aa anchor', code: 'A-1', selling_price: euro(3) }])
  await service.deleteRecords('mailTemplates')
  await service.putRecords('mailTemplates', [{ id: 'plain', name: 'Plain', type: 'work_order', language: 'en' }])
})

/**
 * The search stays inside one card because several cards have a button of the same name. Exact
 * matching keeps "Edit" from also finding labels such as "Edit: Location".
 */
const inCard = (page: Page, name: string | RegExp, text: string) =>
  card(page, name).getByRole('button', { name: text, exact: true })
const input = (page: Page, name: string) => page.getByRole('textbox', { name: new RegExp(`^${name}`) })
const handle = (page: Page) => button(page, 'Work order items')
/**
 * Without a visible sheet there is no box, and the height counts as 0. Rounding makes a fractional
 * height comparable with whole pixels.
 */
const sheetHeight = async (page: Page) => Math.round((await page.getByTestId('pull-sheet').boundingBox())?.height ?? 0)
const expectSheet = (page: Page, height: number) => expect.poll(() => sheetHeight(page)).toBe(height)
/**
 * Height in pixels of the fully raised sheet. Lower resting heights depend on what the sheet holds
 * and are written out in the tests.
 */
const OPEN = 859

/**
 * Gives the bodies of the update calls in the order made, without the id, so that a test can
 * compare the sent fields exactly and notice an extra one.
 */
const updates = async (service: SampleService) =>
  (await service.calls('workOrders.update')).map(({ body }) => {
    const { id: _id, ...fields } = body as Record<string, unknown>
    return fields
  })
/**
 * Returns the poll, not a value: the caller has to add a matcher and await it. Before the first
 * update the value is undefined, and the poll goes on.
 */
const lastUpdate = (service: SampleService) => expect.poll(async () => (await updates(service)).at(-1))

async function addItem(page: Page, name: string) {
  await button(page, 'Add Item').click()
  // The label is turned into a pattern, so its brackets must be escaped. Unescaped, those in
  // "Yearly use (MWh)" would form a group, and the label would not match.
  await page
    .getByRole('dialog')
    .getByRole('button', { name: new RegExp(`^${name.replace(/[()]/g, '\\$&')}`) })
    .click()
}

/**
 * Fits a form that returns to the editor. Where a save is to be refused, or leads back to the
 * product list, tests press the button directly.
 */
async function save(page: Page) {
  await button(page, 'Save').click()
  await expect(handle(page)).toBeVisible()
}

async function addTyped(page: Page, name: string, text: string) {
  await addItem(page, name)
  await page.getByRole('textbox').fill(text)
  await save(page)
}

async function addPictures(page: Page, ...names: string[]) {
  await addItem(page, 'Pictures')
  // Listening starts together with the click; if it started later, the chooser could open
  // unnoticed. The uploads themselves are not awaited here.
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), button(page, 'Choose from gallery').click()])
  await chooser.setFiles(names.map(picture))
}

/**
 * The switch turns the product into a line for this order alone, sent with name and price but no
 * product id. Saving returns to the product list, where the new line is ticked.
 */
async function createSingleUse(page: Page, name: string, price: string) {
  await pressBelowRows(page, 'Create new product')
  await input(page, 'Name').fill(name)
  await page.getByRole('switch').click()
  await input(page, 'External price').fill(price)
  await button(page, 'Save').click()
}

async function startWorkOrder(page: Page) {
  await signIn(page)
  await button(page, 'Add item').click()
  await button(page, 'Work order').click()
  const search = page.getByRole('searchbox', { name: 'Search a contact or company' })
  await search.click()
  await search.fill('old mill')
  await button(page, 'The Old Mill').click()
  // The service has given it a number, so the sheet opens on that card.
  await expectSheet(page, OPEN)
  // Lowers the sheet, which uncovers the location above it. Waiting for the address makes sure
  // that the customer's data has arrived before a test goes on.
  await handle(page).click()
  await expect(shown(page, /^Quay 1/)).toBeVisible()
}

/** Opens a draft that is the account's only work order. */
async function openDraft(page: Page, service: SampleService, fields: object) {
  await service.deleteRecords('workOrders')
  // The given fields come last and win over the defaults, so a test can pass a customer of null.
  await service.putRecords('workOrders', [
    {
      id: 'boiler',
      title: 'Boiler',
      starts_at: inHours(48),
      customer: { type: 'company', id: 'mill' },
      department: { type: 'department', id: '9' },
      ...fields,
    },
  ])
  await signIn(page)
  await tab(page, 'Menu').click()
  await button(page, 'Work orders').click()
  await button(page, /^Boiler /).click()
  await page.getByRole('menuitem', { name: 'Edit' }).click()
  await expect(handle(page)).toBeVisible()
}

const storedOrder = async (service: SampleService, title: string) =>
  (await service.getRecords<{ title: string }>('workOrders')).find((order) => order.title === title)

test('from the customer to the sent document, each change with its own fields', async ({ page, service }) => {
  // At 14:53 the form proposes 13:00 to 15:00.
  await page.clock.install({ time: new Date('2026-03-11T14:53:00+01:00') })
  await startWorkOrder(page)
  await button(page, 'Add: Title').click()
  await input(page, 'Title').fill('Leaking roof')
  await save(page)

  await addItem(page, 'Work hours')
  await input(page, 'Description').fill('New tiles')
  // A double click must save once. The card counts hours, not rows: one entry from 13:00 to 15:00
  // gives 2, and a second one would give 4.
  await button(page, 'Save').dblclick()
  await expect(card(page, '2 Work hours')).toContainText('New tiles')

  await addItem(page, 'Products')
  await page.getByRole('searchbox').fill('Aa anchor')
  await expect(page.getByRole('checkbox')).toHaveCount(1)
  await page.getByRole('checkbox', { name: /^Aa anchor/ }).click()
  await createSingleUse(page, 'Lead strip', '12.5')
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(2)
  // Raises the anchor from 1 to 2. With the single lead strip that makes the 3 on the card, which
  // adds up quantities.
  await button(page, 'More: Aa anchor').click()
  await save(page)
  await expect(card(page, '3 Products')).toContainText('A-1')

  await addPictures(page, 'before.png', 'after.png')
  await expect(card(page, '2 Pictures')).toBeVisible()
  await addTyped(page, 'Distance', '42')
  await addTyped(page, 'Description', '  Dry again. ')

  // Finalising stops at a dialog as long as the meter number is missing, and the dialog leads to
  // the items that can be added.
  await button(page, 'Finalise').click()
  await page.getByRole('alertdialog').getByRole('button', { name: 'Add item' }).click()
  await button(page, /^Meter number/).click()
  // The keyboard types into whatever has the focus, so the focus must be certain first.
  await expect(input(page, 'Meter number')).toBeFocused()
  await page.keyboard.type('5417')
  await save(page)
  // The sheet shows the card that was just made.
  await expect(card(page, 'Site')).toBeInViewport({ ratio: 1 })

  // 13:00 at +01:00 is 12:00 in UTC, and the two hours become 7200 seconds.
  const started_at = '2026-03-11T12:00:00+00:00'
  // The calls must come in this order and with no other fields. The first hours also set the
  // order's start. Pictures are not in the list because they are uploaded by a call of their own,
  // workOrders.attachImage.
  expect(await updates(service)).toEqual([
    { title: 'Leaking roof' },
    {
      starts_at: started_at,
      time: [{ started_at, duration: 7200, description: 'New tiles', user_ids: [expect.any(String)] }],
    },
    {
      materials: [
        expect.objectContaining({ product_id: 'anchor', quantity: 2 }),
        { name: 'Lead strip', quantity: 1, unit_price: euro(12.5) },
      ],
    },
    { distance: { value: '42', unit: 'km' } },
    { description: 'Dry again.' },
    { custom_fields: expect.arrayContaining([{ id: 'work_orders-single_line', value: '5417' }]) },
  ])
  await signAndSend(page, ['Leaking roof', 'The Old Mill', 'New tiles', 'Lead strip', '42 km', '5417'])
  expect(await service.calls('workOrders.send')).toHaveLength(1)
  expect(await storedOrder(service, 'Leaking roof')).toMatchObject({ state: 'sent', images: [{}, {}] })
})

test('a document can be signed right after a product was made for the catalogue', async ({ page, service }) => {
  // The constant hours is declared further down. That works because the body runs after the whole
  // module has been loaded; at the top level it would throw.
  await openDraft(page, service, { time: [hours] })
  await addTyped(page, 'Meter number', '5417')
  await addItem(page, 'Products')
  await pressBelowRows(page, 'Create new product')
  await input(page, 'Name').fill('Roof duct')
  await input(page, 'External price').fill('24.95')
  await button(page, 'Save').click()
  await save(page)
  await signAndSend(page, ['Roof duct', '24.95'])
})

test('a new product is for the catalogue or for this work order only, whatever else the user may see', async ({
  page,
  service,
}) => {
  await service.changeUser({ permissions: ['work_orders'] })
  await openDraft(page, service, { time: [hours] })
  await addItem(page, 'Products')
  await pressBelowRows(page, 'Create new product')
  await input(page, 'Name').fill('Roof duct')
  await input(page, 'ID').fill('D-1')
  await button(page, 'Save').click()
  await createSingleUse(page, 'Lead strip', '3')
  await save(page)
  const [added] = await service.bodies('products.add')
  expect(added).toMatchObject({ name: 'Roof duct', code: 'D-1' })
  await lastUpdate(service).toMatchObject({
    materials: [
      { product_id: expect.any(String), name: 'Roof duct' },
      { name: 'Lead strip', quantity: 1, unit_price: euro(3) },
    ],
  })
})

test('after a refusal and a lost connection the document holds what the screen showed', async ({
  page,
  service,
  context,
}) => {
  await startWorkOrder(page)
  await button(page, 'Add: Title').click()
  await input(page, 'Title').fill('Bad line')
  await save(page)

  // The form keeps what was typed, and "Save" is the one way to try again.
  await service.answer(refusedEdit('The period is closed'))
  await addItem(page, 'Work hours')
  await input(page, 'Description').fill('New tiles')
  await button(page, 'Save').click()
  // Exactly one alert: the form reports the refusal, and no toast repeats it.
  await expect(page.getByRole('alert').filter({ hasText: 'The period is closed' })).toHaveCount(1)
  await expect(button(page, 'Retry')).toBeHidden()
  await save(page)
  await expect(card(page, '2 Work hours')).toContainText('New tiles')

  // A choice whose screen has closed stays on show, and is offered again.
  await service.answer(refusedEdit('Out of stock'))
  await addItem(page, 'Products')
  await page.getByRole('checkbox', { name: /^Aa anchor/ }).click()
  // This form closes although the update is refused, so the refusal comes when the editor is
  // already in front and has to be told by a toast.
  await save(page)
  await expect(shown(page, 'Products: Out of stock')).toBeVisible()
  await expect(card(page, '1 Product')).toBeVisible()
  // The toast keeps clear of the add sheet.
  await button(page, 'Add Item').click()
  // A trial click does the checks of a real one, such as whether something covers the button, but
  // does not press it.
  await page.getByRole('dialog').getByRole('button', { name: 'Pictures' }).click({ trial: true })
  await page.keyboard.press('Escape')
  await button(page, 'Retry').click()
  await expect.poll(() => storedOrder(service, 'Bad line')).toMatchObject({ materials: [{}] })

  // What is refused and then given up stays off the screen and off the document.
  await service.answer(refusedEdit('Too far'))
  await addItem(page, 'Distance')
  await page.getByRole('textbox').fill('999')
  await button(page, 'Save').click()
  await expect(shown(page, 'Too far')).toBeVisible()
  await button(page, 'Cancel').click()
  await expect(card(page, '1 Product')).toBeVisible()
  await expect(card(page, 'Distance')).toBeHidden()

  await addItem(page, 'Description')
  await page.getByRole('textbox').fill('Dry again.')
  await context.setOffline(true)
  await expect(shown(page, 'No internet connection')).toBeVisible()
  await context.setOffline(false)
  await expect(page.getByRole('textbox')).toHaveValue('Dry again.')
  // Drops calls whose description is "Dry again.", up to 100 of them. The corrected "Dry again!"
  // does not match, so it gets through although the rule is still in force.
  await service.answer({ call: 'workOrders.update', drop: true, times: 100, match: { description: 'Dry again.' } })
  await button(page, 'Save').click()
  await expect(page.getByRole('alert')).toBeVisible()
  await page.getByRole('textbox').fill('Dry again!')
  await save(page)

  await addTyped(page, 'Meter number', '5417')
  await signAndSend(page, ['New tiles', 'Aa anchor', 'Dry again!', '5417'])
  expect(await storedOrder(service, 'Bad line')).toMatchObject({ time: [{}], materials: [{}], distance: null })
})

test('a value and a signature that are on their way when the session ends arrive once the user is back', async ({
  page,
  service,
}) => {
  const signInAgain = async () => {
    await expect(heading(page, 'Your session has ended')).toBeVisible()
    await pressSignIn(page)
  }
  await startWorkOrder(page)
  // The tokens end while the editor is open, so the next save meets an ended session. After
  // signing in, the entry must appear without a second press of "Save".
  await service.changeTokens({ revoke: true })
  await addItem(page, 'Work hours')
  await input(page, 'Description').fill('New tiles')
  await button(page, 'Save').click()
  await signInAgain()
  await expect(card(page, '2 Work hours')).toContainText('New tiles')

  await addTyped(page, 'Meter number', '5417')
  await button(page, 'Finalise').click()
  await button(page, 'Sign').click()
  await drag(page, page.getByRole('img', { name: 'Add signature' }), 80, 20)
  await service.changeTokens({ revoke: true })
  await button(page, 'Finalise').click()
  await signInAgain()
  for (const text of ['New tiles', 'Signed by the customer'])
    await expect(page.locator('canvas').first()).toContainText(text)
  const finalized = await service.calls('workOrders.finalize')
  // Calls that failed are recorded as well, so the successful ones are picked out to prove that
  // the order was finalised once.
  expect(finalized.filter(({ status }) => status === 200)).toHaveLength(1)
})

const hours = { started_at: '2026-03-09T08:00:00+01:00', duration: 3900, users: [], description: 'Rails' }
/**
 * The price equals the starting quantity, so two lines of the same name stay recognisable after
 * their quantities change.
 */
const line = (name: string, quantity: number) => ({ product: null, name, quantity, unit_price: euro(quantity) })

test('the sheet has three positions, and the back button lowers it before it leaves', async ({ page, service }) => {
  await openDraft(page, service, {
    time: [hours],
    materials: [line('Clip', 1)],
    description: 'Long story. '.repeat(70),
  })
  await expectSheet(page, OPEN)
  // The very first touch of the screen, which also moves a browser's focus.
  await drag(page, handle(page), 0, 220)
  await expectSheet(page, 256)
  await drag(page, handle(page), 0, -220)
  await expectSheet(page, OPEN)
  await button(page, 'Read more').click()
  await button(page, 'Read less').click()

  // A pull of 120 pixels is too short and the sheet springs back, while 220 takes it to the middle
  // position.
  await drag(page, handle(page), 0, 120)
  await expectSheet(page, OPEN)
  await drag(page, handle(page), 0, 220)
  await expectSheet(page, 256)
  // In the middle position a card is folded to 56 pixels and has no "Edit" button.
  await expect.poll(async () => (await card(page, '1 Product').boundingBox())?.height).toBe(56)
  await expect(button(page, 'Edit')).toHaveCount(0)
  await drag(page, handle(page), 0, 60)
  await expectSheet(page, 124)
  await handle(page).tap()
  await expectSheet(page, OPEN)
  await handle(page).press('Enter')
  await expectSheet(page, 256)

  // Pressing a folded card just raises the sheet; pressing it again, now unfolded, opens its form.
  await button(page, 'Description').click()
  await expectSheet(page, OPEN)
  await button(page, 'Description').click()
  await expect(heading(page, 'Edit description')).toBeVisible()
  // With the focus gone from the field, the key reaches the page. The three presses then undo one
  // layer at a time: the form, the raised sheet, the editor.
  await page.getByRole('textbox').blur()
  await page.keyboard.press('Escape')
  await expect(handle(page)).toHaveAttribute('aria-expanded', 'true')
  await page.keyboard.press('Escape')
  await expectSheet(page, 256)
  await page.keyboard.press('Escape')
  await expect(button(page, /^Boiler /)).toBeVisible()
  expect(await updates(service)).toEqual([])
})

test('rows are swiped away, and an emptied card says so until it is done', async ({ page, service }) => {
  await openDraft(page, service, { time: [hours, hours], distance: { value: 3, unit: 'km' } })
  await expectSheet(page, OPEN)
  const rows = button(page, /^Rails/)
  for (const left of [1, 0]) {
    await drag(page, rows.first(), -150, 0)
    await button(page, 'Remove').click()
    await expect(rows).toHaveCount(left)
  }
  await expect(card(page, '0 Work hours')).toContainText('You have removed all work hours')
  // Until "Done" is pressed, the emptied card stays and no other item can be added.
  await expect(button(page, 'Add Item')).toBeHidden()
  await button(page, 'Done').click()
  await expect(card(page, '0 Work hours')).toBeHidden()
  await lastUpdate(service).toEqual({ time: [] })

  await button(page, 'Distance 3 km').click()
  await page.getByRole('textbox').fill('1,5')
  await expect(shown(page, 'The number should be a whole number')).toBeVisible()
  await button(page, 'Remove distance').click()
  await expect(shown(page, 'Add an item to start drafting your work order.')).toBeVisible()
  await expectSheet(page, 124)
  await expect(button(page, 'Finalise')).toBeHidden()
  await lastUpdate(service).toEqual({ distance: null })
})

test('quantities belong to their own line, and are sent however the editing ends', async ({ page, service }) => {
  await openDraft(page, service, { materials: [line('Clip', 1), line('Clip', 5)] })
  const sent = (...quantities: number[]) =>
    lastUpdate(service).toMatchObject({ materials: quantities.map((quantity) => ({ quantity })) })
  const edit = () => inCard(page, /Product/, 'Edit').click()

  await edit()
  // Two lines share the name "Clip"; the first goes from 1 to 2 and the second must stay at 5.
  // Escape ends the editing, and that sends the quantities.
  await button(page, 'More: Clip').first().click()
  await page.keyboard.press('Escape')
  await sent(2, 5)
  await button(page, '7 Products').click()
  await edit()
  await button(page, 'More: Clip').last().click()
  await button(page, 'Done').click()
  await sent(2, 6)

  // Taken out and chosen again, a line is what it was. One at zero has to go.
  await edit()
  await button(page, 'Edit products').click()
  const clips = page.getByRole('checkbox', { name: /^Clip/ })
  await page.getByRole('searchbox').fill('clip')
  await expect(page.getByRole('checkbox', { name: /^Aa anchor/ })).toBeHidden()
  // Takes out the second line, now at 6, and ticks it again; the one unticked box named "Clip" is
  // then that same line.
  await clips.nth(1).getByText('Clip').click()
  await page.getByRole('checkbox', { name: /^Clip/, checked: false }).click()
  await page
    .getByRole('textbox', { name: /: Clip$/ })
    .first()
    .fill('0')
  await button(page, 'Save').click()
  await expect(page.getByRole('alertdialog')).toContainText('Shall we remove that one?')
  await page.getByRole('alertdialog').getByRole('button', { name: 'Remove' }).click()
  // Quantity 6 with a price of 5 shows that the remaining line is the second one, with its changed
  // quantity kept. The first went because of its 0.
  await lastUpdate(service).toEqual({ materials: [{ name: 'Clip', quantity: 6, unit_price: euro(5) }] })

  await button(page, 'Less: Clip').click()
  // Leaving by the back button also ends the editing, so the 5 is sent without "Done".
  await goBack(page)
  await sent(5)
  // The four are 2 and 5, then 2 and 6, then 6 alone, then 5 alone.
  expect(await updates(service)).toHaveLength(4)
})

test('a quantity of 0 is asked about after "Done", when the sheet is lowered, and when the editor is left', async ({
  page,
  service,
}) => {
  await openDraft(page, service, { materials: [line('Clip', 1), line('Hose', 5)] })
  const answer = (name: string) => page.getByRole('alertdialog').getByRole('button', { name }).click()
  await inCard(page, /Product/, 'Edit').click()
  // Goes from 1 to 0. Three ways out must then ask, and "Cancel" has to keep the line and the edit
  // mode, as the visible "More" button shows.
  await button(page, 'Less: Clip').click()
  await button(page, 'Done').click()
  await answer('Cancel')
  await handle(page).click()
  await answer('Cancel')
  await expectSheet(page, OPEN)
  await expect(button(page, 'More: Clip')).toBeVisible()
  await goBack(page)
  await answer('Remove')
  await expect(button(page, /^Boiler /)).toBeVisible()
  // A single update: the two cancelled attempts have sent nothing.
  await expect.poll(() => updates(service)).toMatchObject([{ materials: [{ name: 'Hose' }] }])
})

test('a picture that is refused every time can be left out, with the same signature', async ({ page, service }) => {
  // With times set to 0 the refusal is not used up by one call, so later uploads fail too.
  await service.answer({ ...refusal('workOrders.attachImage', 'Too large'), times: 0 })
  const number = { definition: { type: 'customFieldDefinition', id: 'work_orders-auto_increment' }, value: 7 }
  await openDraft(page, service, { time: [hours], custom_fields: [number] })
  await addTyped(page, 'Meter number', '5417')
  await addPictures(page, 'a.png')
  await expect(shown(page, '1 picture failed to upload')).toBeVisible()
  await button(page, 'Finalise').click()
  await button(page, 'Sign').click()
  await button(page, 'Clear').click()
  // After "Clear" a touch without a stroke is enough to count as a signature.
  await page.getByRole('img', { name: 'Add signature' }).click()
  await button(page, 'Finalise').click()
  await button(page, 'Finalise anyway').click()
  await expect(button(page, 'Done')).toBeVisible()
  expect(await service.bodies('workOrders.finalize')).toEqual([{ id: 'boiler', signature: expect.any(String) }])
})

test(
  'toasts that stay cover no control, and one keeps the signature',
  { tag: '@phones' },
  async ({ page, service }) => {
    // Without field definitions there is no meter number to ask for before signing.
    await service.deleteRecords('customFieldDefinitions')
    await service.answer({ ...refusal('workOrders.attachImage', 'Too large'), times: 0 })
    await openDraft(page, service, { time: [hours] })
    // One more picture fails in the second round, so the toast has to count up instead of
    // appearing twice.
    for (const failure of ['1 picture failed to upload', '2 pictures failed to upload']) {
      await addItem(page, 'Pictures')
      await button(page, 'Take picture').click()
      await button(page, 'Use Photo').click()
      await expect(shown(page, failure)).toBeVisible()
    }
    await button(page, 'Finalise').click()
    await button(page, 'Sign').click()
    await button(page, 'Clear').click()
    await drag(page, page.getByRole('img', { name: 'Add signature' }), 80, -20)
    await button(page, 'Finalise').click()
    await expect(button(page, 'Finalise anyway')).toBeVisible()
    // Leaving now, with the signature not sent, gives it a toast of its own beside that of the
    // pictures, which makes two "Retry" buttons.
    await goBack(page)

    await expect(button(page, 'Retry')).toHaveCount(2)
    // A click fails when something covers its target, so these presses prove that the toasts leave
    // the controls free.
    await button(page, 'Add a workorder').click()
    await expect(heading(page, 'Who will you be working for?')).toBeVisible()
    await page.keyboard.press('Escape')
    await tab(page, 'Dashboard').click()
    await button(page, 'Retry').first().click()
    await button(page, 'Finalise anyway').click()
    await expect(shown(page, 'Work order ‘Boiler, The Old Mill’ is finalised')).toBeVisible()
    expect(await service.bodies('workOrders.finalize')).toEqual([{ id: 'boiler', signature: expect.any(String) }])
  },
)

test('pictures are removed in the viewer and by marks, which end with the edit mode', async ({ page, service }) => {
  await openDraft(page, service, {})
  await addPictures(page, 'a.png', 'b.png', 'c.png')
  await button(page, 'Picture 1 of 3').click()
  // The second click must not take the next picture too: 3 become 2, not 1.
  await button(page, 'Remove').dblclick()
  await expect(page.getByRole('radio', { name: 'Picture 1 of 2' })).toBeChecked()
  await button(page, 'Cancel').click()

  await inCard(page, '2 Pictures', 'Edit').click()
  await page.getByRole('checkbox').first().click()
  // Lowering the sheet ends the edit mode, so the mark made above is gone when the card is opened
  // again.
  await handle(page).click()
  await expectSheet(page, 144)
  await button(page, '2 Pictures').click()
  await inCard(page, '2 Pictures', 'Edit').click()
  await expect(page.getByRole('checkbox', { checked: false })).toHaveCount(2)
  await page.getByRole('checkbox').last().click()
  await button(page, 'Remove').click()
  await expect(card(page, '1 Picture')).toBeVisible()
  expect(await storedOrder(service, 'Boiler')).toMatchObject({ images: [{}] })
})

test('every kind of custom field is filled in and shown', async ({ page, service }) => {
  await service.putRecords('contacts', [{ id: 'aagje', first_name: 'Aagje', last_name: 'Aarts' }])
  const number = { definition: { type: 'customFieldDefinition', id: 'work_orders-auto_increment' }, value: 77 }
  await openDraft(page, service, { custom_fields: [number] })
  await expect(card(page, 'File number')).toContainText('77')
  await expect(card(page, 'File number').getByRole('button')).toHaveCount(0)

  await addItem(page, 'Reports go to')
  await page.getByRole('textbox').fill('ann@')
  await button(page, 'Save').click()
  await expect(shown(page, 'The e-mail address is invalid')).toBeVisible()
  await button(page, 'Cancel').click()

  // The third entry is the card a field appears in. Where it is left out, the field has a card
  // under its own label. "0" has to count as a filled-in value.
  const typed = [
    ['Meter number', '5417', 'Site'],
    ['Access to the site', 'Side door', 'Site'],
    ['Reports go to', 'ann@mill.example', 'Site'],
    ['Emergency number', '+32 9 249 58 38', 'Safety and reports'],
    ['Monitoring page', 'mill.example', 'Safety and reports'],
    ['Number of panels', '0'],
    ['Yearly use (MWh)', '2.5'],
    ['Agreed hourly rate', '62.5'],
  ] as const
  for (const [label, text, group = label] of typed) {
    await addTyped(page, label, text)
    await expect(card(page, group)).toContainText(text)
  }

  const picked = [
    ['Roof type', 'Flat', 'Safety and reports'],
    ['Introduced by', 'Aagje Aarts'],
    ['Owner of the building', 'The Old Mill'],
    ['Installed inverter', 'Aa anchor'],
    ['Technical contact', 'Sofie Claes'],
  ] as const
  for (const [label, name, group = label] of picked) {
    await addItem(page, label)
    if (name === 'The Old Mill') await page.getByRole('searchbox').fill(name)
    await button(page, new RegExp(name)).click()
    await expect(card(page, group)).toContainText(name)
  }

  await addItem(page, 'Interested in')
  for (const name of ['Heat pump', 'Home battery']) await page.getByRole('checkbox', { name }).click()
  await save(page)
  await expect(card(page, 'Interested in')).toContainText('Heat pumpHome battery')
  await addItem(page, 'Has a home battery')
  // Saved untouched, the field counts as answered with "No".
  await save(page)
  await expect(card(page, 'Has a home battery')).toContainText('No')
  await addItem(page, 'Inspection due')
  await button(page, /^Inspection due/).click()
  await button(page, 'Done').click()
  await save(page)
  await expect(card(page, 'Inspection due')).toContainText(/\d\d\/\d\d\/\d{4}/)
  // The file number, 8 typed and 5 picked fields, then the multiple choice, the battery and the
  // date: 1 + 8 + 5 + 3 = 17.
  expect(await storedOrder(service, 'Boiler')).toHaveProperty('custom_fields.length', 17)

  // An emptied field goes, and its modal closes.
  await button(page, 'Number of panels').click()
  await page.getByRole('textbox').fill('')
  await save(page)
  await expect(card(page, 'Number of panels')).toBeHidden()

  await service.answer(refusedEdit('Still needed'))
  await inCard(page, 'Site', 'Edit').click()
  await button(page, 'Remove: Meter number').click()
  await button(page, 'Remove').click()
  await expect(shown(page, 'Meter number: Still needed')).toBeVisible()
  await expect(shown(page, '5417')).toBeHidden()
})

test('customer, project, phase and location are changed above the sheet', async ({ page, service }) => {
  const customer = { type: 'company', id: 'mill' }
  await service.putRecords('projects', [{ id: 'roof', title: 'New roof', status: 'active', customer }])
  // The name serves as the id too, so an update can be checked for "Tiles" directly.
  const phase = (name: string, due_on: string) => ({
    id: name,
    name,
    due_on,
    status: 'open',
    project: { type: 'project', id: 'roof' },
  })
  await service.putRecords('milestones', [phase('Tiles', '2998-01-01'), phase('Gutters', '2999-01-01')])
  // Null replaces the default customer, and without a customer no project is offered.
  await openDraft(page, service, { customer: null })
  await expect(button(page, /^Project/)).toBeHidden()

  await button(page, 'Add: Customer').click()
  await tab(page, 'Companies').click()
  await page.getByRole('searchbox').fill('old mill')
  // Holds the address back, so that the location form below is opened and saved while it is still
  // empty.
  const letCome = await holdBack(page, 'companies.info')
  await button(page, /The Old Mill/).click()
  // Saved as it opened, the form says nothing, and the customer's address still comes.
  await button(page, 'Add: Location').click()
  await save(page)
  letCome()
  await expect(shown(page, /9000 Gent/)).toBeVisible()
  await button(page, 'Project Choose project').click()
  await button(page, /^New roof/).click()
  // Choosing the project has already set a phase: "Tiles", which is due before "Gutters".
  await button(page, 'Phase Tiles').click()
  await button(page, /^Gutters/).click()
  await button(page, 'Edit: Location').click()
  await input(page, 'City').fill('Eeklo')
  await save(page)
  await expect(shown(page, /9000 Eeklo/)).toBeVisible()
  // The location saved untouched is not among the four calls. The customer goes out together with
  // its address, the project as its phase, and a changed city with the rest of the address.
  await expect
    .poll(() => updates(service))
    .toEqual([
      { customer, location: expect.objectContaining({ city: 'Gent' }) },
      { milestone_id: 'Tiles' },
      { milestone_id: 'Gutters' },
      { location: expect.objectContaining({ line_1: 'Quay 1', city: 'Eeklo' }) },
    ])
})
