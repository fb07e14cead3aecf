import { useSelector } from 'react-redux'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { selectFeatureFlagValueFactory } from '@/core/flags/selectors'

const selectTabletMode = selectFeatureFlagValueFactory(FEATURE_FLAG_KEYS.TABLET_MODE)

/**
 * The account's switch between two looks. Off: the phone look at any width. On: sections and blocks have borders and
 * grow to `Metrics.contentMaxWidth`; in a window wider than that (`hasReachedMaxWidth`) they also take `BaseStyles`.
 */
export const useTabletMode = () => useSelector(selectTabletMode)
