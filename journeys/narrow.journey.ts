/*
 * Goes through the app in Spanish, French and Italian on a screen 360 pixels wide and checks that
 * chosen texts aren't cut off. The texts come from the app's own catalogues, which also supply the
 * names of the buttons and tabs to press. The language is set on the service before the sign-in.
 */
import type { Page } from '@playwright/test'
import { es } from '../src/localisation/catalogues/es'
import { fr } from '../src/localisation/catalogues/fr'
import { it } from '../src/localisation/catalogues/it'
import { expect, signIn, test } from './kit'
import { button, inHours, press, shown, tab } from './steps'

test.use({ viewport: { width: 360, height: 780 } })

/** None of the places where the text stands ends in an ellipsis. */
async function expectWhole(page: Page, text: string) {
  // The same text may also stand with " *" behind it, so both forms are looked for. At least one
  // must be visible, because `some` on an empty list gives false and the check below would pass on
  // nothing.
  const places = shown(page, text).or(shown(page, `${text} *`))
  await expect(places.first()).toBeVisible()
  // Content that doesn't fit is larger than its box. In height 2 pixels are let through: 22 in a
  // box of 20 is whole, 23 is cut.
  const isCut = (all: Element[]) =>
    all.some((one) => one.scrollWidth > one.clientWidth || one.scrollHeight > one.clientHeight + 2)
  await expect.poll(() => places.evaluateAll(isCut), text).toBe(false)
}

for (const [language, texts] of Object.entries({ es, fr, it }))
  test(`${language}: titles, labels and tabs are whole on a narrow phone`, async ({ page, service }) => {
    const due_on = inHours(48).slice(0, 10)
    await service.deleteRecords('tasks')
    await service.putRecords('tasks', [
      { id: 'hooks', title: 'Order hooks', due_on, assignee: { type: 'user', id: '42' } },
    ])
    await service.changeUser({ language })
    await signIn(page)
    await tab(page, texts.timetracking.title).click()
    await press(page, /^Mail and preparation/)
    await expectWhole(page, texts.timetracking.start_date)
    await expectWhole(page, texts.timetracking.start_hour)

    await tab(page, texts.tabs.menu).click()
    await press(page, texts.general.contacts)
    await press(page, texts.contact.add)
    await expectWhole(page, texts.gender.unknown)
    await press(page, texts.cancel)
    await button(page, /Karim Aerts/).click()
    await expectWhole(page, texts.general.deals.toUpperCase())

    await tab(page, texts.tabs.menu).click()
    await press(page, texts.tasks.title)
    await press(page, /^Order hooks/)
    await press(page, texts.tasks.add_planning)
    await press(page, texts.navigator.button.save)
    await press(page, /^01:00/)
    await expectWhole(page, texts.tasks.edit_planning)
  })
