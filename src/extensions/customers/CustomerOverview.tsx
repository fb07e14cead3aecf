/*
 * Draws a searchable, paged list of one kind of customer, with a button to add another. The search
 * field sets the term, the term becomes the query, and `usePagedList` turns source and query into
 * the state that the list is drawn from. A failed load replaces the whole list with an error view
 * that can retry. An empty list is explained in one of two ways, depending on whether a term is
 * set.
 */
import { type ComponentType, type ReactNode, useCallback, useState } from 'react'
import { track } from '@/core/analytics/actions'
import type { AnalyticsSource } from '@/core/analytics/sources'
import { createQuery, type ListRequest } from '@/core/kit/pagedList'
import { dispatch } from '@/core/store'
import { getEntityName } from '@/core/users/entityName'
import { analyticsOf, openCustomer } from '@/extensions/customers/kinds'
import { translate } from '@/localisation/translate'
import type { Customer } from '@/records/types/people'
import type { EmptyViewProps } from '@/ui/feedback/EmptyView'
import { ErrorLoadingView } from '@/ui/feedback/emptyViews'
import type { FrameAction } from '@/ui/frame/Frame'
import { Overview } from '@/ui/overview/Overview'
import { SearchField } from '@/ui/overview/SearchField'
import { NameRow } from '@/ui/pagedList/NameRow'
import { PagedSectionList } from '@/ui/pagedList/PagedSectionList'
import { type ListSource, usePagedList } from '@/ui/pagedList/usePagedList'
import { SectionComponent } from '@/ui/sections/SectionComponent'

interface CustomerOverviewProps {
  type: Customer['type']
  title: string
  list: ListSource<ListRequest, Customer>
  add: FrameAction
  buttons?: ReactNode
  /** For an account that has none yet. Its button adds one. */
  Empty: ComponentType<EmptyViewProps>
}

/** Contacts or companies from A to Z, or what a search found. The term lasts as long as the screen. */
export function CustomerOverview({ type, title, list: source, add, buttons, Empty }: CustomerOverviewProps) {
  const { events, sources } = analyticsOf[type]
  const [term, setTerm] = useState('')
  // The query is made anew from the term on each render, so a `setTerm` from the search field is
  // enough to change what is asked for.
  const list = usePagedList(source, createQuery(term))

  // `sources` comes out of a constant, so this function stays the same between renders until
  // `type` changes.
  const open = useCallback((id: string) => openCustomer({ type, id }, sources.OVERVIEW), [type, sources])
  // Returns a handler instead of acting at once. The header and the empty view share the action
  // but are counted under different sources.
  const addFrom = (place: AnalyticsSource) => () => {
    add.onPress()
    dispatch(track(events.STARTED_ADDING, place))
  }
  return (
    <Overview
      title={title}
      add={{ ...add, onPress: addFrom(sources.OVERVIEW) }}
      buttons={buttons}
      search={<SearchField onSearch={setTerm} />}
    >
      {list.state === 'failed' ? (
        <ErrorLoadingView onButtonPress={list.onRetry} />
      ) : (
        <PagedSectionList
          {...list}
          ignoresTabletMode
          renderRow={(customer, place) => (
            <NameRow id={customer.id} name={getEntityName(customer)} onPress={open} {...place} />
          )}
          empty={term ? <NoResults /> : <Empty onButtonPress={addFrom(sources.EMPTY_OVERVIEW)} />}
        />
      )}
    </Overview>
  )
}

const NoResults = () => (
  <SectionComponent.OverviewHeader>
    <SectionComponent.OverviewHeaderTitle>{translate('search.results')}</SectionComponent.OverviewHeaderTitle>
  </SectionComponent.OverviewHeader>
)
