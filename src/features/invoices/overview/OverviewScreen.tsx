/*
 * Shows the invoices in a tab for each status, narrowed by a search term and a department. Tab,
 * term and department are kept here and make up one filter. That filter picks which of the tab's
 * two lists is shown, and goes along as the request only when it asks for more than the tab. The
 * rows come from the store through the list's selectors, and are compared with today's date to
 * mark the overdue ones.
 */
import { useEffect, useState } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { userHasMultipleDepartments } from '@/core/users/selectors'
import { getDaysOverdue } from '@/features/invoices/overdue'
import { actionCreators, STATUSES } from '@/features/invoices/overview/actions'
import { InvoiceTableCell } from '@/features/invoices/overview/InvoiceTableCell'
import { lists } from '@/features/invoices/overview/selectors'
import { isFiltered } from '@/features/invoices/overview/slice'
import type { InvoicesQuery } from '@/features/invoices/records/actions'
import { translate } from '@/localisation/translate'
import { actionCreators as departmentActions } from '@/records/departments/actions'
import { departmentList, selectDepartments } from '@/records/departments/selectors'
import type { InvoiceStatus } from '@/records/types/invoices'
import { EmptyViewInvoices } from '@/ui/feedback/emptyViews'
import { ListMissing } from '@/ui/feedback/ListMissing'
import { useToday } from '@/ui/kit/useToday'
import { ChoiceFilter, useChoiceFilter } from '@/ui/overview/ChoiceFilter'
import { Overview } from '@/ui/overview/Overview'
import { SearchField } from '@/ui/overview/SearchField'
import { TabStrip } from '@/ui/overview/TabStrip'
import { PagedSectionList } from '@/ui/pagedList/PagedSectionList'
import { usePagedList } from '@/ui/pagedList/usePagedList'

/**
 * Looked up by status for the tab's title and for the event tracked on a press, so each entry of
 * `STATUSES` needs one here.
 */
const INVOICE_TABS = {
  draft: { title: 'invoices.status.drafts', event: EVENTS.INVOICE.SELECTED_DRAFT_TAB },
  outstanding: { title: 'invoices.status.not_paid', event: EVENTS.INVOICE.SELECTED_OUTSTANDING_TAB },
  matched: { title: 'invoices.status.paid', event: EVENTS.INVOICE.SELECTED_MATCHED_TAB },
} as const

export function OverviewScreen() {
  const dispatch = useDispatch()
  const today = useToday()
  const hasMultipleDepartments = useSelector(userHasMultipleDepartments)
  const [tab, setTab] = useState<InvoiceStatus>('draft')
  const [term, setTerm] = useState('')
  const [departmentId, setDepartmentId] = useState<string>()

  // One filter holds for all tabs, and each asks for it when it is shown. The unfiltered lists are the flow's to ask.
  const filter: InvoicesQuery['filter'] = { status: [tab], term: term || undefined, department_id: departmentId }
  // With "mill" typed on the draft tab this is true and `lists.draft.search` is shown. Once the
  // field is empty, '' becomes undefined, this is false, and `lists.draft.overview` is back with
  // what it held.
  const isSearch = isFiltered(filter)
  const list = usePagedList(lists[tab][isSearch ? 'search' : 'overview'], isSearch ? { filter } : undefined)
  const department = useChoiceFilter({
    title: translate('department.filter'),
    options: useSelector(selectDepartments),
    chosenId: departmentId,
    // Choosing the same department again changes no state, and so would ask for nothing. It counts
    // as a refresh instead.
    onChoose: (id) => (id === departmentId ? list.onRefresh() : setDepartmentId(id)),
  })

  // `void` keeps the action from being returned to React, which takes an effect's result for its
  // cleanup.
  useEffect(() => void dispatch(departmentActions.fetchDepartments.request()), [dispatch])
  // Without a filter the search lists of all tabs are dropped, also when the screen opens. The
  // overview lists stay.
  useEffect(() => {
    if (!isSearch) dispatch(actionCreators.clearOverviewFilters())
  }, [dispatch, isSearch])

  function handleTabSelect(pressed: InvoiceStatus) {
    // Tracked for a press on the selected tab too.
    dispatch(track(INVOICE_TABS[pressed].event, SOURCES.INVOICES.OVERVIEW))
    // `list` still belongs to the tab that was selected before the press, so it is refreshed only
    // when that same tab is pressed.
    if (pressed === tab && isSearch) list.onRefresh()
    setTab(pressed)
  }

  return (
    <Overview
      title={translate('invoices.title')}
      search={<SearchField onSearch={setTerm} filter={hasMultipleDepartments ? department : undefined} />}
    >
      <TabStrip
        tabs={STATUSES.map((id) => ({ id, title: translate(INVOICE_TABS[id].title) }))}
        selected={tab}
        onSelect={handleTabSelect}
      />
      <ChoiceFilter {...department} chosenIcon={icons.checkmark} empty={<ListMissing list={departmentList} />} />
      <PagedSectionList
        {...list}
        renderRow={(invoice, place) => (
          <InvoiceTableCell invoice={invoice} isOverdue={getDaysOverdue(invoice, today) > 0} {...place} />
        )}
        empty={<EmptyViewInvoices />}
      />
    </Overview>
  )
}
