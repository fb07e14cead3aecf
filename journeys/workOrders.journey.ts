/*
 * Drives the work order screens in a browser, from listing and drafting to signing, finalizing and
 * sending, against a service whose records, flags and failures the tests set. A shared setup fixes
 * the page's clock and stores one ready draft, Boiler, which the tests open, change or surround
 * with other records. Answers and flags are arranged before the area is opened, since the app
 * starts asking as soon as it loads. The tests then act through visible controls and check the
 * result twice: on the screen, and in the calls that the service recorded. Signatures are checked
 * by decoding the picture that was sent and measuring its ink.
 */
import type { Page } from '@playwright/test'
import { expect, signIn, test } from './kit'
import { answerAlert, button, goBack, heading, holdBack, openArea, refusal, scrollTo, shown, tab } from './steps'

const DAY = 24 * 60 * 60 * 1000
// The clock of the page stands on a Wednesday noon. The service lists by the bounds that the app gives it.
const NOW = new Date('2026-03-11T12:00:00+01:00')
/**
 * Counts from the page's noon and writes UTC, so inDays(0) gives 2026-03-11T11:00:00+00:00. The
 * replacement only matches whole seconds; the hundredths of a day used below are 864 seconds each,
 * so they keep to that.
 */
const inDays = (days: number) => new Date(NOW.getTime() + days * DAY).toISOString().replace('.000Z', '+00:00')

/**
 * The draft test expects this address to be copied into the new draft's location.
 */
const mill = {
  id: 'mill',
  name: 'The Mill',
  language: 'en',
  emails: [{ type: 'primary', email: 'office@mill.example' }],
  addresses: [{ type: 'primary', address: { line_1: 'Quay 1', postal_code: '9000', city: 'Gent', country: 'BE' } }],
}
/**
 * Hours on every work order by default keep the check for missing work hours quiet. A test that
 * wants that check passes an empty time.
 */
const hours = [{ started_at: inDays(0), duration: 3600, users: [] }]
/**
 * The title doubles as the id, so calls can be matched by a readable name and titles must be
 * unique. The extra fields are spread last and therefore win over the defaults, as with customer:
 * null.
 */
const workOrder = (title: string, days: number, fields: object = {}) => ({
  id: title,
  title,
  starts_at: inDays(days),
  customer: { type: 'company', id: 'mill' },
  department: { type: 'department', id: '9' },
  time: hours,
  ...fields,
})

// Runs before every test. Tests put further records on top of these and count on two things:
// records with new ids are added, and a record with a known id replaces the earlier one.
test.beforeEach(async ({ page, service }) => {
  // The clock has to be in place before the app loads, or headings such as TODAY would follow the
  // real date.
  await page.clock.install({ time: NOW })
  await service.reset('empty')
  await service.putRecords('companies', [mill])
  await service.putRecords('workOrders', [workOrder('Boiler', 0)])
  // With this single template, Send goes out at once. The test that adds a second one has to pick
  // a template first.
  await service.putRecords('mailTemplates', [{ id: 'plain', name: 'Plain', type: 'work_order', language: 'en' }])
  await service.putRecords('documentTemplates', [
    { id: 'usual', name: 'Usual', is_default: true },
    { id: 'short', name: 'Short' },
    { id: 'long', name: 'Long' },
  ])
})

/**
 * The space after the title keeps "Old 1" from also matching "Old 10". The title enters the
 * pattern unescaped, so it must hold no pattern characters.
 */
const row = (page: Page, title: string) => button(page, new RegExp(`^${title} `))
const layoutRow = (page: Page) => button(page, /^Document layout/)

/**
 * Works only from the list, because it opens the menu of a row there.
 */
async function choose(page: Page, title: string, option: string) {
  await row(page, title).click()
  await page.getByRole('menuitem', { name: option }).click()
}

/**
 * Waits until the picker is gone, so that the next click lands on the screen below it. It doesn't
 * wait for the choice to be saved, which lets a test refuse or delay that save.
 */
async function chooseLayout(page: Page, name: string) {
  await layoutRow(page).click()
  await button(page, name).click()
  await expect(heading(page, 'Select document layout')).toBeHidden()
}

/** Draws a short line in the pad's upper left corner, and gives the pad's size. */
async function sign(page: Page) {
  const pad = page.getByRole('img', { name: 'Add signature' })
  // Hovering waits for the pad to stand still and puts the pointer at 20, 30 within it, so the box
  // measured next is the final one.
  await pad.hover({ position: { x: 20, y: 30 } })
  // The mouse moves in viewport coordinates, so the pad's own corner has to be added to each
  // point.
  const box = (await pad.boundingBox())!
  await page.mouse.down()
  // The steps send moves in between, as a real stroke would. The line ends level with its start,
  // at 120, 30.
  await page.mouse.move(box.x + 120, box.y + 30, { steps: 5 })
  await page.mouse.up()
  return box
}

/** Where a signature has ink, and how many dots of it. */
const inkOf = (page: Page, signature: string) =>
  page.evaluate(async (address) => {
    // This function runs inside the page, which has Image and OffscreenCanvas. It can't see
    // variables of the test, so the address comes in as an argument.
    const image = Object.assign(new Image(), { src: address })
    // Width and height are only known, and drawing only works, once the picture is decoded.
    await image.decode()
    const { width, height } = image
    const context = new OffscreenCanvas(width, height).getContext('2d')!
    context.drawImage(image, 0, 0)
    // Each dot takes four bytes, and the fourth is its opacity. Keeping only those makes an index
    // in the result equal to the number of the dot.
    const alphas = context.getImageData(0, 0, width, height).data.filter((_, place) => place % 4 === 3)
    // Faint dots at the edge of a stroke are left out, as is a transparent background.
    const places = [...alphas.keys()].filter((place) => alphas[place]! > 100)
    // Dots are numbered row by row. In a picture 300 wide, dot 9020 lies in column 9020 % 300 = 20
    // and row 30.
    const [across, down] = [places.map((place) => place % width), places.map((place) => Math.floor(place / width))]
    // Without any ink these become Infinity and -Infinity, so a blank signature fails in
    // expectLine.
    const [left, right] = [Math.min(...across), Math.max(...across)]
    return { width, height, count: places.length, left, right, top: Math.min(...down), bottom: Math.max(...down) }
  }, signature)

/**
 * Takes a level line: the highest and the lowest ink must both lie near the same height.
 */
function expectLine(ink: Awaited<ReturnType<typeof inkOf>>, line: { left: number; right: number; at: number }) {
  for (const [found, wanted] of [
    [ink.left, line.left],
    [ink.right, line.right],
    [ink.top, line.at],
    [ink.bottom, line.at],
  ] as const) {
    // The margin leaves room for the thickness of the stroke. For a line at 30, ink from 28 to 32
    // passes, while ink that reaches down to 34 fails.
    expect(Math.abs(found - wanted)).toBeLessThan(4)
  }
}

for (const isTabletMode of [true, false]) {
  test(`browse, search and filter in the ${isTabletMode ? 'newer' : 'older'} layout`, async ({ page, service }) => {
    await service.changeFlags({ 'mobile.tablet-mode': isTabletMode })
    // Seen from Wednesday, Roof falls on tomorrow and Pump on Friday, still this week. The old
    // ones run from 40 to 41.04 days back, 30 to 29 January, so they share one month heading, and
    // "Old 104" is the oldest.
    await service.putRecords('workOrders', [
      workOrder('Roof', 1, { state: 'finalized' }),
      workOrder('Pump', 2, { customer: null }),
      workOrder('Pipes', -1, { state: 'sent' }),
      ...Array.from({ length: 105 }, (_, place) => workOrder(`Old ${place}`, -40 - place / 100)),
    ])
    await openArea(page, 'Work orders')
    for (const name of ['TODAY', 'TOMORROW', 'THIS WEEK']) await expect(heading(page, name)).toBeVisible()
    await row(page, 'Pump').click()
    // A list of texts checks the number and the order of the items too. Pump has no state and
    // counts as a draft; only the older layout offers to finalise it from here.
    await expect(page.getByRole('menuitem')).toHaveText(
      isTabletMode ? ['Delete', 'Edit', 'Send', 'Cancel'] : ['Delete', 'Edit', 'Finalise', 'Send', 'Cancel'],
    )
    await page.getByRole('menuitem', { name: 'Cancel' }).click()

    await page.getByRole('searchbox').fill('pump')
    await expect(row(page, 'Roof')).toBeHidden()
    await expect(row(page, 'Pump')).toBeVisible()
    // The expectation turns with the layout: the heading stays during a search in the newer one
    // and must vanish in the older one.
    await expect(heading(page, 'TODAY')).toBeVisible({ visible: isTabletMode })
    await page.getByRole('searchbox').fill('')
    await expect(row(page, 'Roof')).toBeVisible()

    await button(page, /filter/i).click()
    await page.getByRole('checkbox', { name: 'Sent' }).click()
    await page.getByRole('checkbox', { name: 'Final' }).click()
    await button(page, 'Close').last().click()
    await expect(shown(page, 'sent, finalized')).toBeVisible()
    await expect(row(page, 'Boiler')).toBeHidden()

    // The filter still holds on the way back from a document, and on the other tab.
    await row(page, 'Roof').click()
    await expect(page.locator('canvas').first()).toContainText('Roof')
    await expect(button(page, 'Done')).toBeHidden()
    await goBack(page)
    await tab(page, 'Past').click()
    await expect(row(page, 'Pipes')).toBeVisible()
    await expect(row(page, 'Old 0')).toBeHidden()
    // Changing the tab asks for a new list, so the last request is the one that shows whether the
    // filter went along. The states must come in the order in which they were ticked.
    expect((await service.bodies('workOrders.list')).at(-1)).toMatchObject({
      filter: { state: ['sent', 'finalized'] },
    })

    // Cancel drops the filter, which brings back the old drafts that have neither of the two
    // states.
    await button(page, 'Cancel').click()
    await expect(heading(page, 'JANUARY')).toBeVisible()
    await scrollTo(page, row(page, 'Old 104'))
  })
}

test('without the filter there is no search, and a list that fails is no empty list', async ({ page, service }) => {
  await service.changeFlags({ 'mobile.work-order-filter-on-state': false, 'mobile.tablet-mode': false })
  // Both failures have to be used up by the time a single press of Retry brings the list.
  await service.answer({ call: 'workOrders.list', status: 500, times: 2 })
  await openArea(page, 'Work orders')
  await button(page, 'Retry').click()
  await expect(row(page, 'Boiler')).toBeVisible()
  await expect(page.getByRole('searchbox')).toBeHidden()
  await tab(page, 'Past').click()
  // Boiler is planned for today, so the past is truly empty. This text belongs to an answer
  // without records, not to a failure.
  await expect(shown(page, 'No work orders to show.')).toBeVisible()
})

test('a draft is made for the chosen customer, and none when the picker is left', async ({ page, service }) => {
  await service.putRecords('contacts', [{ id: 'ann', first_name: 'Ann', last_name: 'Abel' }])
  await openArea(page, 'Work orders')
  await button(page, 'Add a workorder').click()
  await expect(heading(page, 'Who will you be working for?')).toBeVisible()
  // Leaves the picker without a choice. The check at the end would find two drafts if this visit
  // had made one.
  await page.keyboard.press('Escape')

  await button(page, 'Add a workorder').click()
  const search = page.getByRole('searchbox', { name: 'Search a contact or company' })
  await search.click()
  await expect(button(page, 'Ann Abel')).toBeVisible()
  await search.fill('nobody')
  await expect(shown(page, /could not find any customers/)).toBeVisible()
  // Spaces around the term and a different case must not keep the company from being found.
  await search.fill(' mill ')
  // A double click must still make one draft, since the list of calls below has exactly one entry.
  await button(page, 'The Mill').dblclick()
  await expect(shown(page, 'Work order draft created')).toBeVisible()
  await expect(button(page, 'Add Item')).toBeVisible()
  expect(await service.calls('workOrders.draft')).toMatchObject([
    { body: { customer: { type: 'company', id: 'mill' }, location: { line_1: 'Quay 1' } } },
  ])
})

test('a draft from quick add ends on the overview, also when the menu was never opened', async ({ page }) => {
  await signIn(page)
  await button(page, 'Add item').click()
  await button(page, 'Work order').click()
  await page.getByRole('searchbox', { name: 'Search a contact or company' }).click()
  await button(page, 'The Mill').click()
  await expect(button(page, 'Add Item')).toBeVisible()
  await goBack(page)
  // The new draft was given no title, and its row starts with the customer's name.
  await expect(row(page, 'The Mill')).toBeVisible()
  // Leaving the overview must uncover the menu, although this route never passed through it.
  await page.keyboard.press('Escape')
  await expect(button(page, 'Contacts')).toBeVisible()
})

test('a draft is deleted; a refusal keeps it and says why', async ({ page, service }) => {
  // The refusal holds for one call, so the second try gets through.
  await service.answer(refusal('workOrders.delete', 'It is invoiced'))
  await openArea(page, 'Work orders')
  await choose(page, 'Boiler', 'Delete')
  await answerAlert(page, 'Delete')
  await expect(shown(page, 'It is invoiced')).toBeVisible()
  await choose(page, 'Boiler', 'Delete')
  await answerAlert(page, 'Delete')
  await expect(shown(page, 'No work orders to show.')).toBeVisible()
  // An empty list on the screen could be a mere display matter; the service must have lost the
  // record as well.
  expect(await service.getRecords('workOrders')).toEqual([])
})

test('what is missing keeps a draft from being finalized, in the overview and the editor', async ({
  page,
  service,
}) => {
  const required = { context: 'work_orders', type: 'single_line', required: true }
  // No work order here fills in Serial, so from now on each of them lacks it, Boiler included.
  await service.putRecords('customFieldDefinitions', [{ id: 'serial', label: 'Serial', ...required }])
  await service.putRecords('departments', [{ id: 'closed', name: 'Closed', status: 'archived' }])
  await service.putRecords('workOrders', [
    workOrder('Pump', 1, { time: [], description: 'Leaks' }),
    workOrder('Roof', 2, { department: { type: 'department', id: 'closed' } }),
  ])
  // Each work order shows another obstacle: Roof has an archived department, Boiler lacks only
  // Serial, and Pump lacks Serial and hours.
  await openArea(page, 'Work orders')
  await choose(page, 'Roof', 'Send')
  await expect(page.getByRole('alertdialog')).toContainText('archived company entity cannot be sent')
  await answerAlert(page, 'OK')

  await choose(page, 'Boiler', 'Finalise')
  await expect(heading(page, 'Serial missing')).toBeVisible()
  await button(page, 'Back to overview').click()

  await choose(page, 'Pump', 'Finalise')
  await expect(heading(page, 'Work hours missing')).toBeVisible()
  await button(page, 'Add work hours').click()
  await button(page, 'Finalise').click()
  // The editor names everything that is missing in one message, where the overview's heading for
  // Pump spoke of the hours.
  await expect(page.getByRole('alertdialog')).toContainText('You need to add "Work hours" and "Serial" before')
  await answerAlert(page, 'Cancel')
  await goBack(page)
  await expect(row(page, 'Pump')).toBeVisible()
  expect(await service.calls('workOrders.finalize')).toEqual([])
})

test('the editor does not go on unchecked when the required fields can’t be had', async ({ page, service }) => {
  // With times: 0 the refusal never runs out, so asking again can't rescue the check.
  await service.answer({ ...refusal('customFieldDefinitions.list', 'Fields are down'), times: 0 })
  await openArea(page, 'Work orders')
  await choose(page, 'Boiler', 'Edit')
  await button(page, 'Finalise').click()
  await expect(page.locator('[aria-live]').getByText('Fields are down')).toBeVisible()
  // Not knowing which fields are required must block the way just as a missing field does.
  await expect(button(page, 'Finalise now')).toBeHidden()
})

test('a complete draft is signed, finalized and sent; the signature is a clear PNG', async ({ page, service }) => {
  // A second template makes the app ask which one to use, which gives the test a moment to hold
  // back the sending.
  await service.putRecords('mailTemplates', [{ id: 'warm', name: 'Warm', type: 'work_order', language: 'en' }])
  await openArea(page, 'Work orders')
  await choose(page, 'Boiler', 'Send')
  await answerAlert(page, 'Finalise')
  // The back button closes only the screen on top.
  await button(page, 'Sign').click()
  // An empty pad can't be handed in. The same must hold again after Clear.
  await expect(button(page, 'Finalise')).toBeDisabled()
  await page.keyboard.press('Escape')
  await button(page, 'Sign').click()
  await sign(page)
  await button(page, 'Clear').click()
  await expect(button(page, 'Finalise')).toBeDisabled()
  const pad = await sign(page)
  // Clicked twice on purpose: the single recorded call below shows that the second click did
  // nothing.
  await button(page, 'Finalise').dblclick()
  await expect(page.locator('canvas').first()).toContainText('Boiler')

  const calls = await service.calls('workOrders.finalize')
  expect(calls).toHaveLength(1)
  const { signature } = calls[0]!.body as { signature: string }
  expect(signature).toMatch(/^data:image\/png;base64,iVBOR/)
  const picture = await inkOf(page, signature)
  // One dot of the picture stands for one pixel of the pad, so ink can be compared directly with
  // the points where the mouse went.
  expect(picture).toMatchObject({ width: Math.floor(pad.width), height: Math.floor(pad.height) })
  // The stroke is 100 dots long, so this allows fewer than six dots of thickness on average. A
  // filled background would go far over it.
  expect(picture.count).toBeLessThan(600)
  expectLine(picture, { left: 20, right: 120, at: 30 })

  await button(page, 'Send').click()
  // Has to be set before the template is chosen, because that choice starts the sending.
  const letSend = await holdBack(page, 'workOrders.send')
  await button(page, 'Warm').click()
  await expect(heading(page, 'Sending work order…')).toBeVisible()
  // Moves the page's clock on while the request still hangs, so a notice on a timer would get its
  // chance to appear.
  await page.clock.runFor(1000)
  await expect(shown(page, /still being saved/)).toBeHidden()
  letSend()
  await expect(shown(page, 'Work order sent')).toBeVisible()
  await expect(tab(page, 'Dashboard')).toHaveAttribute('aria-selected', 'true')
  expect(await service.calls('workOrders.send')).toMatchObject([{ body: { id: 'Boiler', mail_template_id: 'warm' } }])
  // The document was fetched once to be shown; sending must not fetch it again.
  expect(await service.calls('workOrders.download')).toHaveLength(1)
})

test('a signature stays whole when the phone turns, and can be drawn on', async ({ page, service }) => {
  await page.setViewportSize({ width: 800, height: 390 })
  await openArea(page, 'Work orders')
  await choose(page, 'Boiler', 'Finalise')
  await button(page, 'Sign').click()
  const pad = page.getByRole('img', { name: 'Add signature' })
  const wide = (await pad.boundingBox())!
  // Measures the pad anew each time, since turning the phone changes its size. The line runs at
  // half height, from 10 pixels inside the left edge to 10 inside the right.
  async function drawAcross() {
    const box = (await pad.boundingBox())!
    await page.mouse.move(box.x + 10, box.y + box.height / 2)
    await page.mouse.down()
    await page.mouse.move(box.x + box.width - 10, box.y + box.height / 2, { steps: 9 })
    await page.mouse.up()
    return box
  }
  await drawAcross()
  await page.setViewportSize({ width: 390, height: 800 })
  // The new layout takes a moment; a line drawn too early would use the old box.
  await expect.poll(async () => (await pad.boundingBox())!.width).toBeLessThan(wide.width)
  const { width, height } = await drawAcross()
  await button(page, 'Finalise').click()
  await expect(page.locator('canvas').first()).toContainText('Boiler')

  const [{ signature }] = (await service.bodies('workOrders.finalize')) as [{ signature: string }]
  // The first line shrinks along with the pad and so reaches closer to the edges than the second.
  // If the width went from 760 to 350, it would start at 10 * 350 / 760, about 4.6. Were it lost,
  // the ink would start at 10, outside the margin of expectLine.
  const left = (10 * width) / wide.width
  expectLine(await inkOf(page, signature), { left, right: width - left, at: height / 2 })
})

test('a refused layout, finalize and send are told, and nobody signs twice', async ({ page, service }) => {
  await service.answer(refusal('workOrders.update', 'No such layout'))
  await service.answer(refusal('workOrders.finalize', 'The period is closed'))
  // Two refusals cover the first try and the first Retry; the visit at the end then succeeds.
  await service.answer({ ...refusal('workOrders.send', 'The mailbox is full'), times: 2 })
  await openArea(page, 'Work orders')
  await choose(page, 'Boiler', 'Finalise')
  await chooseLayout(page, 'Short')
  await expect(shown(page, /No such layout/)).toBeVisible()
  await button(page, 'Retry').click()
  await expect(layoutRow(page)).toHaveText('Document layout: Short')

  await button(page, 'Sign').click()
  await sign(page)
  await button(page, 'Finalise').click()
  await expect(heading(page, 'PDF File not available')).toBeVisible()
  await expect(shown(page, 'The period is closed')).toBeVisible()
  await button(page, 'Retry').click()
  await button(page, 'Send').click()
  await expect(shown(page, 'The mailbox is full')).toBeVisible()
  await expect(heading(page, 'Work order not sent')).toBeVisible()
  await button(page, 'Retry').click()
  // The message is already on the screen from the first refusal, so only the count of calls proves
  // that a second try took place.
  await expect.poll(() => service.calls('workOrders.send')).toHaveLength(2)
  await expect(shown(page, 'The mailbox is full')).toBeVisible()
  // Equal bodies mean that Retry sent the signature that was already drawn.
  const [refused, accepted] = await service.calls('workOrders.finalize')
  expect(accepted?.body).toEqual(refused?.body)

  // The failure doesn't stay for the next visit.
  await goBack(page)
  // The row's name carries the state after the title, so this also checks that the work order is
  // final.
  await button(page, /^Boiler Final/).click()
  await expect(page.locator('canvas').first()).toContainText('Boiler')
  await button(page, 'Send').click()
  await expect(shown(page, 'Work order sent')).toBeVisible()
})

test('quick edits on a slow service arrive one at a time, and finalizing waits for them', async ({ page, service }) => {
  // Also the least time between two arrivals, in milliseconds. The check at the end pairs each
  // call with the one before it and allows 50 for inexact timing, so a gap must exceed 1950.
  const delay = 2000
  const names = ['Clip', 'Hose', 'Seal', 'Valve']
  const line = (name: string) => ({ product: null, name, quantity: 1, unit_price: { amount: 1, currency: 'EUR' } })
  await service.putRecords('workOrders', [
    workOrder('Boiler', 0, {
      time: [...names, 'Testing'].map((description) => ({ ...hours[0], description })),
      materials: [...names, 'Pump'].map(line),
    }),
  ])
  await service.answer({ call: 'workOrders.update', delay, times: 0 })
  await openArea(page, 'Work orders')
  await choose(page, 'Boiler', 'Edit')
  for (const title of [/Work hours$/, /Products?$/]) {
    const card = page.getByRole('group', { name: title })
    await card.getByRole('button', { name: 'Edit', exact: true }).click()
    for (const name of names) {
      await card.getByRole('button', { name: `Remove: ${name}` }).click()
      await button(page, 'Remove').click()
      await expect(card.getByText(name)).toBeHidden()
    }
  }
  // Raises the quantity from 1 to 2, which must survive the removals still on their way.
  await button(page, 'More: Pump').click()
  await button(page, 'Done').click()
  await button(page, 'Finalise').click()
  await chooseLayout(page, 'Short')
  await button(page, 'Finalise now').dblclick()
  await button(page, 'Done').click()
  await expect(shown(page, 'Your work order is finalised')).toBeVisible()
  await expect(button(page, /^Boiler Final/)).toBeVisible()

  const calls = (await service.calls()).filter(({ call }) => /workOrders\.(update|finalize)/.test(call))
  // Several updates may carry the same field; the last one decides what the service keeps.
  const last = (field: string) => calls.findLast(({ body }) => field in (body as object))?.body
  expect(last('time')).toMatchObject({ time: [{ description: 'Testing' }] })
  expect(last('materials')).toMatchObject({ materials: [{ name: 'Pump', quantity: 2 }] })
  expect(last('document_template_id')).toEqual({ id: 'Boiler', document_template_id: 'short' })
  // Looks for the first finalize and wants it in the last place. That rules out a second one from
  // the double click, and any update after it.
  expect(calls.findIndex(({ call }) => call.endsWith('finalize'))).toBe(calls.length - 1)
  // Each set out only when the one before had its answer.
  for (const [turn, { at }] of calls.slice(1).entries()) expect(at - calls[turn]!.at).toBeGreaterThan(delay - 50)
})

test('a signature that is kept takes no text that is being typed, and finalizes from the overview too', async ({
  page,
  service,
}) => {
  // The refused try leaves a drawn signature behind, which the rest of the test relies on.
  await service.answer(refusal('workOrders.finalize', 'The period is closed'))
  await openArea(page, 'Work orders')
  await choose(page, 'Boiler', 'Finalise')
  await button(page, 'Sign').click()
  await sign(page)
  await button(page, 'Finalise').click()
  await expect(shown(page, 'The period is closed')).toBeVisible()
  await goBack(page)

  await choose(page, 'Boiler', 'Edit')
  await button(page, 'Add Item').click()
  await page.getByRole('dialog').getByRole('button', { name: 'Description' }).click()
  await page.getByRole('textbox').fill('Half a sentence')
  // Finalizing now would leave the unsaved sentence out, so the app must decline and keep the text
  // in its box.
  await button(page, 'Retry').click()
  await expect(shown(page, 'Save or cancel what you are typing first.')).toBeVisible()
  await expect(page.getByRole('textbox')).toHaveValue('Half a sentence')
  await button(page, 'Cancel').click()
  await goBack(page)

  // No signing this time: the kept signature has to go along, as the text in the document shows.
  await choose(page, 'Boiler', 'Finalise')
  await expect(page.locator('canvas').first()).toContainText('Signed by the customer')
})

test('who goes back while the document is being built is not told that it is done', async ({ page, service }) => {
  // Nothing in this test releases the answer, so the work order stays a draft in the service.
  await service.answer({ call: 'workOrders.finalize', hold: true })
  await openArea(page, 'Work orders')
  await choose(page, 'Boiler', 'Finalise')
  await button(page, 'Finalise now').click()
  await expect(heading(page, 'Creating work order...')).toBeVisible()
  await goBack(page)
  await expect(button(page, /^Boiler Draft/)).toBeVisible()
  // Counts at once instead of waiting. The row awaited just before shows that the list is already
  // back.
  expect(await shown(page, 'Your work order is finalised').count()).toBe(0)
  expect(await service.calls('workOrders.download')).toEqual([])
})

test('when the answer was lost but the work is done, trying again shows the document', async ({ page, service }) => {
  await service.answer({ call: 'workOrders.finalize', status: 504 })
  await openArea(page, 'Work orders')
  await choose(page, 'Boiler', 'Finalise')
  await button(page, 'Finalise now').click()
  await expect(heading(page, 'PDF File not available')).toBeVisible()
  // Puts the service in the state it would have if the work had been done and only the answer had
  // failed to arrive.
  await service.putRecords('workOrders', [workOrder('Boiler', 0, { state: 'finalized' })])
  await button(page, 'Retry').click()
  await expect(page.locator('canvas').first()).toContainText('Boiler')
  // Retry must notice the final state and go on to the document, without finalizing a second time.
  expect(await service.calls('workOrders.finalize')).toHaveLength(1)
})
