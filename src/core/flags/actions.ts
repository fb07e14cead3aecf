import { creator } from '@/core/kit/actions'

/** The flag service's answer. Of an entry only `value` is read. */
export type FeatureFlags = { readonly [key: string]: { readonly value?: unknown } | undefined }

export const actionCreators = {
  fetchFeatureFlagsRequest: creator('brevano/FeatureFlags/FETCH_FEATURE_FLAGS_REQUEST'),
  fetchFeatureFlagsSuccess: creator<FeatureFlags>('brevano/FeatureFlags/FETCH_FEATURE_FLAGS_SUCCESS'),
  fetchFeatureFlagsFailure: creator<unknown>('brevano/FeatureFlags/FETCH_FEATURE_FLAGS_FAILURE'),
}
