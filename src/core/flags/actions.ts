import type { FeatureFlags } from '@/core/flags/slice'
import { creator } from '@/core/kit/actions'

export const actionCreators = {
  fetchFeatureFlagsRequest: creator('brevano/FeatureFlags/FETCH_FEATURE_FLAGS_REQUEST'),
  fetchFeatureFlagsSuccess: creator<FeatureFlags>('brevano/FeatureFlags/FETCH_FEATURE_FLAGS_SUCCESS'),
  fetchFeatureFlagsFailure: creator<unknown>('brevano/FeatureFlags/FETCH_FEATURE_FLAGS_FAILURE'),
}
