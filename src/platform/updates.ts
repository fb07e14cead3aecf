import * as Updates from 'expo-updates'

/**
 * Looks for an over-the-air update and takes it in for the next start. The update client checks where it comes from and
 * that it is whole before it may run. A build without an update service never asks.
 */
export function syncUpdates({ staging }: { staging: boolean }) {
  if (!Updates.isEnabled) return
  void (async () => {
    // The phone keeps it, so it has to be taken back too.
    await Updates.setExtraParamAsync('deployment', staging ? 'staging' : null)
    const { isAvailable } = await Updates.checkForUpdateAsync()
    if (isAvailable) await Updates.fetchUpdateAsync()
  })().catch(() => {
    // The next sync tries again; nobody waits for this one.
  })
}
