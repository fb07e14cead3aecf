import { analytics } from './analytics'

const stored = new Map<string, string>()

jest.mock('@/platform/settings', () => ({
  settings: { analyticsAddress: 'https://analytics.test', analyticsKey: 'k' },
}))
jest.mock('@react-native-async-storage/async-storage', () => ({
  __esModule: true,
  default: {
    getItem: async (key: string) => stored.get(key) ?? null,
    setItem: async (key: string, value: string) => void stored.set(key, value),
  },
}))

const track = (event: string) => analytics.track({ event, properties: {} })
const waiting = () => (JSON.parse(stored.get('analytics') ?? '[]') as { event: string }[]).map(({ event }) => event)

test('reports of one moment all go out, one that could not go out with the next', async () => {
  jest.useFakeTimers()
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
  expect(waiting()).toEqual(['first', 'second', 'during 1'])

  status = 200
  await jest.advanceTimersByTimeAsync(10_000)
  expect(sent[1]).toEqual(['first', 'second', 'during 1'])
  expect(waiting()).toEqual(['during 2'])
  jest.useRealTimers()
})
