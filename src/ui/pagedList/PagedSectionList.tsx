import { type ReactElement, useEffect, useRef } from 'react'
import { SectionList, StyleSheet, View } from 'react-native'
import { keepListsDrawing } from '@/platform/listDrawing'
import { useScrollProps } from '@/ui/collapsable/useScrollProps'
import { RequestFailed } from '@/ui/feedback/ConnectionError'
import { LoadFailedBar } from '@/ui/feedback/LoadFailedLine'
import { LoadingView } from '@/ui/feedback/LoadingView'
import { Spinner } from '@/ui/feedback/Spinner'
import { centred } from '@/ui/layout/centred'
import { RefreshControl } from '@/ui/refresh/RefreshControl'
import { SectionComponent } from '@/ui/sections/SectionComponent'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { LIST_WINDOW, ROWS_AT_A_TIME } from './listWindow'
import type { RowPlace } from './SectionRow'
import { useEdges } from './useEdges'
import type { PagedListView, Section } from './usePagedList'

keepListsDrawing()

interface PagedSectionListProps<R> extends PagedListView<R> {
  /** Draws one row, best in `memo`, inside a `SectionRow` that takes over the place. */
  renderRow: (record: R, place: RowPlace) => ReactElement
  /** For a header that shows more than its section's title. */
  renderTitle?: (title: string, rows: readonly R[]) => ReactElement
  /** Stands in the place of rows when there are none. */
  empty: ReactElement
  /** For rows that are no ids and have none. */
  keyOf?: (row: R) => string
  /** Scrolls with the rows, above them. */
  header?: ReactElement
  /** The rows lie on the background, such as cards: no line then stands under a section's title. */
  hasLooseRows?: boolean
  /** Its look follows the window's width alone, whether or not the account has the tablet mode. */
  ignoresTabletMode?: boolean
  /** How near the end, in heights of the list, the next page is asked for. */
  endThreshold?: number
}

const idOf = (row: unknown) => (typeof row === 'string' ? row : (row as { id: string }).id)

/** A list that comes page by page, in sections or flat. `usePagedList` gives its state; it knows no store itself. */
export function PagedSectionList<R>(props: PagedSectionListProps<R>) {
  const { listId, state, sections, isLoading, mayHaveMore, error, renderRow, renderTitle, empty } = props
  const { keyOf = idOf, header, hasLooseRows, ignoresTabletMode, endThreshold } = props
  const { onEndReached, onRefresh, onRetry } = props
  const edges = useEdges({ ignoresTabletMode, isFlat: sections[0]?.title === undefined })
  const isBoxed = edges === 'round'
  const scrollProps = useScrollProps()
  const list = useRef<SectionList<R, Section<R>>>(null)
  useEffect(() => list.current?.getScrollResponder()?.scrollTo({ y: 0, animated: false }), [listId])

  return (
    <View style={styles.screen}>
      {state === 'ready' && error ? <LoadFailedBar error={error} onRetry={onRetry} /> : null}
      <SectionList
        {...scrollProps}
        ref={list}
        sections={state === 'ready' ? sections : []}
        keyExtractor={keyOf}
        windowSize={LIST_WINDOW}
        maxToRenderPerBatch={ROWS_AT_A_TIME}
        ListHeaderComponent={header}
        renderSectionHeader={({ section }) =>
          section.title === undefined ? (
            isBoxed && !header ? (
              <View style={ignoresTabletMode ? styles.apart : styles.farApart} />
            ) : null
          ) : renderTitle ? (
            renderTitle(section.title, section.data)
          ) : (
            <SectionComponent.OverviewHeader noBorder={isBoxed || hasLooseRows}>
              <SectionComponent.OverviewHeaderTitle>{section.title}</SectionComponent.OverviewHeaderTitle>
            </SectionComponent.OverviewHeader>
          )
        }
        renderItem={({ item, index, section }) =>
          renderRow(item, { isFirst: index === 0, isLast: index === section.data.length - 1, edges })
        }
        stickySectionHeadersEnabled={false}
        // The list reports its end once for each length. The spinner's going changes the length, so that whoever reached the
        // end while the first page was being renewed gets the second one too.
        ListFooterComponent={isLoading && mayHaveMore ? <Spinner color={Tints.mint} style={styles.more} /> : null}
        ListEmptyComponent={<InPlaceOfRows state={state} empty={empty} onRetry={onRetry} />}
        keyboardShouldPersistTaps="handled"
        refreshControl={<RefreshControl refreshing={isLoading && state !== 'loading'} onRefresh={onRefresh} />}
        onEndReached={onEndReached}
        onEndReachedThreshold={endThreshold}
        contentContainerStyle={[styles.content, isBoxed && centred, isBoxed && state === 'ready' && styles.boxes]}
      />
    </View>
  )
}

type InPlaceOfRowsProps = Pick<PagedSectionListProps<never>, 'state' | 'empty' | 'onRetry'>

function InPlaceOfRows({ state, empty, onRetry }: InPlaceOfRowsProps) {
  if (state === 'failed') return <RequestFailed onRetry={onRetry} />
  if (state === 'loading') return <LoadingView isLoading spinnerColor={Tints.mint} />
  return empty
}

const space = 2 * Metrics.gridSize

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tints.neutralLight },
  content: { flexGrow: 1 },
  boxes: { paddingBottom: space },
  apart: { height: space },
  farApart: { height: 2 * space },
  more: { padding: space },
})
