/*
 * Gives each tab of the overview its selectors, its fetch actions and its rows. The tab's own
 * state has only ids; the rows are picked by them from the shared store of deals, so a deal
 * changed there changes in both tabs.
 */
import { createListSelector } from '@/core/kit/listSelector'
import { pagedIdsSelectors } from '@/core/kit/pagedListSelectors'
import { pickRecords } from '@/core/kit/pickRecords'
import type { RootState } from '@/core/root/rootState'
import { fetchAllDeals, fetchMyDeals } from '@/records/deals/actions'
import { selectById } from '@/records/deals/selectors'
import type { Deal } from '@/records/types/deals'

export type Tab = 'myDeals' | 'allDeals'

function listOfTab(tab: Tab, actions: typeof fetchAllDeals) {
  const list = pagedIdsSelectors((state: RootState) => state.dealOverview[tab])
  return { ...list, actions, selectRows: createListSelector([selectById, list.selectIds], pickRecords<Deal>) }
}

export const lists = {
  myDeals: listOfTab('myDeals', fetchMyDeals),
  allDeals: listOfTab('allDeals', fetchAllDeals),
}
