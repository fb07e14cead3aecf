/*
 * Checks the activity history of a customer: its filters, its recovery from refused pages, and the
 * cards that lead to other records. Each test starts on the page of the contact Ann Lee in an
 * otherwise nearly empty service, stores its own entries and then opens the tab. What the screen
 * shows is checked first, and in two of the tests the requests that the service received are
 * compared as well.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './kit'
import { button, goBack, heading, inHours, openArea, scrollTo, shown, tab } from './steps'

const ann = { type: 'contact', id: 'ann' }
const acme = { type: 'company', id: 'acme' }

/**
 * The title serves as the id too, so titles within a test must differ. `fields` comes last and can
 * replace the type or the customer.
 */
function entry(title: string, daysAgo: number, fields: object = {}) {
  // Four days ago is 96 hours back.
  const recorded_at = inHours(-24 * daysAgo)
  return { id: title, title, type: 'note', recorded_at, about: ann, ...fields }
}

async function openHistory(page: Page) {
  await tab(page, 'Activity').click()
  await expect(button(page, 'Add filter')).toBeVisible()
}

test.beforeEach(async ({ page, service }) => {
  await service.reset('empty')
  await service.putRecords('contacts', [{ id: 'ann', first_name: 'Ann', last_name: 'Lee' }])
  await service.putRecords('companies', [{ id: 'acme', name: 'Acme' }])
  await openArea(page, 'Contacts')
  await button(page, 'Ann Lee').click()
})

test('the history is read by date, narrowed to one kind and widened again', async ({ page, service }) => {
  // The ages pick the headings: 4 days fall in the week, 20 in the month, and 500 in the two
  // years. Periods without entries get no heading.
  await service.putRecords('history', [
    entry('Roof measured', 4, { description: 'South side, no shade.' }),
    entry('Offer sent', 20, { type: 'mail_sent' }),
    entry('First contact', 500, { type: 'call' }),
  ])
  await openHistory(page)
  await expect(page.getByRole('heading', { name: /^PAST/ })).toHaveText(['PAST WEEK', 'PAST MONTH', 'PAST 2 YEARS'])
  await expect(shown(page, 'South side, no shade.')).toBeHidden()
  await button(page, 'Show description').click()
  await expect(shown(page, 'South side, no shade.')).toBeVisible()

  await button(page, 'Add filter').click()
  await button(page, 'Emails').click()
  await expect(shown(page, 'Roof measured')).toBeHidden()
  await expect(shown(page, 'Offer sent')).toBeVisible()

  // A second press takes the kind away again, so that Files stands alone in the filter.
  await button(page, 'Emails').click()
  await button(page, 'Files').click()
  await expect(shown(page, "There aren't any results for your filter")).toBeVisible()
  await button(page, 'Clear').click()
  await expect(shown(page, 'Roof measured')).toBeVisible()

  // By place: unfiltered, emails, files, and unfiltered again after Clear. That files come third
  // also shows that dropping Emails sent no request in between.
  const [first, , third, last] = await service.bodies('history.list')
  const page1 = { size: 20, number: 1 }
  expect(first).toEqual({ filter: { about: ann }, page: page1 })
  expect(third).toEqual({ filter: { about: ann, type: ['file'] }, page: page1 })
  expect(last).toEqual(first)
})

test('a refused first page and a refused second one are both asked again, and the rows stay', async ({
  page,
  service,
}) => {
  // Pages hold 20 entries, so notes 1 to 20 fill the first and 21 to 27 the second. Each is a day
  // older than the one before, which fixes their order.
  await service.putRecords(
    'history',
    Array.from({ length: 27 }, (_, place) => entry(`Note ${place + 1}`, place + 3)),
  )
  // Without a `match` this meets the first request, whatever it asks for; the next answer waits
  // for page 2.
  await service.answer({ call: 'history.list', status: 403, body: {} })
  await service.answer({ call: 'history.list', match: { page: { number: 2 } }, status: 500, body: {} })
  await openHistory(page)
  await expect(shown(page, 'Something went wrong')).toBeVisible()
  await button(page, 'Retry').click()

  const alert = page.getByRole('alert')
  await expect(shown(page, 'Note 1')).toBeVisible()
  await scrollTo(page, alert)
  // The last row of page 1 must still be there after page 2 was refused.
  await scrollTo(page, shown(page, 'Note 20'))
  await alert.getByRole('button', { name: 'Retry' }).click()
  await scrollTo(page, shown(page, 'Note 27'))
  await expect(alert).toBeHidden()
  // Each page was asked for twice, once refused and once answered, and page 1 was not fetched
  // again for the sake of page 2.
  expect(await service.bodies('history.list')).toMatchObject([1, 1, 2, 2].map((number) => ({ page: { number } })))
})

test('a card opens its record, and each customer keeps their own history', async ({ page, service }) => {
  await service.putRecords('contacts', [{ id: 'bob', first_name: 'Bob', last_name: 'Stone' }])
  await service.putRecords('history', [
    entry('Introduced Bob', 3, { type: 'contact', relates_to: { type: 'contact', id: 'bob' } }),
    entry('Changed her address', 4, { type: 'edit', relates_to: ann }),
    entry('Joined Acme', 5, { type: 'company', about: { type: 'contact', id: 'bob' }, relates_to: acme }),
    entry('Yearly visit', 5, { about: acme }),
  ])
  await openHistory(page)
  await expect(shown(page, 'Changed her address')).toBeVisible()
  // This entry relates to Ann, whose page is open already, so its card is no button.
  await expect(button(page, /Changed her address/)).toHaveCount(0)

  await button(page, /Introduced Bob/).click()
  await expect(heading(page, 'Bob Stone')).toBeVisible()
  await openHistory(page)
  await button(page, /Joined Acme/).click()
  await expect(heading(page, 'Acme')).toBeVisible()
  await openHistory(page)
  await expect(shown(page, 'Yearly visit')).toBeVisible()

  // Nothing comes any more: what shows from here on was kept.
  await service.answer({ call: 'history.list', hold: true, times: 0 })
  await goBack(page)
  await expect(button(page, /Joined Acme/)).toBeVisible()
  await goBack(page)
  await expect(button(page, /Introduced Bob/)).toBeVisible()
  // Bob's entry must not turn up in Ann's list, although both histories are kept.
  await expect(button(page, /Joined Acme/)).toBeHidden()
})
