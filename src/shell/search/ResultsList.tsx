/*
 * Draws customers under section headers, or one placeholder in their stead. `state` decides which:
 * with 'ready' the sections go to the list, otherwise it gets none and its empty component speaks
 * of loading, failure or nothing found. Loading and errors that come while there are rows are
 * shown around them instead. The component holds no results itself; presses, paging, renewing and
 * retrying go out through the callbacks.
 */
import { useEffect, useRef } from 'react'
import { ActivityIndicator, SectionList, StyleSheet, View } from 'react-native'
import { emptystates } from '@/common/assets/images'
import type { LetterSection } from '@/records/customers/letterSections'
import type { Customer } from '@/records/types/people'
import { ResultRow } from '@/shell/search/ResultRow'
import type { ResultsState } from '@/shell/search/selectors'
import { useDimensionInfo } from '@/ui/bars/withDimensionInfo'
import type { ScrollProps } from '@/ui/collapsable/collapse'
import { RequestFailed } from '@/ui/feedback/ConnectionError'
import { EmptyView } from '@/ui/feedback/EmptyMessage'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { LoadingView } from '@/ui/feedback/LoadingView'
import { SectionComponent } from '@/ui/sections/SectionComponent'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

interface ResultsListProps {
  /** Another list starts at its top. */
  listId: string
  state: ResultsState
  sections: readonly LetterSection<Customer>[]
  /**
   * True for a renewal as well as for the first load. With `state` 'ready' it shows as the
   * pull-down spinner; with 'loading' that one stays away, because the placeholder already draws a
   * spinner.
   */
  isLoading: boolean
  /** More rows may come below the last one. */
  isLoadingAtEnd: boolean
  /** Why the rows that are there couldn't be renewed or continued. */
  error: unknown
  emptyMessage: string
  /**
   * Spread before the list's own props, so one that is also set there, such as
   * `contentContainerStyle`, gives way to the list's.
   */
  scrollProps: ScrollProps
  onRowPress: (id: string) => void
  onEndReached: () => void
  onRefresh: () => void
  onRetry: () => void
}

export function ResultsList(props: ResultsListProps) {
  const { listId, state, sections, isLoading, isLoadingAtEnd, error, emptyMessage, scrollProps } = props
  const { onRowPress, onEndReached, onRefresh, onRetry } = props
  const { hasReachedMaxWidth } = useDimensionInfo()
  const list = useRef<SectionList<Customer, LetterSection<Customer>>>(null)
  // Runs after the first drawing and whenever `listId` changes. The same `SectionList` stays
  // mounted from one list to the next and would otherwise keep the former one's scroll offset.
  useEffect(() => list.current?.getScrollResponder()?.scrollTo({ y: 0, animated: false }), [listId])

  // The error line needs 'ready': with 'failed' the placeholder has a retry button of its own, so
  // the two never show together.
  return (
    <View style={styles.screen}>
      <SectionList
        {...scrollProps}
        ref={list}
        sections={state === 'ready' ? sections : []}
        keyExtractor={({ id }) => id}
        renderSectionHeader={({ section }) => (
          <SectionComponent.OverviewHeader noBorder={hasReachedMaxWidth}>
            <SectionComponent.OverviewHeaderTitle>{section.title}</SectionComponent.OverviewHeaderTitle>
          </SectionComponent.OverviewHeader>
        )}
        renderItem={({ item, index, section }) => (
          <ResultRow
            id={item.id}
            name={nameOf(item)}
            isFirst={index === 0}
            isLast={index === section.data.length - 1}
            isInBox={hasReachedMaxWidth}
            onPress={onRowPress}
          />
        )}
        // Its going also makes the list tell again that its end is in view, which it does once for each length: who got there
        // while the first page was being renewed would otherwise see no second one.
        ListFooterComponent={isLoadingAtEnd ? <ActivityIndicator color={Tints.mint} style={styles.more} /> : null}
        ListEmptyComponent={<Placeholder state={state} emptyMessage={emptyMessage} onRetry={onRetry} />}
        keyboardShouldPersistTaps="handled"
        refreshing={isLoading && state !== 'loading'}
        onRefresh={onRefresh}
        onEndReached={onEndReached}
        contentContainerStyle={styles.content}
      />
      {state === 'ready' && error ? (
        <View style={styles.belowList}>
          <LoadFailedLine error={error} onRetry={onRetry} />
        </View>
      ) : null}
    </View>
  )
}

/** What stands in the place of rows. */
function Placeholder({ state, emptyMessage, onRetry }: Pick<ResultsListProps, 'state' | 'emptyMessage' | 'onRetry'>) {
  if (state === 'failed') return <RequestFailed onRetry={onRetry} />
  if (state === 'loading') return <LoadingView isLoading spinnerColor={Tints.mint} />
  // Whatever is neither failed nor loading ends here, also a 'ready' list without rows.
  return (
    <EmptyView>
      <EmptyView.Icon source={emptystates.emptySearch} />
      <EmptyView.Message>{emptyMessage}</EmptyView.Message>
    </EmptyView>
  )
}

/**
 * Either part of a person's name may be null, and without `??` the template would print the word
 * "null".
 */
const nameOf = (customer: Customer) =>
  customer.type === 'company' ? customer.name : `${customer.first_name ?? ''} ${customer.last_name ?? ''}`

/**
 * Fills a narrow screen and stops at the maximum width on a wide one, in the middle. `as const`
 * keeps 'center' a literal, which the style types ask for.
 */
const centred = { alignSelf: 'center', width: '100%', maxWidth: Metrics.contentMaxWidth } as const

/**
 * `flexGrow` stretches the content to the list's height when there are few rows or none, so the
 * placeholder has the whole room.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tints.neutralLight },
  content: { ...centred, flexGrow: 1 },
  more: { padding: 2 * Metrics.gridSize },
  belowList: centred,
})
