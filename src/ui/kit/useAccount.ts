/*
 * Reads one feature flag or one permission from the store, and draws the component again when that
 * value changes.
 */
import { useSelector } from 'react-redux'
import type { FeatureFlagKey } from '@/core/flags/keys'
import { selectFeatureFlagValueFactory } from '@/core/flags/selectors'
import type { PermissionModule } from '@/core/users/permissionModules'
import { hasPermissionToModuleSelectorFactory } from '@/core/users/selectors'

/**
 * The selector is asked for at each drawing, so a changed key counts at once.
 */
export const useFeatureFlag = (key: FeatureFlagKey) => useSelector(selectFeatureFlagValueFactory(key))

export const useHasPermission = (module: PermissionModule) => useSelector(hasPermissionToModuleSelectorFactory(module))
