import { actionCreators, type FeatureFlags } from '@/core/flags/actions'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { call, type Flow, put } from '@/core/kit/flow'
import { type Identity, readIdentity } from '@/core/session/tokens'
import { toBase64Url } from '@/platform/base64Url'
import { settings } from '@/platform/settings'
import { syncUpdates } from '@/platform/updates'

/** Whom the flag service decides for: its text is part of the address, so the order of the fields stays. */
const flagServiceUser = ({ accountId, userId }: Identity) => ({
  key: userId,
  custom: { account_id: Number.parseInt(accountId, 10), mobile_app_version_code: settings.versionCode },
})

export const encodeFlagServiceUser = (user: object): string =>
  toBase64Url(new TextEncoder().encode(JSON.stringify(user)))

const getFlagServiceUrl = (encodedUser: string): string =>
  `${settings.flagServiceOrigin}/sdk/evalx/${settings.flagServiceKey}/users/${encodedUser}`

async function requestFlags(address: string) {
  // Start-up waits for this answer but can do without it.
  const reply = await fetch(address, { signal: AbortSignal.timeout(10_000) })
  return (await reply.json()) as FeatureFlags
}

/**
 * Asks which features are on, and looks for an update of the app. A failed answer leaves the flags as they are. Throws
 * without a readable token.
 */
export function* fetchFeatureFlags(): Flow {
  const identity = yield* call(readIdentity)
  try {
    const flags = yield* call(requestFlags, getFlagServiceUrl(encodeFlagServiceUser(flagServiceUser(identity))))
    const stagingBuild = flags[FEATURE_FLAG_KEYS.OTA_STAGING_BUILD]
    if (!stagingBuild) throw new Error('The flag service gave an answer without the flags of this app')
    syncUpdates({ staging: stagingBuild.value === true })
    yield* put(actionCreators.fetchFeatureFlagsSuccess(flags))
  } catch (error) {
    yield* put(actionCreators.fetchFeatureFlagsFailure(error))
  }
}
