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
  const reply = await fetch(`${settings.mobileBackendOrigin}/versions.info`, {
    headers: { 'Content-Type': 'application/json' },
    signal: AbortSignal.timeout(30_000),
  })
  // The document counts whatever status it comes with.
  return (await reply.json()) as VersionsDocument
}

/** Whether the service still supports this version of the app. Throws when it doesn't tell. */
export function* isVersionSupportedFlow(): Flow<boolean> {
  const { minimal } = (yield* call(getVersions)).data
  if (!validateStrict(minimal)) throw new Error('The oldest supported version is no version')
  return compare(settings.version, minimal, '>=')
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
