import { expect as browserExpect, type Page, test as base } from '@playwright/test'
import { expect as phoneExpect } from '../phone/driver/expect'
import { phoneFixtures } from '../phone/fixtures'
import { createService } from '../service/app'

/**
 * What every journey starts from: the built app in a real browser at phone size, and a sample service of its own that
 * the journey sets up, upsets and asks what it was called for.
 */
interface ReceivedCall {
  n: number
  call: string
  body: unknown
  status: number | null
  at: number
}

export interface PreparedAnswer {
  call: string
  match?: unknown
  status?: number
  body?: unknown
  delay?: number
  times?: number
  raw?: string
  drop?: boolean
  hold?: boolean
  lose?: boolean
}

export class SampleService {
  constructor(readonly address: string) {}

  private async control<T>(method: string, path: string, body?: unknown): Promise<T> {
    const reply = await fetch(`${this.address}/_control/${path}`, {
      method,
      headers: body === undefined ? {} : { 'Content-Type': 'application/json' },
      body: body === undefined ? undefined : JSON.stringify(body),
    })
    if (!reply.ok) throw new Error(`${method} ${path}: ${reply.status} ${await reply.text()}`)
    return (await reply.json()) as T
  }

  reset = (data: 'sample' | 'empty' = 'sample') => this.control('POST', 'reset', { data })
  answer = (answer: PreparedAnswer) => this.control('POST', 'answers', answer)
  changeUser = (fields: Record<string, unknown>) => this.control('PATCH', 'user', fields)
  changeFlags = (flags: Record<string, unknown>) => this.control('PATCH', 'flags', flags)
  changeVersions = (versions: { minimal: string }) => this.control('PATCH', 'versions', versions)
  changeTokens = (tokens: { lifetime?: number; revoke?: boolean }) => this.control('PATCH', 'tokens', tokens)
  putRecords = (kind: string, records: object[]) => this.control('PUT', `records/${kind}`, records)
  getRecords = <R>(kind: string) => this.control<R[]>('GET', `records/${kind}`)
  deleteRecords = (kind: string) => this.control('DELETE', `records/${kind}`)

  /** The calls received so far, only those of one name when it is given. */
  async calls(name?: string, since = 0): Promise<ReceivedCall[]> {
    const { calls } = await this.control<{ calls: ReceivedCall[] }>('GET', `calls?since=${since}`)
    return name ? calls.filter(({ call }) => call === name) : calls
  }

  /** What the calls of this name have sent, in their order. */
  bodies = async (name: string, since?: number) => (await this.calls(name, since)).map(({ body }) => body)
}

/**
 * Gives a journey's clicks a person's pace, whatever the machine's: by the events' clock a single click comes a second
 * after the one before, and the second half of a double click 200 ms after the first. Taps keep their own times.
 */
export function paceClicks() {
  let shift = 0
  let liftedAt = 0
  let isMouse = true
  // On each event: `page.clock` puts a time of its own on their prototype.
  function pace(event: Event) {
    const time = event.timeStamp
    if (event.type === 'pointerdown') isMouse = (event as PointerEvent).pointerType === 'mouse'
    if (event.type === 'mousedown' && isMouse)
      shift = (event as MouseEvent).detail > 1 ? liftedAt + 200 - time : shift + 1000
    if (event.type === 'mouseup') liftedAt = time + shift
    Object.defineProperty(event, 'timeStamp', { value: time + shift })
  }
  const types = ['pointerdown', 'mousedown', 'mousemove', 'mouseup', 'touchstart', 'touchmove', 'touchend', 'click']
  for (const type of types) addEventListener(type, pace, { capture: true, passive: true })
}

const withService = base.extend<{ service: SampleService }, { serviceAddress: string; appFolder: string | undefined }>({
  appFolder: [process.env['APP_DIR'], { scope: 'worker', option: true }],
  serviceAddress: [
    async ({ appFolder }, use) => {
      const service = createService({ port: 0, appFolder, control: true })
      const address = await service.start()
      await use(address)
      await service.stop()
    },
    { scope: 'worker' },
  ],
  baseURL: async ({ serviceAddress }, use) => use(serviceAddress),
  service: [
    async ({ serviceAddress }, use) => {
      const service = new SampleService(serviceAddress)
      await service.reset()
      await use(service)
    },
    { auto: true },
  ],
})

const inBrowser = withService.extend<{ provokedErrors: RegExp[] }>({
  context: async ({ context }, use) => {
    await context.addInitScript(paceClicks)
    await use(context)
  },
  // No journey may leave an error in a page. One that provokes an error says so: `provokedErrors.push(/its text/)`.
  provokedErrors: [
    async ({ context }, use) => {
      const errors: string[] = []
      context.on('weberror', (thrown) => errors.push(thrown.error().stack ?? String(thrown.error())))
      context.on('console', (line) => line.type() === 'error' && errors.push(line.text()))
      // The browser's own line about a request that failed is none of the app's.
      const provoked = [/^Failed to load resource/]
      await use(provoked)
      const unexpected = errors.filter((error) => !provoked.some((pattern) => pattern.test(error)))
      expect(unexpected, 'errors in the page').toEqual([])
    },
    { auto: true },
  ],
})

/** `phone/playwright.config.ts` runs journeys on the phones' bundles, with a page and matchers of its own. */
const isOnPhones = process.env['JOURNEYS_ON'] === 'phones'
export const test: typeof inBrowser = isOnPhones ? withService.extend(phoneFixtures) : inBrowser
export const expect = isOnPhones ? (phoneExpect as unknown as typeof browserExpect) : browserExpect

/** Opens the app and signs in through the service's own page, as at the first start on a phone. */
export async function signIn(page: Page) {
  await page.goto('/')
  await pressSignIn(page)
  // The tabs at the foot; an overview that the app opens with may have tabs too. The whole account is loaded before: on a
  // busy machine that takes longer than any other step.
  await expect(page.getByRole('tablist').last()).toBeVisible({ timeout: 20_000 })
}

export async function pressSignIn(page: Page, answer: 'Sign in' | 'Cancel' = 'Sign in') {
  const opened = page.waitForEvent('popup')
  await page.getByRole('button', { name: 'Log in' }).click()
  const popup = await opened
  await popup.getByRole('button', { name: answer }).click()
}
