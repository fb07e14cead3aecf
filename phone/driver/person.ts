import { loadYoga } from 'yoga-layout/load'
import { type Installation, Phone } from '../device/phone'
import { isScroll, isWithin, lineOf, middleOf, type Point, scrollsDown, type View } from '../device/views'
import { audit, coverAt } from './audit'
import { closeDialog, describe, elementsOn, isDisabled, nameOf, readScreen, roleOf, SystemView } from './elements'

/** By the phone's clock. */
const PATIENCE_MS = 10_000
const TAP_MS = 80
const MOST_SWIPES = 50

/** iOS has no back button: these lead back instead. */
const WAYS_BACK = /^(Cancel|Close|Done|Back to previous screen|Back to work order)$/

/** Somebody deliberate with a phone: does a thing once, waits until the screen is at rest, and looks it over. */
export class Person {
  /** Where the finger is, or hovers. */
  finger: Point = { x: 0, y: 0 }
  /** Called whenever the screen is at rest. */
  look = () => {}
  private running?: Phone

  constructor(
    private readonly installation: Installation,
    private readonly provokedErrors: RegExp[],
  ) {}

  get platform() {
    return this.installation.platform
  }

  get phone() {
    if (!this.running) throw new Error('The app has not been started')
    return this.running
  }

  async startApp() {
    this.running = new Phone(this.installation, await loadYoga())
    await this.act(() => this.phone.start())
  }

  failOnFaults() {
    const faults = [...this.installation.faults].filter((fault) => !this.provokedErrors.some((one) => one.test(fault)))
    if (faults.length > 0) throw this.failure(faults.join('\n'))
  }

  async act(action?: () => unknown) {
    await action?.()
    await this.phone.comeToRest()
    this.look()
    audit(this.phone)
    this.failOnFaults()
  }

  /** Lets time pass until `find` gives something. Without it by then, it gives nothing. */
  async waitFor<Found>(find: () => Found) {
    const { clock } = this.phone
    const end = clock.now + PATIENCE_MS
    while (!find() && clock.now < end) await this.act()
    return find()
  }

  failure(message: string) {
    return new Error(this.running ? `${message}\n\nOn the screen: ${readScreen(this.running)}` : message)
  }

  /** Scrolls a view within reach of a finger. It is found anew each time: scrolling may have replaced it. */
  async aimAt(find: () => Promise<View>) {
    const { phone } = this
    // A list makes its rows as one scrolls, so its end comes in steps.
    for (let swipes = 0; swipes < MOST_SWIPES && phone.touch.reveal(await find()); swipes++) await this.act()
    const view = await find()
    if (!this.isInFront(view)) await this.act(() => this.uncover(view))
    // A toast goes by itself.
    const isInFront = await this.waitFor(() => this.isInFront(view))

    this.finger = middleOf(phone.screen.boxOf(view))
    const cover = coverAt(phone, this.finger.y) ?? (isInFront ? undefined : describe(phone.touch.viewAt(this.finger)))
    if (cover) throw this.failure(`${describe(view)} lies behind ${cover}`)
    return view
  }

  async tap(find: () => Promise<View>) {
    const found = await find()
    if (found instanceof SystemView) return this.act(found.press)
    const { touch, clock, screen } = this.phone
    const view = await this.aimAt(find)
    const point = this.finger
    const target = touch.viewAt(point)!
    touch.responder = undefined
    touch.send('Start', target, point)
    await clock.pass(TAP_MS)
    const taker = touch.responder as View | undefined
    const isTaken = taker && screen.isMounted(taker) && (isWithin(taker, view) || takesTapsOf(taker, view))
    if (!isTaken) throw this.failure(`a swallowed tap: that on ${describe(view)} went to ${describe(taker)}`)
    await this.act(() => touch.send('End', target, point))
  }

  async goBack() {
    const { phone } = this
    const dialog = phone.dialogs.at(-1)
    if (dialog) return this.act(() => dialog.dismiss && closeDialog(phone, dialog.dismiss))
    if (phone.platform === 'android')
      return this.act(() => (phone.keyboard.isUp ? phone.keyboard.show(false) : phone.emit('hardwareBackPress')))

    const ways = elementsOn(phone).filter(
      (view) => roleOf(view) === 'button' && WAYS_BACK.test(nameOf(view)) && !isDisabled(view) && this.isInFront(view),
    )
    const way = ways.find((view) => /Cancel|Back/.test(nameOf(view))) ?? ways.at(-1)
    if (!way) throw this.failure('Nothing leads back')
    await this.tap(async () => way)
  }

  /** A row may lie under a floating button. That button in turn, and a search bar, fold away below a list's top. */
  private uncover(view: View) {
    const { touch } = this.phone
    if (lineOf(view).some(scrollsDown)) touch.reveal(view, 'always')
    else for (const list of elementsOn(this.phone).filter(scrollsDown)) touch.scrollTo(list, { x: 0, y: 0 })
  }

  private isInFront(view: View) {
    const { touch, screen } = this.phone
    const found = touch.viewAt(middleOf(screen.boxOf(view)))
    return isWithin(found, view) || (found !== undefined && takesTapsOf(found, view))
  }
}

/** A text is pressed through the button around it. A list takes a tap only to close the keyboard. */
const takesTapsOf = (outer: View, view: View) =>
  lineOf(view).includes(outer) && outer.props.accessible === true && !isScroll(outer)
