import { useState } from 'react'
import { icons } from '@/common/assets/images'
import { FEATURE_FLAG_KEYS } from '@/core/flags/keys'
import { translate } from '@/localisation/translate'
import { useFeatureFlag } from '@/ui/kit/useAccount'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { Overview } from '@/ui/overview/Overview'
import { SearchField } from '@/ui/overview/SearchField'
import { TabStrip } from '@/ui/overview/TabStrip'
import { StatusFilter } from './StatusFilter'
import { useOverviewQuery } from './useOverviewQuery'
import { addWorkOrder } from './useWorkOrderPress'
import { WorkOrderList } from './WorkOrderList'

/**
 * All work orders, in both layouts. The newer one, of tablet mode, asks at once after a choice, heads the list with
 * "Today" also when nothing is planned, and offers "Finalise" only for a draft that has a customer.
 */
export function OverviewScreen() {
  const isTabletMode = useTabletMode()
  const canFilter = useFeatureFlag(FEATURE_FLAG_KEYS.WORK_ORDER_FILTER_ON_STATE)
  const { side, states, choose } = useOverviewQuery(isTabletMode)
  const [isFilterOpen, setIsFilterOpen] = useState(false)
  const filter = { isActive: states.length > 0, open: () => setIsFilterOpen(true), clear: () => choose({ states: [] }) }
  return (
    <Overview
      title={translate('work_orders.title')}
      add={{ icon: icons.workorderAdd, label: translate('empty.add_work_orders'), onPress: addWorkOrder }}
      search={canFilter && <SearchField filter={filter} onSearch={(term) => choose({ term })} />}
    >
      <TabStrip
        tabs={[
          { id: 'upcoming', title: translate('calendarevent.upcoming') },
          { id: 'past', title: translate('calendarevent.past') },
        ]}
        selected={side}
        onSelect={(selected) => choose({ side: selected })}
      />
      {canFilter && (
        <StatusFilter
          states={states}
          onChange={(chosen) => choose({ states: chosen })}
          isOpen={isFilterOpen}
          onOpenChange={setIsFilterOpen}
        />
      )}
      <WorkOrderList side={side} isTabletMode={isTabletMode} />
    </Overview>
  )
}
