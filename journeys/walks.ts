/*
 * Moves a browser through the app's screens and hands control to a callback at the named stops. A
 * caller picks an entry of the exported record and passes the page, the callback and the service;
 * the walk binds the first two into one set of helpers, signs in and goes on from screen to
 * screen. Steps depend on the ones before, since a walk uses records it has just made and screens
 * it left open. Expectations in here serve as waits for a screen to be ready.
 */
import type { Page } from '@playwright/test'
import { expect, pressSignIn, type SampleService, signIn } from './kit'
import {
  answerAlert,
  button,
  drag,
  field,
  goBack,
  heading,
  logCallAs,
  pick,
  press,
  pressBelowRows,
  save,
  tab,
} from './steps'

/** Ways through the screens of all areas with the sample data, to look at them. What they do, other journeys check. */

/** Examines the screen in front, once it has come to rest. */
type Look = (name: string) => Promise<void>

/**
 * Closes over the page and the callback, so a walk gives just what to press and what to call the
 * screen.
 */
function stepsOf(page: Page, look: Look) {
  const escape = async () => {
    // Takes the focus away first, so the key goes to the page and not to a field that handles
    // Escape itself. With nothing focused the list is empty and this does nothing, without
    // waiting.
    await page.locator('input:focus, textarea:focus').evaluateAll((fields) => fields.forEach((one) => one.blur()))
    await page.keyboard.press('Escape')
  }
  const open = async (opener: string | RegExp, name: string) => {
    // The first match is taken because a pattern may fit several buttons, which would make the
    // click fail.
    await button(page, opener).first().click()
    await look(name)
  }
  return {
    escape,
    open,
    // Opens a screen, has it looked at and closes it again. The count has to reach zero, so this
    // cannot be used from within a dialog or menu that stays open underneath.
    peek: async (opener: string | RegExp, name: string) => {
      const layers = page.locator('[role="dialog"], [role="alertdialog"], [role="menu"]')
      await open(opener, name)
      await escape()
      // While one fades away, the next Escape would still be its own.
      await expect(layers).toHaveCount(0)
    },
    // With the screen "home" and the tab "Search" the callback gets "home: Search". The last tab
    // named stays in front, and later steps start from there.
    tabs: async (screen: string, ...names: string[]) => {
      for (const name of names) {
        await tab(page, name).first().click()
        await look(`${screen}: ${name}`)
      }
    },
    area: async (name: string) => {
      const menu = tab(page, 'Menu')
      // The second press leads from wherever the menu was left to its start.
      await menu.click()
      await menu.click()
      await open(name, name)
    },
  }
}

type Walk = (page: Page, look: Look, service: SampleService) => Promise<void>

export const walks: Record<string, Walk> = {
  async 'home and time'(page, look) {
    const { open, peek, tabs, escape } = stepsOf(page, look)
    await page.goto('/')
    await expect(button(page, 'Log in')).toBeVisible()
    await look('login')
    await pressSignIn(page)
    await expect(heading(page, 'Dashboard')).toBeVisible()
    await look('dashboard')
    await tabs('home', 'Search', 'Menu')
    await open('Log out', 'question')
    // "No" keeps the session, which the rest of the walk needs.
    await answerAlert(page, 'No')
    await tabs('home', 'Time tracking')
    await open('Edit timer', 'timer')
    await peek(/^Task/, 'task picker')
    // The timer was opened with open, which closes nothing, so it has to be left by hand.
    await escape()
    await peek(/^Mail and preparation/, 'time record')
    await tab(page, 'Dashboard').click()
    await open('Add item', 'quick add')
    await open('Time tracking', 'new time record')
    await peek(/^Project and phase/, 'phase picker')
    // Has to stay at the end: nothing in this walk restores the connection.
    await page.context().setOffline(true)
    await look('offline')
  },

  async customers(page, look) {
    const { open, peek, tabs, area, escape } = stepsOf(page, look)
    await signIn(page)
    await area('Contacts')
    await open(/Lotte Claes/, 'contact')
    await tabs('contact', 'Deals', 'Files')
    await open('Add file', 'file sources')
    await page.getByRole('menuitem', { name: 'Add picture' }).click()
    // The menu entry is not a button, so open does not fit, and the camera's control is awaited
    // here before the look.
    await expect(button(page, 'Take picture')).toBeVisible()
    await look('camera for files')
    await escape()
    await tabs('contact', 'Activity')
    await peek('Add filter', 'activity filter')
    await page.getByRole('tab').first().click()
    await peek('Edit contact', 'edit contact')
    await goBack(page)
    await open('Add contact', 'new contact')
    await peek(/^Installed inverter/, 'product picker')
    await peek(/^Interested in/, 'multiple choice')
    await peek(/^Language/, 'languages')
    await peek('Link Company', 'company picker')
    await peek('Add Tag', 'tags')
    await open('Add address', 'address')
    await peek(/^Country/, 'countries')
    await peek(/^Province/, 'provinces')
    await escape()
    await escape()

    await open('Scan a business card', 'camera')
    await open('Take picture', 'photo')
    await press(page, 'Use Photo')
    // The form's field is awaited first, so that the callback does not see the photo screen
    // instead.
    await expect(field(page, 'Last name')).toBeVisible()
    await look('scanned card')
    await open('Save', 'similar contacts')
    await peek('Search for a contact', 'contact search')
    await open('Update this contact', 'similar companies')
    await peek('Search for a company', 'company search')
  },

  async sales(page, look) {
    const { open, peek, tabs, area } = stepsOf(page, look)
    await signIn(page)
    await area('Companies')
    await peek('New company', 'new company')
    await open(/^Apotheek/, 'company')
    await peek('Edit company', 'edit company')
    await tabs('company', 'Deals', 'Activity')

    await area('Deals')
    await peek('Add filter', 'deal filter')
    await open('Add deal', 'new deal')
    await peek(/^Responsible/, 'user picker')
    await peek(/^Choose source/, 'sources')
    await press(page, 'Cancel')
    await open(/^Solar fence/, 'deal')
    await peek(/^PDF: /, 'quotation')
    await peek('Edit deal', 'edit deal')
    await tabs('deal', 'Phases')

    await area('Invoices')
    await peek('Add filter', 'invoice filter')
    // This tab leaves unpaid invoices, so the row opened next still offers "Mark as paid".
    await tabs('invoices', 'Not paid')
    await open(/€/, 'invoice')
    await peek(/pdf/i, 'invoice PDF')
    await open('Mark as paid', 'payment')
    await open('Partially paid', 'part payment')
  },

  async agenda(page, look, service) {
    // Tomorrow's date in UTC: now plus 86,400,000 ms, cut to ten characters, so 9 March 2026 at
    // 10:00 UTC gives "2026-03-10".
    const due_on = new Date(Date.now() + 86_400_000).toISOString().slice(0, 10)
    // Stored before signing in, because the walk opens this task by its title further down.
    await service.putRecords('tasks', [
      { id: 'hooks', title: 'Order hooks', due_on, assignee: { type: 'user', id: '42' } },
    ])
    const { open, peek, tabs, area, escape } = stepsOf(page, look)
    await signIn(page)
    await area('Meetings')
    await peek(/^Emma Verhaegen/, 'colleagues')
    await open('Add meeting', 'new meeting')
    await peek(/^Choose customer/, 'customer picker')
    await peek(/^Start date/, 'date picker')
    await escape()
    await open(/^Kick-off with/, 'meeting')
    await peek('Edit meeting', 'edit meeting')
    await tabs('meeting', 'Attendees')
    await peek('Edit attendees', 'attendee picker')
    // The walk was left on "Attendees", and the next button is reached from the details.
    await tab(page, 'Details').click()
    await open('Mark as done', 'meeting done')
    await open('Meeting report', 'new report')
    await pick(page, /^Choose customer/, /Karim Aerts$/)
    await field(page, 'Summary').fill('The roof is sound.')
    await save(page)
    await press(page, 'Continue')
    await peek(/^Meeting report: /, 'report PDF')

    await area('Calls')
    await peek('Add call', 'new call')
    await open(/^Call with/, 'call')
    await peek('Edit call', 'edit call')
    await open('Mark as done', 'log call')
    await peek(/^Call outcome/, 'outcomes')
    await logCallAs(page, 'Reached')
    // The callback runs inside open, so a screen reached by another helper needs its own look.
    await look('call done')
    await peek('Follow-up action', 'follow-ups')
    await press(page, 'Continue')
    await open('Track time', 'time on call')
    await save(page)
    await peek('Edit: Timetracking', 'edit time on call')

    await area('Tasks')
    await open('Add task', 'new task')
    await peek(/^Work type/, 'work types')
    await peek(/^Choose project or deal/, 'project picker')
    await escape()
    await open(/^Order hooks/, 'task')
    await peek('Edit task', 'edit task')
    await open('Add scheduled slot', 'new slot')
    await save(page)
    await peek(/^01:00/, 'edit slot')
    await open('Mark as done', 'task done')
    await peek('Timetracking', 'time on task')
  },

  async 'work orders'(page, look) {
    const { open, peek, area, escape } = stepsOf(page, look)
    // Finds the kind of item in the add dialog by the start of its label. The name becomes part of
    // a pattern unescaped, so it must not hold characters such as brackets.
    const item = async (name: string) => {
      await press(page, 'Add Item')
      await page
        .getByRole('dialog')
        .getByRole('button', { name: new RegExp(`^${name}`) })
        .click()
      await look(`item: ${name}`)
    }
    await signIn(page)
    await area('Work orders')
    await peek('Add filter', 'work order filter')
    await open('Add a workorder', 'customer of a work order')
    await page.getByRole('searchbox').click()
    await page.getByRole('searchbox').fill('Apotheek')
    await open(/^Apotheek/, 'editor')
    await open('Work order items', 'editor, sheet down')
    await peek('Add: Title', 'title')
    await peek('Edit: Location', 'location')
    await peek(/^Company entity/, 'departments')
    await peek('Add Item', 'items')
    await item('Work hours')
    await peek(/^Edit/, 'employees')
    await save(page)
    await item('Products')
    await pressBelowRows(page, 'Create new product')
    await expect(field(page, 'Name')).toBeVisible()
    await look('new product')
    // Leaves the new product unsaved and returns to the product list, where the checkbox is.
    await escape()
    await page.getByRole('checkbox').first().click()
    await look('chosen product')
    await save(page)
    await item('Pictures')
    await press(page, 'Take picture')
    await press(page, 'Use Photo')
    await peek('Picture 1 of 1', 'picture')
    for (const name of ['Distance', 'Description', 'Meter number']) {
      await item(name)
      // The forms in this loop must show exactly one text field, or the locator would refuse to
      // act.
      await page.getByRole('textbox').fill('42')
      await save(page)
    }
    await look('editor with cards')
    await open('Finalise', 'finalise')
    await peek(/^Document layout/, 'layouts')
    await open('Sign', 'signature')
    await drag(page, page.getByRole('img', { name: 'Add signature' }), 80, 20)
    await press(page, 'Finalise')
    // An enabled "Send" tells that the document is ready to be looked at.
    await expect(button(page, 'Send')).toBeEnabled()
    await look('work order PDF')
    await open('Send', 'mail templates')
  },
}
