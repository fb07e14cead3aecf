import { bytesToHex } from '@noble/hashes/utils'
import { settings } from '@/platform/settings'

/**
 * The browser's crash reports: the same service as on a phone, reached by its plain web interface, since its whole
 * library would weigh more than the first screen.
 */
let user: { id: string; accountId: string } | null = null

export function startCrashReports() {
  if (!settings.crashReportAddress) return
  window.addEventListener('error', ({ error }) => reportError(error))
  window.addEventListener('unhandledrejection', ({ reason }) => reportError(reason))
}

export function setCrashReportUser(next: { id: string; accountId: string } | null) {
  user = next
}

export function reportError(error: unknown, data?: unknown) {
  console.error(error)
  if (!settings.crashReportAddress) return
  const address = new URL(settings.crashReportAddress)
  const { name, message, stack } = error instanceof Error ? error : new Error(String(error))
  const event = {
    // `crypto.randomUUID` is missing on a page that isn't served securely.
    event_id: bytesToHex(crypto.getRandomValues(new Uint8Array(16))),
    timestamp: Date.now() / 1000,
    platform: 'javascript',
    release: settings.releaseTag || undefined,
    user: user && { id: user.id },
    extra: { accountId: user?.accountId, data, stack },
    exception: { values: [{ type: name, value: message }] },
  }
  const lines = [{ event_id: event.event_id }, { type: 'event' }, event]
  void fetch(`${address.origin}/api${address.pathname}/envelope/?sentry_key=${address.username}`, {
    method: 'POST',
    body: lines.map((line) => JSON.stringify(line)).join('\n'),
  }).catch(() => {})
}
