import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native'
import { translate } from '@/localisation/translate'

/** The system's spinner, with a name for screen readers. */
export const Spinner = (props: ActivityIndicatorProps) => (
  <ActivityIndicator aria-label={translate('work_orders.loading')} {...props} />
)
