import * as Sentry from '@sentry/react-native'
import { settings } from '@/platform/settings'

/** Crash reports go to a hosted service; without its address they only reach the console. */
export function startCrashReports() {
  if (!settings.crashReportAddress) return
  Sentry.init({
    dsn: settings.crashReportAddress,
    release: settings.releaseTag || undefined,
    sendDefaultPii: false,
    // The trail before a crash would name whole addresses, and that of a customer's file is also the key to it.
    beforeBreadcrumb: (crumb) => (crumb.type === 'http' ? null : crumb),
    // iOS keeps a trail of its own, which joins the report later.
    beforeSend: (event) => ({ ...event, breadcrumbs: event.breadcrumbs?.filter(({ type }) => type !== 'http') }),
  })
}

export function setCrashReportUser(user: { id: string; accountId: string } | null) {
  if (!settings.crashReportAddress) return
  Sentry.setUser(user && { id: user.id })
  Sentry.setExtra('accountId', user?.accountId)
}

export function reportError(error: unknown, data?: unknown) {
  if (!settings.crashReportAddress) return console.error(error)
  Sentry.withScope((scope) => {
    scope.setExtra('data', data)
    Sentry.captureException(error)
  })
}
