import { isInput, isPdf, type View } from '../device/views'
import {
  describe,
  elementsIn,
  elementsOn,
  hasOwnText,
  isDisabled,
  matches,
  nameOf,
  roleOf,
  SystemView,
  textOf,
  type Wanted,
} from './elements'
import type { Person } from './person'

/** An option that the driver doesn't have fails a journey, as a call does that it doesn't have. */
export function refuse(options: object = {}) {
  const [name] = Object.keys(options)
  if (name) throw new Error(`The phone's driver has no option "${name}"`)
}

/** Where Android has a floating button with one of these names, iOS has "Add" in the header or in an empty list. */
const ADD_BUTTONS = /^(Add (contact|meeting|deal|call|task|a workorder)|New company)$/

export const isVisible = (view: View) => view instanceof SystemView || (view.box.width > 0 && view.box.height > 0)

/** Finds elements inside others. */
export class Scope {
  constructor(
    readonly person: Person,
    private readonly path = '',
    private readonly candidates = () => elementsOn(person.phone),
  ) {}

  getByRole(role: string, { name, exact, ...others }: { name?: Wanted; exact?: boolean } = {}) {
    refuse(others)
    const named = (wanted?: Wanted) =>
      this.where(
        `${role} ${name ?? ''}`,
        (view) => roleOf(view) === role && (wanted === undefined || matches(nameOf(view), wanted, exact)),
      )
    const isAdd = this.person.platform === 'ios' && typeof name === 'string' && ADD_BUTTONS.test(name)
    return isAdd ? named(new RegExp(`^(${name}|Add|Add some \\w+)$`)).first() : named(name)
  }

  getByText(text: Wanted, { exact, ...others }: { exact?: boolean } = {}) {
    refuse(others)
    return this.where(`text ${text}`, (view) => hasOwnText(view) && matches(textOf(view), text, exact))
  }

  /** A phone has no CSS: these are the selectors that the journeys use. */
  locator(selector: string) {
    const fits = (part: string): ((view: View) => boolean) => {
      const role = /^\[role="(\w+)"\]$/.exec(part)?.[1]
      if (role) return (view) => roleOf(view) === role
      if (part === 'canvas') return isPdf
      if (/^(input|textarea):focus$/.test(part)) return (view) => view === this.person.phone.keyboard.field
      throw new Error(`The phone's driver has no selector "${part}"`)
    }
    const parts = selector.split(', ').map(fits)
    return this.where(selector, (view) => parts.some((part) => part(view)))
  }

  private where(what: string, fits: (view: View) => boolean): PhoneLocator {
    return new PhoneLocator(this.person, `${this.path} ${what}`.trim(), () => this.candidates().filter(fits))
  }
}

/** As much of Playwright's locator as the journeys use. */
export class PhoneLocator extends Scope {
  constructor(
    person: Person,
    readonly description: string,
    /** The elements that it stands for at this moment. */
    readonly find: () => View[],
  ) {
    super(person, `${description} >`, () => [...new Set(find().flatMap(elementsIn))])
  }

  first = () => this.narrow((views) => views.slice(0, 1))
  last = () => this.narrow((views) => views.slice(-1))

  filter({ visible, ...others }: { visible?: boolean }) {
    refuse(others)
    return this.narrow((views) => views.filter((view) => isVisible(view) === visible))
  }

  /** As in a browser, it must not stand for several. */
  one() {
    const views = this.find()
    if (views.length > 1) throw this.person.failure(`${this.description} fits ${views.map(describe).join(', ')}`)
    return views[0]
  }

  async boundingBox() {
    return this.person.phone.screen.boxOf(await this.wait())
  }

  async click(options?: object) {
    refuse(options)
    await this.person.tap(() => this.wait())
  }

  /** Here nothing moves between two steps. */
  async dispatchEvent(_type: 'click') {
    await this.click()
  }

  async hover(options?: object) {
    refuse(options)
    await this.person.aimAt(() => this.wait())
  }

  async fill(text: string) {
    const field = await this.enterField()
    await this.person.act(() => this.person.phone.keyboard.setText(field, text))
  }

  async press(key: string) {
    if (key !== 'Enter') throw new Error(`A phone's keyboard has no key "${key}"`)
    const field = await this.enterField()
    await this.person.act(() => this.person.phone.keyboard.pressReturn(field))
  }

  /** Of an element of the DOM the script gets only `blur`. */
  async evaluateAll(script: (elements: { blur: () => void }[]) => void) {
    const { keyboard } = this.person.phone
    await this.person.act(() => script(this.find().map((view) => ({ blur: () => keyboard.blur(view) }))))
  }

  private narrow(choose: (views: View[]) => View[]) {
    return new PhoneLocator(this.person, this.description, () => choose(this.find()))
  }

  private async wait() {
    const view = await this.person.waitFor(() => [this.one()].find((one) => one && !isDisabled(one)))
    if (!view) throw this.person.failure(`${this.description} is ${this.one() ? 'disabled' : 'not there'}`)
    return view
  }

  /** Typing starts with a tap, unless the keyboard is up for this field already. */
  private async enterField() {
    const { keyboard } = this.person.phone
    const field = await this.wait()
    if (!isInput(field)) throw this.person.failure(`${describe(field)} is no field`)
    if (keyboard.field !== field || !keyboard.isUp) await this.person.tap(async () => field)
    if (keyboard.field !== field) throw this.person.failure(`${describe(field)} has not taken the focus`)
    return field
  }
}
