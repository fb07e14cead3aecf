import { useSelector } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { SOURCES } from '@/core/analytics/sources'
import { navigationService } from '@/core/navigation/navigationService'
import { dispatch } from '@/core/store'
import { selectPermissions } from '@/core/users/selectors'
import { translate } from '@/localisation/translate'
import { isAndroidLook } from '@/platform/device'
import { ADD_ITEM_OPTIONS, type AddItem } from '@/shell/add/addItems'
import { AddView } from '@/shell/add/AddView'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Tints } from '@/ui/tokens/tints'

/** A modal, and on iOS a tab too, which has nothing to close. */
export function AddScreen({ route }: { route: { params?: { isModal?: boolean } } }) {
  const permissions = useSelector(selectPermissions)
  const canClose = isAndroidLook || route.params?.isModal
  useScreenStatusBar(Tints.mint, 'light')
  return (
    <AddView
      items={ADD_ITEM_OPTIONS.filter(({ permission }) => permissions.includes(permission))}
      onItemPress={add}
      onClose={canClose ? navigationService.back : undefined}
    />
  )
}

function add({ open, title, event }: AddItem) {
  dispatch(track(event, SOURCES.QUICK_ADD))
  open(translate(title))
}
