import { useSelector } from 'react-redux'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { selectFeatureFlagValueFactory } from '@/core/flags/selectors'
import { navigationService } from '@/core/navigation/navigationService'
import { openRecord } from '@/core/navigation/openRecord'
import { ROUTES } from '@/core/navigation/routes'
import { dispatch } from '@/core/store'
import { actionCreators } from '@/shell/dashboard/actions'
import { Dashboard } from '@/shell/dashboard/Dashboard'
import type { DueItem, ScheduledItem } from '@/shell/dashboard/items'
import {
  selectDate,
  selectDueSectionItems,
  selectFirstError,
  selectIsLoading,
  selectScheduledSectionItems,
} from '@/shell/dashboard/selectors'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Tints } from '@/ui/tokens/tints'

const selectShowsDoneCalls = selectFeatureFlagValueFactory(FEATURE_FLAG_KEYS.CALLS_LIST_DOMAIN_REFACTOR)

const selectDayOfMonth = () => new Date().getDate()

/** Reads the store and dispatches; `Dashboard` draws. The day itself is loaded each time the screen comes into view. */
export function DashboardScreen() {
  const isLoading = useSelector(selectIsLoading)
  // Who comes back to the app on another day must not find "Today" above the day before.
  useSelector(selectDayOfMonth)
  useScreenStatusBar(Tints.tealDarkest, 'light')
  return (
    <Dashboard
      date={useSelector(selectDate)}
      isLoading={isLoading}
      error={useSelector(selectFirstError)}
      dueItems={useSelector(selectDueSectionItems)}
      scheduledItems={useSelector(selectScheduledSectionItems)}
      showsDoneCalls={useSelector(selectShowsDoneCalls)}
      onShowDay={(date) => {
        if (!isLoading) dispatch(actionCreators.fetchDashboardItems.request({ date }))
      }}
      onOpenDueItem={openDueItem}
      onOpenScheduledItem={openScheduledItem}
      onAdd={openQuickAdd}
    />
  )
}

// Outside the component these stay the same, and with them the rows.

const openDueItem = ({ id }: DueItem) => openRecord({ type: 'task', id })

function openScheduledItem({ type, id, taskId }: ScheduledItem) {
  if (type !== 'task') openRecord({ type: type === 'call' ? 'call' : 'meeting', id })
  else if (taskId) openRecord({ type, id: taskId })
}

const openQuickAdd = () => navigationService.open({ routeName: ROUTES.MODALS_ADD, params: { isModal: true } })
