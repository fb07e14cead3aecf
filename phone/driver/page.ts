import { setOnline } from '../device/nativeModules'
import type { View } from '../device/views'
import { refuse, Scope } from './locator'
import type { Person } from './person'

/** The mouse is one finger. A drag reaches the app's own responders: it scrolls nothing. */
class Mouse {
  private touched?: View

  constructor(private readonly person: Person) {}

  async down() {
    const { phone, finger } = this.person
    this.touched = phone.touch.viewAt(finger)
    this.send('Start')
  }

  async move(x: number, y: number, { steps = 1 } = {}) {
    const { person } = this
    const from = person.finger
    for (let step = 1; step <= steps; step++) {
      await person.phone.clock.pass(20)
      person.finger = { x: from.x + ((x - from.x) * step) / steps, y: from.y + ((y - from.y) * step) / steps }
      this.send('Move')
    }
  }

  async up() {
    await this.person.act(() => this.send('End'))
    this.touched = undefined
  }

  private send(phase: 'Start' | 'Move' | 'End') {
    if (this.touched) this.person.phone.touch.send(phase, this.touched, this.person.finger)
  }
}

/** As much of Playwright's page as the journeys use, over a phone in place of a browser. */
export class PhonePage extends Scope {
  readonly mouse = new Mouse(this.person)

  readonly keyboard = {
    press: async (key: string) => {
      if (key !== 'Escape') throw new Error(`A phone has no key "${key}"`)
      await this.person.goBack()
    },
  }

  async goto(address: string, options?: object) {
    refuse(options)
    if (address !== '/') throw new Error(`A phone has no address "${address}"`)
    await this.person.startApp()
  }

  reload = () => this.person.startApp()

  context = () => ({
    setOffline: (isOffline: boolean) => this.person.act(() => setOnline(this.person.phone, !isOffline)),
  })

  /** The system's browser lies over the app, and so is found on the same screen. */
  async waitForEvent(name: string) {
    if (name !== 'popup') throw new Error(`The phone's driver has no event "${name}"`)
    return this.getByRole('dialog', { name: 'Browser', exact: true })
  }
}
