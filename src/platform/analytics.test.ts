/*
 * Runs the real analytics queue against a stored map and a replaced `fetch`, with fake timers in
 * place of its ten-second waits. Both tests share one module instance, so the queue and its
 * sending loop carry over from the first into the second.
 */
import { analytics } from './analytics'

const stored = new Map<string, string>()

jest.mock('@/platform/settings', () => ({
  settings: { analyticsAddress: 'https://analytics.test', analyticsKey: 'k' },
}))
// Looks `fetch` up at each call, so a test can put its own in place after the import.
jest.mock('@/platform/transfer', () => ({ transfer: (address: string, sent: RequestInit) => fetch(address, sent) }))
jest.mock('@react-native-async-storage/async-storage', () => ({
  __esModule: true,
  default: {
    getItem: async (key: string) => stored.get(key) ?? null,
    setItem: async (key: string, value: string) => void stored.set(key, value),
  },
}))

const track = (event: string) => analytics.track({ event, properties: {} })
/**
 * Reads the stored copy, not the list in memory, so these checks also cover what would survive a
 * restart.
 */
const waiting = () => (JSON.parse(stored.get('analytics') ?? '[]') as { event: string }[]).map(({ event }) => event)

jest.useFakeTimers()

test('reports of one moment all go out, one that could not go out with the next', async () => {
  const sent: string[][] = []
  let status = 503
  globalThis.fetch = (async (_address: string, { body }: RequestInit) => {
    const { batch } = JSON.parse(body as string) as { batch: { event: string }[] }
    sent.push(batch.map(({ event }) => event))
    // Somebody goes on using the app while the reports are on their way.
    track(`during ${sent.length}`)
    return new Response(null, { status })
  }) as typeof fetch

  track('first')
  track('second')
  await jest.advanceTimersByTimeAsync(10_000)
  expect(sent).toEqual([['first', 'second']])
  // The 503 removed nothing, and the report tracked during the request stands behind the two that
  // failed.
  expect(waiting()).toEqual(['first', 'second', 'during 1'])

  status = 200
  await jest.advanceTimersByTimeAsync(10_000)
  expect(sent[1]).toEqual(['first', 'second', 'during 1'])
  expect(waiting()).toEqual(['during 2'])
})

test('on a slow link no report goes out twice', async () => {
  const sent: string[] = []
  globalThis.fetch = (async (_address: string, { body }: RequestInit) => {
    sent.push(...(JSON.parse(body as string) as { batch: { event: string }[] }).batch.map(({ event }) => event))
    // Longer than the ten-second delay and the steps of 11 seconds: "b" and "c" are tracked while
    // the batch with "a" is still unanswered.
    await new Promise((resolve) => setTimeout(resolve, 25_000))
    return new Response()
  }) as typeof fetch

  for (const event of ['a', 'b', 'c']) {
    track(event)
    await jest.advanceTimersByTimeAsync(11_000)
  }
  await jest.advanceTimersByTimeAsync(120_000)
  // The filter drops "during 2", left over from the first test.
  expect(sent.filter((event) => event.length === 1)).toEqual(['a', 'b', 'c'])
  expect(waiting()).toEqual([])
})
