import AsyncStorage from '@react-native-async-storage/async-storage'
import { settings } from '@/platform/settings'
import { transfer } from '@/platform/transfer'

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

let queue: Promise<Report[]> | undefined
let isBusy = false
let hasNews = false

async function readStoredQueue(): Promise<Report[]> {
  try {
    return JSON.parse((await AsyncStorage.getItem(STORE_KEY)) ?? '[]') as Report[]
  } catch {
    return []
  }
}

/** One list for all, changed in place: reports that come at the same moment must not push each other out. */
const openQueue = () => (queue ??= readStoredQueue())

const keep = (reports: Report[]) => AsyncStorage.setItem(STORE_KEY, JSON.stringify(reports))

async function send() {
  const reports = await openQueue()
  hasNews = false
  const batch = [...reports]
  const reply = await transfer(settings.analyticsAddress, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', Authorization: `Basic ${btoa(`${settings.analyticsKey}:`)}` },
    body: JSON.stringify({ batch }),
  })
  if (!reply.ok) return
  const sent = new Set(batch)
  reports.splice(0, reports.length, ...reports.filter((report) => !sent.has(report)))
  await keep(reports)
}

/** One batch at a time: reports stay in the queue until they have arrived, so a second batch would hold them again. */
async function sendSoon() {
  hasNews = true
  if (isBusy) return
  isBusy = true
  while (hasNews) {
    await new Promise((resolve) => setTimeout(resolve, BATCH_DELAY))
    await send().catch(() => {})
  }
  isBusy = false
}

async function add(report: Report) {
  if (!settings.analyticsAddress) return
  const timestamp = new Date().toISOString()
  const reports = await openQueue()
  reports.push({ ...report, timestamp })
  reports.splice(0, reports.length - MOST_WAITING)
  void sendSoon()
  await keep(reports)
}

export const analytics = {
  identify: (traits: Record<string, unknown>): Promise<void> => add({ type: 'identify', traits }),
  track: (call: TrackCall): void => void add({ type: 'track', ...call }).catch(() => {}),
}
