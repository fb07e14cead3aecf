import AsyncStorage from '@react-native-async-storage/async-storage'
import { settings } from '@/platform/settings'

/**
 * Product analytics: reports wait in a queue on the device and go out together. Without an address nothing is kept or
 * sent. A report that can't go out is tried again with the next ones; the oldest are dropped when too many wait.
 */
const STORE_KEY = 'analytics'
const MOST_WAITING = 500
const BATCH_DELAY = 10_000

export interface TrackCall {
  userId?: string
  event: string
  properties: Record<string, unknown>
}

type Report = Record<string, unknown>

let waiting: Promise<Report[]> | undefined
let timer: ReturnType<typeof setTimeout> | undefined

const readQueue = () =>
  (waiting ??= AsyncStorage.getItem(STORE_KEY).then(
    (text) => (text ? (JSON.parse(text) as Report[]) : []),
    () => [],
  ))

async function store(reports: Report[]) {
  waiting = Promise.resolve(reports)
  await AsyncStorage.setItem(STORE_KEY, JSON.stringify(reports))
}

async function send() {
  timer = undefined
  const batch = await readQueue()
  if (batch.length === 0) return
  const reply = await fetch(settings.analyticsAddress, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', Authorization: `Basic ${btoa(`${settings.analyticsKey}:`)}` },
    body: JSON.stringify({ batch }),
    signal: AbortSignal.timeout(30_000),
  })
  // Reports that came in meanwhile stand behind the ones that were sent.
  if (reply.ok) await store((await readQueue()).slice(batch.length))
}

async function add(report: Report) {
  if (!settings.analyticsAddress) return
  const reports = await readQueue()
  await store([...reports, { ...report, timestamp: new Date().toISOString() }].slice(-MOST_WAITING))
  timer ??= setTimeout(() => void send().catch(() => {}), BATCH_DELAY)
}

export const analytics = {
  identify: (traits: Record<string, unknown>): Promise<void> => add({ type: 'identify', traits }),
  track: (call: TrackCall): void => void add({ type: 'track', ...call }).catch(() => {}),
}
