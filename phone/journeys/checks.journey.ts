/*
 * Chooses one fault after the other in the faulty app, each in a test of its own, and expects the
 * press or the step after it to be rejected with the right complaint. The first part of a row is
 * the test's name and also the button to press, so it has to be spelled as in `FaultyApp.tsx`. A
 * last test stays on the list of buttons and tries calls and expectations that have to be rejected
 * there.
 */
import type { Page } from '@playwright/test'
import { expect, test } from '../../journeys/kit'
import { button, press } from '../../journeys/steps'
import type { PhoneOptions } from '../fixtures'

/** The checks of the phones' journeys can fail: each is shown its fault, in `FaultyApp.tsx`. */

test.use({ bundleFolder: 'dist-faulty' } as Partial<PhoneOptions> & object)

const goOn = (page: Page) => press(page, 'Go on')

/** The fault, what is said of it, and the step that meets it where a look is not enough. */
const faults: [string, RegExp, ((page: Page) => Promise<unknown>)?][] = [
  ['a thrown error', /a thrown error: .*Out of order/, goOn],
  ['an error in a timer', /a thrown error: .*Out of order/, goOn],
  ['an error in the log', /an error in the log: Out of order/, goOn],
  ['a bare text', /a bare text outside of <Text>: "0"/],
  ['an element without size', /an element without size: button "Go on"/],
  ['a text that is too high', /clipped by its own height/],
  ['a text that its parent cuts', /clipped by a view around it/],
  ['a text beyond the edge', /clipped by the screen's edge/],
  ['a control under the status bar', /a control behind the status bar/],
  ['a control under the navigation bar', /a control behind the navigation bar/],
  ['a control behind the keyboard', /a control behind the keyboard/],
  ['a list that ends behind the keyboard', /a control behind the keyboard/],
  ['a tap that only closes the keyboard', /a swallowed tap/, goOn],
  ['a covered control', /button "Go on" lies behind RCTView/, goOn],
]

test.describe('a journey fails', () => {
  test.beforeEach(({ page }) => page.goto('/'))

  for (const [fault, complaint, step] of faults)
    test(`on ${fault}`, async ({ page, provokedErrors }) => {
      // With a step, this press has to pass and only the step may fail, so a complaint that comes
      // too early fails the test. Without one, the press that shows the fault must itself be
      // rejected.
      if (step) await press(page, fault)
      await expect(step ? step(page) : press(page, fault)).rejects.toThrow(complaint)
      provokedErrors.push(/./)
    })

  test('on what the driver does not have, and on what is not so', async ({ page }) => {
    const there = button(page, 'a bare text')
    const attempts: [() => unknown, RegExp][] = [
      [() => page.evaluate('1'), /evaluate is not a function/],
      [() => there.click({ force: true }), /no option "force"/],
      [() => page.locator('div'), /no selector "div"/],
      [() => expect(there).not.toBeFocused(), /can be only used with Locator/],
      [() => expect(there).toBeHidden(), /to be hidden; found button/],
      [() => expect(there).not.toContainText('bare'), /not to contain bare/],
      [() => expect(button(page, 'Nowhere')).toBeVisible(), /to be visible; found nothing/],
      [() => page.getByRole('button').click(), /button fits button/],
    ]
    // Some attempts throw at once, others return a promise that is rejected. The async function
    // turns both into a rejection, which is what `rejects` needs.
    for (const [attempt, complaint] of attempts) await expect(async () => attempt()).rejects.toThrow(complaint)
  })
})
