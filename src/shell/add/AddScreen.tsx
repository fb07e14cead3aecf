/*
 * Joins the add menu to the store: it keeps the options the user has permission for, and hands
 * `AddView` what to do on a press or a close. A pressed option is first reported to analytics and
 * then opened.
 */
import { useSelector } from 'react-redux'
import { track } from '@/core/analytics/actions'
import { SOURCES } from '@/core/analytics/sources'
import type { ScreenProps } from '@/core/navigation/params'
import type { ROUTES } from '@/core/navigation/routes'
import { dispatch } from '@/core/store'
import { selectPermissions } from '@/core/users/selectors'
import { isAndroidLook } from '@/platform/device'
import { ADD_ITEM_OPTIONS, type AddItem } from '@/shell/add/addItems'
import { AddView } from '@/shell/add/AddView'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Tints } from '@/ui/tokens/tints'

/** A modal, and on iOS a tab too, which has nothing to close. */
export function AddScreen({ isModal }: ScreenProps<typeof ROUTES.MODALS_ADD>) {
  const permissions = useSelector(selectPermissions)
  const close = useCloseScreen()
  // Without `onClose` the view draws no close button, so an iOS tab gets none while a modal, or
  // any Android look, does.
  const canClose = isAndroidLook || isModal
  useScreenStatusBar(Tints.mint, 'light')
  return (
    <AddView
      items={ADD_ITEM_OPTIONS.filter(({ permission }) => permissions.includes(permission))}
      onItemPress={add}
      onClose={canClose ? close : undefined}
    />
  )
}

/**
 * Stands outside the component, so `AddView` gets the same function on each render.
 */
function add({ open, event }: AddItem) {
  dispatch(track(event, SOURCES.QUICK_ADD))
  open()
}
