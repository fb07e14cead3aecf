import { type ReactElement, useEffect, useRef } from 'react'
import { ActivityIndicator, SectionList, StyleSheet, View } from 'react-native'
import type { ListState } from '@/core/kit/pagedListSelectors'
import type { ScrollProps } from '@/ui/collapsable/collapse'
import { RequestFailed } from '@/ui/feedback/ConnectionError'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { LoadingView } from '@/ui/feedback/LoadingView'
import { centred } from '@/ui/layout/centred'
import { useDimensionInfo } from '@/ui/layout/withDimensionInfo'
import { SectionComponent } from '@/ui/sections/SectionComponent'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import type { RowPlace } from './SectionRow'

interface Section<R> {
  readonly title: string
  readonly data: readonly R[]
}

interface PagedSectionListProps<R> {
  /** Another list starts at its top. */
  listId?: string
  state: ListState
  sections: readonly Section<R>[]
  isLoading: boolean
  /** A full page may be followed by another. */
  mayHaveMore: boolean
  /** Why the rows that are there couldn't be renewed or continued. */
  error: unknown
  /** Draws one row, best in `memo`, inside a `SectionRow` that takes over the place. */
  renderRow: (record: R, place: RowPlace) => ReactElement
  /** Stands in the place of rows when there are none. */
  empty: ReactElement
  /** Of the `Collapsable` around it. */
  scrollProps?: ScrollProps
  onEndReached: () => void
  onRefresh: () => void
  onRetry: () => void
}

/** A list that comes page by page, in sections. Its state comes from `pagedIdsSelectors`; it knows no store itself. */
export function PagedSectionList<R extends { readonly id: string }>(props: PagedSectionListProps<R>) {
  const { listId, state, sections, isLoading, mayHaveMore, error, renderRow, empty, scrollProps } = props
  const { onEndReached, onRefresh, onRetry } = props
  const { hasReachedMaxWidth } = useDimensionInfo()
  const list = useRef<SectionList<R, Section<R>>>(null)
  useEffect(() => list.current?.getScrollResponder()?.scrollTo({ y: 0, animated: false }), [listId])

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
        renderItem={({ item, index, section }) =>
          renderRow(item, {
            isFirst: index === 0,
            isLast: index === section.data.length - 1,
            isInBox: hasReachedMaxWidth,
          })
        }
        // The list reports its end once for each length. The spinner's going changes the length, so that whoever reached the
        // end while the first page was being renewed gets the second one too.
        ListFooterComponent={
          isLoading && mayHaveMore ? <ActivityIndicator color={Tints.mint} style={styles.more} /> : null
        }
        ListEmptyComponent={<InPlaceOfRows state={state} empty={empty} onRetry={onRetry} />}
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

type InPlaceOfRowsProps = Pick<PagedSectionListProps<never>, 'state' | 'empty' | 'onRetry'>

function InPlaceOfRows({ state, empty, onRetry }: InPlaceOfRowsProps) {
  if (state === 'failed') return <RequestFailed onRetry={onRetry} />
  if (state === 'loading') return <LoadingView isLoading spinnerColor={Tints.mint} />
  return empty
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tints.neutralLight },
  content: { ...centred, flexGrow: 1 },
  more: { padding: 2 * Metrics.gridSize },
  belowList: centred,
})
