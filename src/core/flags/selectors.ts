import type { FeatureFlagKey } from '@/core/flags/keys'
import type { RootState } from '@/core/root/rootState'

const selectFeatureFlags = (state: RootState) => state.featureFlags.items

/** Off until the first answer of the flag service, and for every flag that it doesn't name. */
export const selectFeatureFlagValueFactory = (key: FeatureFlagKey, defaultValue = false) => {
  return (state: RootState): boolean => {
    const flag = selectFeatureFlags(state)[key]
    return flag ? flag.value === true : defaultValue
  }
}
