/*
 * Draws the floating button with the add icon. The caller's props are spread last, and their type
 * lets through only `onPress` and `style`.
 */
import { icons } from '@/common/assets/images'
import { translate } from '@/localisation/translate'
import { FloatingActionButton } from '@/ui/feedback/FloatingActionButton'

type AddItemButtonProps = Pick<Parameters<typeof FloatingActionButton>[0], 'onPress' | 'style'>

/** The home screens' way to the quick add. */
export const AddItemButton = (props: AddItemButtonProps) => (
  <FloatingActionButton icon={icons.add} accessibilityLabel={translate('tabs.add')} {...props} />
)
