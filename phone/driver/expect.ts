/*
 * Builds matchers that wait by the phone's clock, through person.waitFor. Each gives a phrase for
 * the message and a synchronous test, and all but toHaveCount go through isSo to a single view.
 */
import { expect as base, type ExpectMatcherState } from '@playwright/test'
import type { View } from '../device/views'
import { describe, isDisabled, matches, textOf, type Wanted } from './elements'
import { isVisible, type PhoneLocator, refuse } from './locator'

/** A matcher that lets the phone's time pass until it holds. A `timeout` is about a browser's time, and means nothing. */
const matcher = <Args extends unknown[]>(what: string, holds: (locator: PhoneLocator, ...args: Args) => boolean) =>
  async function (this: ExpectMatcherState, locator: PhoneLocator, ...args: Args) {
    // holds.length counts the locator too, so this is the first argument after the expected ones:
    // index 0 for toBeVisible, 1 for toHaveCount. A default value or rest parameter in holds would
    // shift it.
    const { timeout: _, ...options } = (args[holds.length - 1] ?? {}) as { timeout?: number }
    refuse(options)
    const { person, description } = locator
    // Under not, this waits for the test to fail. Running out of time doesn't throw here: the test
    // is made once more below for the result.
    await person.waitFor(() => holds(locator, ...args) !== this.isNot)
    const wanted = [description, this.isNot ? 'not to' : 'to', what, ...args.slice(0, holds.length - 1)].join(' ')
    const found = () => locator.find().map(describe).join(', ') || 'nothing'
    return {
      pass: holds(locator, ...args),
      message: () => person.failure(`Expected ${wanted}; found ${found()}`).message,
    }
  }

/**
 * A missing view gives false, which makes toBeHidden hold for it, while several views make one()
 * throw.
 */
function isSo(locator: PhoneLocator, test: (view: View) => boolean) {
  const view = locator.one()
  return view !== undefined && test(view)
}

/** Playwright's `expect` with the matchers for a phone's locators. Its others refuse such a locator. */
export const expect = base.extend({
  toBeVisible: matcher('be visible', (locator) => isSo(locator, isVisible)),
  toBeHidden: matcher('be hidden', (locator) => !isSo(locator, isVisible)),
  toBeEnabled: matcher('be enabled', (locator) => isSo(locator, (view) => !isDisabled(view))),
  toHaveCount: matcher('have the count', (locator, count: number) => locator.find().length === count),
  toContainText: matcher('contain', (locator, text: Wanted) => isSo(locator, (view) => matches(textOf(view), text))),
  toHaveValue: matcher('have the value', (locator, value: Wanted) =>
    isSo(locator, ({ props }) => matches(props.text ?? '', value, true)),
  ),
})
