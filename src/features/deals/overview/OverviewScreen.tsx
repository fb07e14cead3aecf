/*
 * Shows the deals in two tabs, with a search, a phase filter and a button for a new deal. Tab,
 * term and phase are local state, and the last two make up the query for the paged list of the
 * chosen tab. The other tab is requested in the background with the same query. Both lists live in
 * the store, under the name of their tab.
 */
import { memo, useEffect, useState } from 'react'
import { useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { type AnalyticsSource, SOURCES } from '@/core/analytics/sources'
import { forPage } from '@/core/kit/pagedListSelectors'
import { navigationService } from '@/core/navigation/navigationService'
import { openRecord } from '@/core/navigation/openRecord'
import { ROUTES } from '@/core/navigation/routes'
import { dispatch } from '@/core/store'
import { getEntityName } from '@/core/users/entityName'
import { DealRow } from '@/extensions/deals/DealRow'
import { lists, type Tab } from '@/features/deals/overview/selectors'
import { dealPhaseList, selectDealPhases } from '@/features/deals/phases/selectors'
import { translate } from '@/localisation/translate'
import { customerByIdAndTypeSelectorFactory } from '@/records/customers/selectors'
import type { DealsOverviewQuery } from '@/records/deals/actions'
import type { Deal } from '@/records/types/deals'
import { EmptyViewDeals } from '@/ui/feedback/emptyViews'
import { ListMissing } from '@/ui/feedback/ListMissing'
import { useLatest } from '@/ui/kit/useLatest'
import { useShowing } from '@/ui/kit/useShowing'
import { ChoiceFilter, useChoiceFilter } from '@/ui/overview/ChoiceFilter'
import { Overview } from '@/ui/overview/Overview'
import { SearchField } from '@/ui/overview/SearchField'
import { TabStrip } from '@/ui/overview/TabStrip'
import { PagedSectionList } from '@/ui/pagedList/PagedSectionList'
import type { RowPlace } from '@/ui/pagedList/SectionRow'
import { usePagedList } from '@/ui/pagedList/usePagedList'

/** The user's own deals or all of them. One term and one phase hold for both tabs, as long as the screen lasts. */
export function OverviewScreen() {
  const [tab, setTab] = useState<Tab>('myDeals')
  const [term, setTerm] = useState('')
  // Undefined stands for no filter on the phase.
  const [phaseId, setPhaseId] = useState<string>()
  // A cleared search goes out as no term at all. With 'roof' typed and no phase chosen, the filter
  // is { term: 'roof', phase_id: undefined }.
  const query: DealsOverviewQuery = { filter: { term: term || undefined, phase_id: phaseId } }
  const list = usePagedList(lists[tab], query)
  useHiddenTab(tab === 'myDeals' ? 'allDeals' : 'myDeals', query)
  const phase = useChoiceFilter({
    title: translate('deal_phase.filter'),
    options: useSelector(selectDealPhases),
    chosenId: phaseId,
    // Choosing the chosen phase again would change no state, and so fetch nothing. It refreshes
    // the list instead, as a press on the selected tab does.
    onChoose: (id) => (id === phaseId ? list.onRefresh() : setPhaseId(id)),
  })

  return (
    <Overview
      title={translate('deals.title')}
      add={{ icon: icons.add, label: translate('deal.add'), onPress: () => addDeal(SOURCES.DEAL.OVERVIEW) }}
      search={<SearchField onSearch={setTerm} filter={phase} />}
    >
      <TabStrip<Tab>
        tabs={[
          { id: 'myDeals', title: translate('deals.my') },
          { id: 'allDeals', title: translate('deals.all') },
        ]}
        selected={tab}
        onSelect={(pressed) => (pressed === tab ? list.onRefresh() : setTab(pressed))}
      />
      <ChoiceFilter {...phase} empty={<ListMissing list={dealPhaseList} />} />
      <PagedSectionList
        {...list}
        renderRow={(deal, place) => <Row deal={deal} {...place} />}
        empty={<EmptyViewDeals onButtonPress={() => addDeal(SOURCES.DEAL.EMPTY_OVERVIEW)} />}
      />
    </Overview>
  )
}

/** Renews it whenever the screen comes to the front, so that its rows are there at a press. A search leaves it alone. */
function useHiddenTab(tab: Tab, query: DealsOverviewQuery) {
  const showing = useShowing()
  // The effect reads tab and query through this ref, so that a change of either doesn't start it.
  // The query is a new object at each render of the screen: as a dependency it would send a
  // request after every one of them.
  const hidden = useLatest({ tab, query })
  useEffect(() => {
    // Read when the effect runs, so it is the tab that is hidden at that moment. The effect also
    // runs when the screen goes to the back, but `showing` is false then and nothing is sent.
    const { request } = lists[hidden.current.tab].actions
    if (showing) dispatch(request(forPage(hidden.current.query, 1)))
  }, [hidden, showing])
}

/**
 * `memo` compares the props one by one, which is why the place arrives spread out: a new object
 * with the same content would count as a change and render the row again.
 */
const Row = memo(function Row({ deal, ...place }: RowPlace & { deal: Deal }) {
  // The deal has only a reference to its customer. The name comes from the store of records, which
  // the overview's flow fills from the same response as the deals.
  const customer = useSelector(customerByIdAndTypeSelectorFactory(deal.lead?.customer))
  return <DealRow deal={deal} customerName={getEntityName(customer)} onPress={openDeal} {...place} />
})

function openDeal(id: string) {
  openRecord({ type: 'deal', id })
  dispatch(track(EVENTS.DEAL.OPEN_DETAIL, SOURCES.DEAL.OVERVIEW))
}

/**
 * `source` tells the two ways to this form apart: the button of the overview and the one in the
 * empty list. The params are empty, so no customer is chosen beforehand.
 */
function addDeal(source: AnalyticsSource) {
  navigationService.open({ routeName: ROUTES.MODALS_DEALS_ADD, params: {} })
  dispatch(track(EVENTS.DEAL.STARTED_ADDING, source))
}
