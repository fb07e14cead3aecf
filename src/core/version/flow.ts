import { compare, validateStrict } from 'compare-versions'
import { call, type Flow } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { navigateToStore } from '@/core/version/actions'
import { isAndroidLook } from '@/platform/device'
import { openAddress } from '@/platform/links'
import { settings } from '@/platform/settings'

interface VersionsDocument {
  data: { minimal: string }
}

async function getVersions() {
  // Whoever opens the app waits for this answer, but can do without it.
  const reply = await fetch(`${settings.mobileBackendOrigin}/versions.info`, {
    headers: { 'Content-Type': 'application/json' },
    signal: AbortSignal.timeout(10_000),
  })
  // The document counts whatever status it comes with.
  return (await reply.json()) as VersionsDocument
}

/** Whether the service still supports this version of the app. An answer that can't be had locks nobody out. */
export function* isVersionSupportedFlow(): Flow<boolean> {
  try {
    const { minimal } = (yield* call(getVersions)).data
    return !validateStrict(minimal) || compare(settings.version, minimal, '>=')
  } catch {
    return true
  }
}

export function* watchVersions(): Flow {
  yield* onEvery(navigateToStore, navigateToStoreFlow)
}

function* navigateToStoreFlow(): Flow {
  const address = isAndroidLook
    ? `market://details?id=${settings.applicationId}`
    : `itms://${settings.iosStoreHost}/us/app/apple-store/id${settings.iosStoreId}?mt=8`
  // A device without a store: the screen stays as it is.
  yield* call(() => openAddress(address).catch(() => {}))
}
