import { type ComponentType, type ReactElement, useCallback, useEffect, useState } from 'react'
import { useSelector, useStore } from 'react-redux'
import { track } from '@/core/analytics/actions'
import type { AnalyticsEvent } from '@/core/analytics/events'
import type { AnalyticsSource } from '@/core/analytics/sources'
import { forPage } from '@/core/kit/pagedListSelectors'
import { navigationService } from '@/core/navigation/navigationService'
import { openRecord, type RecordKind } from '@/core/navigation/openRecord'
import { ROUTES } from '@/core/navigation/routes'
import type { RootState } from '@/core/root/rootState'
import { dispatch } from '@/core/store'
import { translate } from '@/localisation/translate'
import type { EmptyViewProps } from '@/ui/feedback/EmptyView'
import type { FrameAction } from '@/ui/frame/Frame'
import { useLatest } from '@/ui/kit/useLatest'
import { type Choice, ChoiceFilter, useChoiceFilter } from '@/ui/overview/ChoiceFilter'
import { Overview } from '@/ui/overview/Overview'
import { SearchField } from '@/ui/overview/SearchField'
import { TabStrip } from '@/ui/overview/TabStrip'
import { PagedSectionList } from '@/ui/pagedList/PagedSectionList'
import { type ListSource, usePagedList } from '@/ui/pagedList/usePagedList'
import { type AgendaActions, type AgendaFilter, type AgendaRequest, selectUserOptions, type Side } from './lists'
import type { AgendaRowPlace } from './rows'

type WithoutActions<Source> = Source extends unknown ? Omit<Source, 'actions'> : never

/** What `agendaSelectors` gives, with the rows or the sections of each side. */
type AgendaLists<R> = Record<Side, WithoutActions<ListSource<AgendaRequest, R>>> & {
  selectFilter: (state: RootState) => AgendaFilter
}

interface AgendaOverviewProps<R> {
  /** What a row opens. */
  type: RecordKind
  title: string
  actions: AgendaActions
  lists: AgendaLists<R>
  /** An `AgendaRow` or an `EventRow`. */
  renderRow: (record: R, place: AgendaRowPlace) => ReactElement
  add: FrameAction
  /** Its button adds one. */
  Empty: ComponentType<EmptyViewProps>
  /** Under which names opening and adding are counted. */
  events: { OPEN_DETAIL: AnalyticsEvent; STARTED_ADDING: AnalyticsEvent }
  sources: { overview: AnalyticsSource; empty: AnalyticsSource }
  /** Stand after the colleagues, as "Unassigned" does. */
  moreChoices?: readonly Choice<string | null>[]
}

const SIDES = ['upcoming', 'past'] as const

/** Upcoming and past, searched and filtered together. The first pages are asked by `renewAgenda`. */
export function AgendaOverview<R>(props: AgendaOverviewProps<R>) {
  const { type, title, actions, lists, renderRow, add, Empty, events, sources, moreChoices = [] } = props
  const store = useStore<RootState>()
  const [side, setSide] = useState<Side>('upcoming')
  const list = usePagedList<AgendaRequest, R>({ ...lists[side], actions: actions[side] })
  const filter = useSelector(lists.selectFilter)
  useResetOnClose(actions)

  // Over the stored filter, not over that of this drawing: a term is reported half a second after it was typed.
  const search = (changes: AgendaFilter) =>
    askBothSides(actions, forPage({ filter: { ...lists.selectFilter(store.getState()), ...changes } }, 1))
  const colleague = useChoiceFilter<string | null>({
    title: translate('general.colleagues'),
    options: [...useSelector(selectUserOptions), ...moreChoices],
    chosenId: filter.user_id,
    onChoose: (user_id) => search({ user_id }),
  })

  const open = useCallback(
    (id: string) => {
      openRecord({ type, id })
      dispatch(track(events.OPEN_DETAIL, sources.overview))
    },
    [type, events.OPEN_DETAIL, sources.overview],
  )
  const addFrom = (place: AnalyticsSource) => () => {
    add.onPress()
    dispatch(track(events.STARTED_ADDING, place))
  }
  return (
    <Overview
      title={title}
      add={{ ...add, onPress: addFrom(sources.overview) }}
      search={
        <SearchField
          initialText={filter.term}
          filter={colleague}
          onSearch={(term) => search({ term: term || undefined })}
        />
      }
    >
      <TabStrip
        tabs={SIDES.map((id) => ({ id, title: translate(`calendarevent.${id}`) }))}
        selected={side}
        onSelect={setSide}
      />
      <ChoiceFilter {...colleague} />
      <PagedSectionList
        {...list}
        renderRow={(record, place) => renderRow(record, { ...place, onPress: open })}
        empty={<Empty onButtonPress={addFrom(sources.empty)} />}
      />
    </Overview>
  )
}

function askBothSides({ past, upcoming }: AgendaActions, request?: AgendaRequest) {
  dispatch(past.request(request))
  dispatch(upcoming.request(request))
}

/** The next visit starts without a term and a colleague. A logout closes the screen too, and then nothing is asked. */
function useResetOnClose(actions: AgendaActions) {
  const latest = useLatest(actions)
  useEffect(
    () => () => {
      if (navigationService.getCurrentRoute()?.startsWith(ROUTES.TABS)) askBothSides(latest.current)
    },
    [latest],
  )
}
