/*
 * Drives `transfer` with a faked request and faked time. Each test starts a transfer, lets the
 * request dispatch events or time pass, and checks how the promise settles.
 */
import { transfer } from './transfer'

let request: FakeRequest

class FakeRequest extends EventTarget {
  readonly upload = new EventTarget()
  readonly open = jest.fn()
  readonly setRequestHeader = jest.fn()
  readonly send = jest.fn()
  readonly abort = jest.fn()
  status = 0
  responseText = ''

  answer(status: number, text: string) {
    Object.assign(this, { status, responseText: text }).dispatchEvent(new Event('load'))
  }
}

const progress = (loaded: number) => Object.assign(new Event('progress'), { loaded })
/**
 * The async variant also lets promise callbacks run between timers.
 */
const wait = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000)
const send = () => transfer('https://service.test', { method: 'POST', headers: {}, body: 'photo' })

beforeEach(() => {
  jest.useFakeTimers()
  request = new FakeRequest()
  // A constructor that returns an object makes `new` give that object, so the test holds the very
  // request that `transfer` uses.
  Object.assign(globalThis, { XMLHttpRequest: jest.fn(() => request) })
})
afterEach(() => jest.useRealTimers())

test('a transfer goes on as long as anything moves, in either direction', async () => {
  const outcome = send()
  for (const direction of [request.upload, request])
    for (let step = 1; step <= 10; step += 1) {
      // Twenty waits of 25 s make 500 s in all, yet no single gap reaches the 30 s of patience.
      await wait(25)
      direction.dispatchEvent(progress(step))
    }
  request.answer(422, 'No')
  expect(await outcome).toMatchObject({ ok: false, status: 422 })
  expect(await (await outcome).text()).toBe('No')
  expect(jest.getTimerCount()).toBe(0)
})

// 400,000 bytes at 8000 a second add 50 s to the 30 s of patience, hence 80.
test.each([
  ['nothing was sent', 0, 30],
  ['a photo may still be leaving the system’s buffers', 400_000, 80],
])('it is given up when nothing moves and %s', async (_case, sent, seconds) => {
  // The expectation is attached before time moves, or the rejection would come with nobody
  // handling it.
  const outcome = expect(send()).rejects.toThrow('stalled')
  if (sent) request.upload.dispatchEvent(progress(sent))
  await wait(seconds - 1)
  expect(request.abort).not.toHaveBeenCalled()
  await wait(1)
  await outcome
  expect(request.abort).toHaveBeenCalled()
})

test('a lost connection rejects at once', async () => {
  const outcome = send()
  request.dispatchEvent(new Event('error'))
  await expect(outcome).rejects.toThrow('lost')
})
