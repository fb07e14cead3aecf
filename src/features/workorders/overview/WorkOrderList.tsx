/*
 * Shows one side of the overview as a paged list of date sections. The side picks the selectors
 * and actions, the paged list supplies sections and state, and each row is then drawn by its
 * shape: a bundle of cards, a lone stacked card or a plain cell. Presses of all three shapes end
 * in the same handler.
 */
import { FlatList, StyleSheet, View } from 'react-native'
import { useSelector } from 'react-redux'
import { emptystates } from '@/common/assets/images'
import type { RootState } from '@/core/root/rootState'
import { selectDefinitions, selectIsLoading } from '@/extensions/customFields/selectors'
import { format } from '@/localisation/dates'
import { isTranslationKey, translate } from '@/localisation/translate'
import { EmptyView } from '@/ui/feedback/EmptyView'
import { centred } from '@/ui/layout/centred'
import { PagedSectionList } from '@/ui/pagedList/PagedSectionList'
import type { RowPlace } from '@/ui/pagedList/SectionRow'
import { useEdges } from '@/ui/pagedList/useEdges'
import { usePagedList } from '@/ui/pagedList/usePagedList'
import { SectionComponent } from '@/ui/sections/SectionComponent'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import type { WorkOrdersRequest } from './actions'
import { OverviewCard, OverviewCell } from './rows'
import { type Row, type Side, workOrderLists } from './selectors'
import { addWorkOrder, useWorkOrderPress } from './useWorkOrderPress'

/**
 * True only while the definitions are absent and still loading. If loading ends without them, this
 * turns false and the list shows anyway.
 */
const selectAwaitsDefinitions = (state: RootState) =>
  !selectDefinitions(state).work_orders && selectIsLoading(state, 'work_orders')

/**
 * A card row stands for all the work orders in it: a section of one such row with three cards
 * counts 3, while three plain rows count 1 each.
 */
const countOf = (rows: readonly Row[]) => rows.reduce((sum, row) => sum + ('data' in row ? row.data.length : 1), 0)

/** One tab of the overview: today's work orders as cards, the others as rows under their dates. */
export function WorkOrderList({ side, isTabletMode }: { side: Side; isTabletMode: boolean }) {
  const list = usePagedList<WorkOrdersRequest, Row>(workOrderLists[side])
  const onPress = useWorkOrderPress({ finalizeNeedsCustomer: isTabletMode })
  // The selector hook stands before the layout check on purpose. The other way round, && would
  // skip the hook in the older layout and break the fixed order of hooks.
  const state = useSelector(selectAwaitsDefinitions) && isTabletMode ? 'loading' : list.state
  // Sections without rows are dropped by the selector and today is placed first, so looking at the
  // first one is enough.
  const hasToday = list.sections[0]?.title === 'today'
  const hasOnlyToday = hasToday && list.sections.length === 1
  // Waits for 'ready', so that a list still loading doesn't claim that today holds nothing.
  const saysNoneToday = isTabletMode && side === 'upcoming' && state === 'ready' && !hasToday

  // Only a card row has a 'data' field, which is how the two kinds of row are told apart.
  function renderRow(row: Row, place: RowPlace) {
    if ('data' in row) {
      return (
        <FlatList
          horizontal
          keyboardShouldPersistTaps="handled"
          data={row.data}
          renderItem={({ item }) => <OverviewCard workOrder={item} onPress={onPress} />}
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.cards}
        />
      )
    }
    // The selector leaves today's rows unbundled when there is no other section, so they arrive
    // here one by one.
    if (hasOnlyToday)
      return (
        <View style={centred}>
          <OverviewCard isVertical workOrder={row} onPress={onPress} />
        </View>
      )
    return <OverviewCell workOrder={row} onWorkOrderPress={onPress} {...place} />
  }
  // The state must follow the spread, or the list's own state would hide the wait for definitions.
  return (
    <PagedSectionList
      {...list}
      state={state}
      header={saysNoneToday ? <SectionHeader title="today" amount={0} /> : undefined}
      renderTitle={(title, rows) => <SectionHeader title={title} amount={countOf(rows)} />}
      renderRow={renderRow}
      empty={
        <EmptyView
          image={emptystates.workordersEmpty}
          subTitle={translate('empty.subtitle_work_orders')}
          buttonTitle={translate('empty.add_work_orders')}
          onButtonPress={addWorkOrder}
        />
      }
    />
  )
}

/**
 * A title without a translation is read as a month counted from 0: '0' gives January, '11'
 * December.
 */
function nameOf(title: string) {
  const key = `date.${title}`
  return isTranslationKey(key) ? translate(key) : format(new Date(2000, Number(title), 1), 'MMMM')
}

/** How many work orders a date section holds, and its name. */
function SectionHeader({ title, amount }: { title: string; amount: number }) {
  const edges = useEdges()
  return (
    <SectionComponent.OverviewHeader noBorder={edges === 'round' || title === 'today'}>
      <SectionComponent.DetailHeaderCounter style={styles.counter}>{amount}</SectionComponent.DetailHeaderCounter>
      <SectionComponent.OverviewHeaderTitle>{nameOf(title)}</SectionComponent.OverviewHeaderTitle>
    </SectionComponent.OverviewHeader>
  )
}

const styles = StyleSheet.create({
  cards: { paddingHorizontal: 1.5 * Metrics.gridSize },
  counter: { minWidth: 18, minHeight: 18, paddingHorizontal: Metrics.gridSize / 2, backgroundColor: Tints.mint },
})
