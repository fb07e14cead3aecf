import * as Updates from 'expo-updates'
import { settings } from '@/platform/settings'

/**
 * Looks for an over-the-air update and takes it in for the next start. The update client checks its signature against the
 * build's certificate before it may run. A build without an update service or without a certificate never asks.
 */
export function syncUpdates({ staging }: { staging: boolean }) {
  if (!Updates.isEnabled) return
  void (async () => {
    // The phone keeps it, so it has to be taken back too.
    Updates.setUpdateRequestHeadersOverride(staging ? { 'expo-channel-name': settings.updatesStagingChannel } : null)
    const { isAvailable } = await Updates.checkForUpdateAsync()
    if (isAvailable) await Updates.fetchUpdateAsync()
  })().catch(() => {
    // The next sync tries again; nobody waits for this one.
  })
}
