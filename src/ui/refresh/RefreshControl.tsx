import { RefreshControl as SystemRefreshControl, type RefreshControlProps } from 'react-native'
import { Tints } from '@/ui/tokens/tints'

const colors = [Tints.mint]

/** Pull to refresh, for the `refreshControl` of every list. It shows for as long as `refreshing` holds. */
export const RefreshControl = (props: RefreshControlProps) => <SystemRefreshControl colors={colors} {...props} />
