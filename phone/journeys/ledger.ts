/*
 * Plays a random user on the simulated phone and checks afterwards what became of each typed text.
 * `play` draws a move from those possible at that moment, and the moves type, save, leave or
 * disturb through the `person`. Meanwhile `send` decides the course of each request and marks the
 * texts in those that fail, and `listen` notes when the app has told of a failure. Both write into
 * the same entries as `type` and `leave`. `findFaults` compares these entries with the service's
 * records, so it belongs at the end, when nothing is under way any more.
 */
import type { SampleService } from '../../journeys/kit'
import type { Course } from '../device/phone'
import { isInput, isText, lineOf, type View } from '../device/views'
import { elementsOn, isDisabled, matches, nameOf, readScreen, roleOf, textOf, type Wanted } from '../driver/elements'
import type { Person } from '../driver/person'
import { forms, phoneButtons } from './forms'

/** Gives the same numbers for the same seed. */
function createRandom(seed: number) {
  let state = seed
  function next() {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    // `>>> 0` reads the 32 bits as a number without sign, so the result lies from 0 up to, but not
    // including, 1. A negative one would point outside of the list.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
  // A draw of 0.6 from four items gives place 2. An empty list gives undefined in spite of the
  // type, so the moves check for a non-empty list before they choose.
  return <T>(all: readonly T[]) => all[Math.floor(next() * all.length)]!
}

interface Entry {
  text: string
  form: string
  /**
   * Kept to find the screen on which the text was typed, also after the field has got another
   * text.
   */
  field: View
  /** What the user has done with it since. */
  fate?: 'cancelled' | 'replaced'
  /** A save with it has failed. The app then has to say so, or to keep it in its form. */
  failure?: 'untold' | 'told'
  /** The service may have it, and the app can't know: a second save may store it twice. */
  isInDoubt?: boolean
}

/**
 * The body of a `Response` can be read only once, so `lines` and `refuseToken` hold functions that
 * make a new one for each use.
 */
const refusal = (status: number, title: string): Course => ({
  ms: 4000,
  answer: Response.json({ errors: [{ title }] }, { status }),
})

/** What the line does to a save. */
const lines: Record<string, () => Course> = {
  'on a good line': () => ({}),
  'on a slow line': () => ({ ms: 8000 }),
  'on a very slow line': () => ({ ms: 20_000 }),
  'that gets lost': () => ({ ms: 4000, lost: 'request' }),
  'whose answer gets lost': () => ({ ms: 4000, lost: 'answer' }),
  'that is refused': () => refusal(422, 'Refused'),
}

const PRESSABLE = ['button', 'tab', 'menuitem', 'checkbox']
const TABS = ['Dashboard', 'Time tracking', 'Search', 'Menu']
const FAILURE = /An error occured while saving|Already added|Refused/
/** What is chosen in pickers. */
const CHOICE = /Baes$|^Reached$|^Installation$/

/**
 * Matches a call that is no plain reading: "/api/contacts.update" fits, "/api/contacts.list" does
 * not. Otherwise a list that loads in between would use up the trouble meant for the save.
 */
const WRITE = /\/api\/.*(?<!\.(list|info|me|current))$/
const refuseToken = () => refusal(401, 'Please sign in again')
/**
 * A view outside of any screen stands for itself, so there is always a key for `formOfScreen`.
 */
const screenOf = (view: View) => lineOf(view).find(({ name }) => name === 'RNSScreen') ?? view
const holdsScreen = (view: View): boolean => view.name === 'RNSScreen' || view.children.some(holdsScreen)
const textIn = ({ props }: View) => props.text ?? ''

interface Move {
  /** How often it is made, compared with the others that are possible. */
  share: number
  /**
   * A move without this can be made at any time.
   */
  isPossible?: () => unknown
  make: () => unknown
}

/**
 * Somebody who does at random what people do with a phone, and keeps a ledger of the texts that he has typed. In the end
 * it tells which of them have gone.
 */
export class Ledger {
  /** What has been done so far, in words. */
  readonly steps: string[] = []
  /**
   * Entries are added and changed but never removed, as their count gives the number of the next
   * text.
   */
  private readonly entries: Entry[] = []
  private readonly choose
  /** Which form each screen is, as it was opened. */
  private readonly formOfScreen = new Map<View, string>()
  /**
   * Waiting for requests that fit. Each one is used up by the first request that it is applied to.
   */
  private troubles: { calls: RegExp; make: () => Course }[] = []
  private isOnPhone = false

  constructor(
    private readonly person: Person,
    private readonly service: SampleService,
    seed = 0,
  ) {
    this.choose = createRandom(seed)
    // From here on the phone's requests take their course from this ledger. Person and phone hold
    // one such function each, so a second ledger on the same person would take the first one's
    // place.
    person.look = () => this.listen()
    this.phone.line = (url, options) => this.send(url, options?.body)
  }

  /** A disturbance is one entry. */
  private readonly moves: Record<string, Move> = {
    open: {
      share: 12,
      isPossible: () => this.openable().length > 0,
      make: () => this.open(this.choose(this.openable())),
    },
    type: {
      share: 9,
      isPossible: () => this.fieldsInFront('empty').length > 0,
      make: () => this.type(this.choose(this.fieldsInFront('empty'))),
    },
    'type anew': {
      share: 2,
      isPossible: () => this.fieldsInFront('filled').length > 0,
      make: () => this.type(this.choose(this.fieldsInFront('filled'))),
    },
    save: { share: 6, isPossible: () => this.find('Save'), make: () => this.save(this.choose(Object.keys(lines))) },
    'go on': {
      share: 6,
      isPossible: () => this.nextSteps().length > 0,
      make: () => this.press(this.choose(this.nextSteps())),
    },
    cancel: { share: 0.4, isPossible: () => this.find('Cancel'), make: () => this.leave(() => this.press('Cancel')) },
    back: { share: 0.6, make: () => this.leave(() => this.person.goBack()) },
    'open a picker': {
      share: 1,
      isPossible: () => this.pickers().length > 0,
      make: () => this.press(this.choose(this.pickers())),
    },
    'choose in it': { share: 8, isPossible: () => this.isInPicker(), make: () => this.press(CHOICE) },
    'another tab': { share: 1.5, isPossible: () => this.find('Menu'), make: () => this.switchTo(this.choose(TABS)) },
    'phone somebody': {
      share: 12,
      isPossible: () => !this.isOnPhone && this.find('Menu'),
      make: () => this.ring(this.choose(phoneButtons)),
    },
    'hang up': { share: 3, isPossible: () => this.isOnPhone, make: () => this.hangUp() },
    'leave the app and come back': { share: 0.7, make: () => this.leaveApp() },
    'a token runs out': { share: 0.5, make: () => this.troubles.push({ calls: /api/, make: refuseToken }) },
    "a token's renewal is lost": {
      share: 0.3,
      make: () =>
        this.troubles.push(
          { calls: /api/, make: refuseToken },
          { calls: /access_token/, make: lines['whose answer gets lost']! },
        ),
    },
    'the session ends': { share: 0.3, make: () => this.service.changeTokens({ revoke: true }) },
    'sign in again': { share: 30, isPossible: () => this.find('Log in'), make: () => this.signIn() },
    wait: { share: 0.7, make: () => this.wait(10) },
  }

  async play(steps: number) {
    // A move that fails counts as a step too, so the loop comes to its end even if little is
    // possible.
    while (this.steps.length < steps) {
      const dialog = this.phone.dialogs.at(-1)
      const answers = dialog?.buttons.map(({ text }) => text) ?? []
      const possible = Object.entries(this.moves).filter(([, { isPossible }]) => !isPossible || isPossible())
      // Each move stands in the list ten times its share: 12 gives 120 places, 0.3 gives 3. A
      // share can have one decimal at most, as `Array` throws for a length that is not whole.
      const shares = possible.flatMap((move) => Array<typeof move>(move[1].share * 10).fill(move))
      // A dialog with buttons has to be answered before anything else can be done.
      const [name, { make }] =
        answers.length > 0 ? ['answer', { make: () => this.answer(this.choose(answers)) }] : this.choose(shares)
      // The name has to be there before the move is made, because `note` writes onto the last
      // step.
      this.steps.push(name)
      try {
        await make()
      } catch (error) {
        // Nobody is stopped by what isn't there.
        this.note(`(${(error as Error).message.split('\n')[0]})`)
      }
    }
    await this.comeToAnEnd()
  }

  /** Fills in one form and saves it, without any trouble. */
  async fillIn(name: string) {
    this.steps.push('fill in')
    // The first step of the way must be reachable by going back, as nothing else ends this loop.
    while (!this.find(forms[name]!.way[0]!)) await this.person.goBack()
    await this.open(name)
    for (const field of this.fieldsInFront()) await this.type(field)
    for (const step of ['Save', ...(forms[name]!.then ?? [])]) await this.press(step)
  }

  async phoneBob() {
    while (!this.find('Menu')) await this.person.goBack()
    await this.ring(phoneButtons[0]!)
    await this.hangUp()
  }

  private async comeToAnEnd() {
    // Troubles still waiting are dropped, so that what the app sends from now on gets through.
    this.troubles = []
    if (this.isOnPhone) await this.hangUp()
    // Longer than the slowest line, which takes 20 seconds, so a save under way can still arrive.
    await this.wait(40)
    while (this.phone.dialogs.length > 0) await this.press(this.phone.dialogs.at(-1)!.buttons[0]!.text)
    if (!this.find('Log in')) return
    await this.signIn()
    await this.wait(10)
  }

  /** The texts that are neither stored nor excused, and those that are where they don't belong. */
  async findFaults(isExcused = this.isExcused) {
    const faults = this.entries.map(async (entry) => {
      const { kind, under } = forms[entry.form]!
      const name = `"${entry.text}" of "${entry.form}"`
      const records = await this.service.getRecords<object>(kind)
      // Searching the whole record finds the text in whatever property it is stored. This relies
      // on numbers of three digits: "note 100" is no part of "note 101", but it would be of "note
      // 1000".
      const holding = records.filter((record) => JSON.stringify(record).includes(entry.text))
      if (holding.length === 0) return isExcused(entry) ? [] : `${name} has gone`
      // Two records are accepted only if the answer to a save got lost, since the app could not
      // know of the first.
      if (holding.length > 1 && !entry.isInDoubt) return `${name} is stored ${holding.length} times`
      const strange = holding.find((record) => !holds(record, under))
      return strange ? `${name} is in another record: ${JSON.stringify(strange)}` : []
    })
    return (await Promise.all(faults)).flat()
  }

  /**
   * A text may be missing if it still stands in an open form, if the app has told of its failed
   * save, or if the user gave it up and no save of it had failed. Cancelled after a failure that
   * was never told, it counts as gone. As an arrow function it keeps `this` when `findFaults`
   * calls it as a plain parameter.
   */
  private readonly isExcused = ({ text, fate, failure }: Entry) =>
    this.openTexts().includes(text) || failure === 'told' || (fate !== undefined && !failure)

  private get phone() {
    return this.person.phone
  }

  private note = (detail: string) => void (this.steps[this.steps.length - 1] += `: ${detail}`)

  private elements = () => elementsOn(this.phone)

  /**
   * Disabled views are passed over, so a "Save" that can't be pressed yet is no possible move.
   */
  private find = (name: Wanted, roles = PRESSABLE) =>
    this.elements().find(
      (view) => roles.includes(roleOf(view)!) && !isDisabled(view) && matches(nameOf(view), name, true),
    )

  /** A field is filled when it has a text of the ledger. */
  private fieldsInFront = (state?: 'filled' | 'empty') =>
    this.elements().filter((view) => {
      // A field with a text from elsewhere, such as a stored name, counts as empty here and can be
      // typed over.
      const isFilled = this.entries.some(({ text }) => text === textIn(view))
      return (
        isInput(view) &&
        view.props.editable !== false &&
        forms[this.formOfScreen.get(screenOf(view)) ?? '']?.fields.includes(nameOf(view)) &&
        (!state || isFilled === (state === 'filled'))
      )
    })

  private openable = () => Object.keys(forms).filter((name) => this.find(forms[name]!.way[0]!))

  /**
   * "Save" is left out because it has its own move, which also chooses a line.
   */
  private nextSteps = () =>
    Object.values(forms).flatMap(({ then = [] }) => then.filter((step) => step !== 'Save' && this.find(step)))

  private pickers = () =>
    this.fieldsInFront()
      .slice(0, 1)
      .flatMap((field) => forms[this.formOfScreen.get(screenOf(field))!]!.needs ?? [])
      .flatMap(([opener]) => (this.find(opener) ? [opener] : []))

  /**
   * A picker is known by what is there: no field of a form in front, but a "Cancel" and something
   * to choose.
   */
  private isInPicker = () => this.fieldsInFront().length === 0 && this.find('Cancel') && this.find(CHOICE)

  /** All texts of forms, also below other screens. What a form has from another is no field there. */
  private openTexts() {
    // A screen passes for a form if the text "Cancel" is somewhere on it.
    const isForm = (view: View): boolean => (isText(view) ? textOf(view) === 'Cancel' : view.children.some(isForm))
    function textsIn(view: View, isInForm = false): string[] {
      if (isInput(view)) return [textIn(view)]
      if (isText(view)) return isInForm ? [textOf(view)] : []
      // Only the innermost screen is judged. An outer one would find the "Cancel" of a screen
      // within it, and plain texts everywhere would then count as open.
      const isOpen = isInForm || (view.name === 'RNSScreen' && !view.children.some(holdsScreen) && isForm(view))
      return view.children.flatMap((child) => textsIn(child, isOpen))
    }
    return textsIn(this.phone.screen.root).join('\n')
  }

  /** In steps: what the app says goes after a few seconds. */
  private async wait(seconds: number) {
    const end = this.phone.clock.now + seconds * 1000
    while (this.phone.clock.now < end) await this.person.act(() => this.phone.clock.pass(1000))
  }

  private async press(name: Wanted) {
    // What is not there yet gets two more chances to appear.
    for (let tries = 0; !this.find(name) && tries < 2; tries++) await this.person.act()
    if (!this.find(name)) throw this.person.failure(`${name} is not there`)
    // Looked up again for the tap, since the view found before may have been replaced by then.
    await this.person.tap(async () => this.find(name) ?? Promise.reject(new Error(`${name} has gone`)))
  }

  /** Tabs lie behind the keyboard. */
  private async pressTab(name: Wanted) {
    if (this.phone.keyboard.isUp) await this.person.goBack()
    await this.press(name)
  }

  private listen() {
    if (!this.entries.some(({ failure }) => failure === 'untold') || !FAILURE.test(readScreen(this.phone))) return
    // The message does not say which text it is about, so it settles all failures so far.
    for (const entry of this.entries) if (entry.failure) entry.failure = 'told'
  }

  /** Of a step that closes the screen in front: its texts go by the user's own will. */
  private async leave(action: () => Promise<unknown>) {
    // Screens and texts are noted before the action, as they may be gone after it. A text in front
    // that no form holds afterwards was given up by the user. One that is still open keeps its
    // state, and `??=` leaves an earlier "replaced" as it is.
    const screens = new Set(this.elements().map(screenOf))
    const texts = readScreen(this.phone)
    const inFront = this.entries.filter(({ text, field }) => screens.has(screenOf(field)) || texts.includes(text))
    await action()
    const open = this.openTexts()
    for (const entry of inFront) if (!open.includes(entry.text)) entry.fate ??= 'cancelled'
  }

  private async signIn() {
    for (const step of ['Log in', 'Sign in']) await this.press(step)
  }

  private answer(name: string) {
    this.note(name)
    return this.leave(() => this.press(name))
  }

  private openTab = () =>
    TABS.map((name) => this.find(name, ['tab'])).find((tab) => tab?.props.accessibilityState?.selected)

  private pressOpenTab = () => this.leave(() => this.press(nameOf(this.openTab()!)))

  private switchTo(tab: string) {
    this.note(tab)
    return this.leave(() => this.pressTab(tab))
  }

  private async follow(way: Wanted[]) {
    if (this.phone.keyboard.isUp) await this.person.goBack()
    for (const step of way) {
      if (!this.find(step)) await this.person.act()
      // A tab shows what it was left with. Pressed again, it closes that step by step.
      for (let presses = 0; presses < 3 && !this.find(step) && this.openTab(); presses++) await this.pressOpenTab()
      // If the step is the open tab itself, pressing it may close a form, so it goes through
      // `leave`, which marks lost texts as cancelled.
      if (this.openTab() && this.find(step) === this.openTab()) await this.pressOpenTab()
      else await this.press(step)
    }
  }

  private async open(name: string) {
    this.note(name)
    const { way, fields, needs = [] } = forms[name]!
    await this.follow(way)
    const field = this.elements().find((view) => isInput(view) && fields.includes(nameOf(view)))
    if (!field) throw this.person.failure('it has not opened')
    // From now on `fieldsInFront` counts the fields of this screen, which it passes over while the
    // form is unknown.
    this.formOfScreen.set(screenOf(field), name)
    for (const [opener, choice] of needs) {
      // Tells the two kinds of needs apart: "Amount" is found as a text box and gets "100", while
      // for a customer the opener and then the choice are pressed.
      const number = this.find(opener, ['textbox'])
      if (number) await this.fill(number, String(choice))
      else for (const step of [opener, choice]) await this.press(step)
    }
  }

  private async type(field: View) {
    const form = this.formOfScreen.get(screenOf(field))!
    // The first text is "note 100", the next "note 101". If the field does not take one, no entry
    // is made and its number is used again.
    const text = `note ${100 + this.entries.length}`
    // Read before filling, to find the entry that the new text replaces.
    const before = textIn(field)
    this.note(`${text} as ${nameOf(field)} of ${form}`)
    await this.fill(field, text)
    if (!this.openTexts().includes(text)) return this.note('the field did not take it')
    for (const entry of this.entries) if (entry.text === before) entry.fate ??= 'replaced'
    this.entries.push({ text, form, field })
  }

  private async fill(field: View, text: string) {
    const { keyboard } = this.phone
    // A tap is needed only if another field has the keyboard or it is down.
    if (keyboard.field !== field || !keyboard.isUp) await this.person.tap(async () => field)
    await this.person.act(() => keyboard.setText(field, text))
  }

  private save(line: string) {
    this.note(line)
    // Takes the place of all troubles still waiting, so the next write meets just the chosen line.
    this.troubles = [{ calls: WRITE, make: lines[line]! }]
    return this.press('Save')
  }

  /** Does to a request what has been chosen for the next one of its kind. */
  private send(url: string, body: unknown): Course {
    const next = this.troubles.findIndex(({ calls }) => calls.test(url))
    if (next < 0) return {}
    // Taken out before it is applied. For a lost renewal, the first call is thus refused, and the
    // request for a new token then meets the second trouble.
    const course = this.troubles.splice(next, 1)[0]!.make()
    // A course that is merely slow is no failure.
    if (course.lost || course.answer)
      for (const entry of this.entries.filter(({ text }) => typeof body === 'string' && body.includes(text))) {
        // Also sets back a "told": each new failure has to be told again.
        entry.failure = 'untold'
        // Once in doubt, a text stays so, even if a later save is plainly refused.
        entry.isInDoubt ||= course.lost === 'answer'
      }
    return course
  }

  private async ring(way: Wanted[]) {
    await this.follow([...way, 'Call', 'Call'])
    await this.leaveApp(() => this.phone.reportCall({ state: 'Dialing' }))
    // Set only when the way to the call has been gone, so a failed attempt does not count as a
    // call.
    this.isOnPhone = true
  }

  private async hangUp() {
    this.isOnPhone = false
    // The call lasts five seconds on the phone's clock before its end is reported.
    await this.person.act(() => this.phone.clock.pass(5000))
    await this.person.act(() => this.phone.reportCall({ state: 'Disconnected' }))
  }

  private async leaveApp(meanwhile?: () => void) {
    const report = (app_state: string) => this.phone.emit('appStateDidChange', { app_state })
    await this.person.act(() => report('background'))
    // Runs while the app is in the background, which is where the start of a call reaches it.
    meanwhile?.()
    await this.person.act(() => report('active'))
  }
}

/**
 * Compares only what `part` names, at any depth: `{ event: { id: 'visit' } }` fits a record whose
 * event has that id, whatever else it holds. A record without an event does not fit, and without a
 * `part` every record does.
 */
const holds = (record: unknown, part: unknown): boolean =>
  typeof part === 'object' && part !== null
    ? Object.entries(part).every(([key, value]) => holds((record as Record<string, unknown> | null)?.[key], value))
    : part === undefined || record === part
