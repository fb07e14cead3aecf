import { type ReactElement, type ReactNode, useEffect, useRef } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { translate } from '@/localisation/translate'
import type { Entry } from '@/pickers/generic/entries'
import type { SelectSection, SelectTabConfig } from '@/pickers/types'
import { PrimaryButton } from '@/ui/buttons/PrimaryButton'
import { useScrollProps } from '@/ui/collapsable/useScrollProps'
import { LoadFailedLine } from '@/ui/feedback/LoadFailedLine'
import { LoadingView } from '@/ui/feedback/LoadingView'
import { Spinner } from '@/ui/feedback/Spinner'
import { useLatest } from '@/ui/kit/useLatest'
import { centred } from '@/ui/layout/centred'
import { useDimensionInfo } from '@/ui/layout/useDimensionInfo'
import { LIST_WINDOW } from '@/ui/pagedList/listWindow'
import type { RowPlace } from '@/ui/pagedList/SectionRow'
import { OverviewHeader, OverviewHeaderTitle } from '@/ui/sections/OverviewHeader'
import { Body } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

/** In the tablet look content stops growing at its greatest width, and in a wider window rows stand in boxes. */
export interface Look {
  readonly isTablet: boolean
  readonly isInBox: boolean
}

export function useLook(isTablet: boolean): Look {
  const { hasReachedMaxWidth } = useDimensionInfo()
  return { isTablet, isInBox: isTablet && hasReachedMaxWidth }
}

interface PickerListProps<Item> {
  look: Look
  tab: Pick<SelectTabConfig<Item>, 'isLoading' | 'error' | 'onRetry'>
  entries: readonly Entry<Item>[]
  renderRow: (item: Item, place: RowPlace) => ReactElement
  renderSectionHeader?: (info: { section: SelectSection<Item> }) => ReactElement
  /** Says that there are no rows. */
  noResults?: ReactNode
  /** After the rows, once they have loaded or failed to: who can't have them can still make a new one. */
  createButton?: ReactNode
  onEndReached?: () => void
  onEndReachedThreshold?: number
}

/** The rows of one tab. Those that are there stay in their place while more load, and when those can't be had. */
export function PickerList<Item>(props: PickerListProps<Item>) {
  const { look, tab, entries, renderRow, renderSectionHeader, createButton, onEndReachedThreshold } = props
  const { isLoading = false, error } = tab
  const scrollProps = useScrollProps()
  const onEndReached = useEndOfList(entries.length, !isLoading && !error, props.onEndReached)
  const failure = error ? (
    <View style={centred}>
      <LoadFailedLine error={error} onRetry={() => tab.onRetry?.()} />
    </View>
  ) : null

  if (entries.length === 0 && isLoading) return <LoadingView isLoading spinnerColor={Tints.mint} />
  if (entries.length === 0 && failure)
    return (
      <>
        {failure}
        {createButton}
      </>
    )

  const renderEntry = ({ item: entry, index }: { item: Entry<Item>; index: number }) => {
    if (entry.kind === 'header')
      return renderSectionHeader?.(entry) ?? <SectionHeader title={entry.section.title} look={look} />
    const { item, isFirst, isLast } = entry
    const startsBox = look.isInBox && isFirst && entries[index - 1]?.kind !== 'header'
    const edges = look.isInBox ? 'round' : 'none'
    return <View style={startsBox && styles.apart}>{renderRow(item, { isFirst, isLast, edges })}</View>
  }
  const footer = isLoading ? (
    <Spinner color={Tints.mint} style={styles.more} />
  ) : (
    <>
      {!failure && props.noResults}
      {createButton}
    </>
  )
  return (
    <>
      <FlatList
        {...scrollProps}
        data={entries}
        renderItem={renderEntry}
        ListFooterComponent={footer}
        initialNumToRender={ROWS_IN_A_WINDOW}
        windowSize={LIST_WINDOW}
        keyboardShouldPersistTaps="handled"
        onEndReached={onEndReached}
        onEndReachedThreshold={onEndReachedThreshold}
        style={styles.list}
        contentContainerStyle={[look.isTablet && centred, look.isInBox && styles.boxes]}
      />
      {failure}
    </>
  )
}

const ROWS_IN_A_WINDOW = 15

/**
 * A list reports its end once for each length. When a page brings no row, because the caller shows only some of its
 * records, the user is still at the end and has nothing to scroll: the end is reported again. Not after a failure,
 * which only a person tries again.
 */
function useEndOfList(length: number, hasArrived: boolean, onEndReached?: () => void) {
  const latest = useLatest({ length, onEndReached })
  const lengthAtEnd = useRef(0)
  useEffect(() => {
    if (!hasArrived) return
    const now = latest.current
    if (now.length === 0 || now.length === lengthAtEnd.current) now.onEndReached?.()
  }, [hasArrived, latest])
  return () => {
    lengthAtEnd.current = length
    onEndReached?.()
  }
}

const SectionHeader = ({ title, look }: { title: string; look: Look }) =>
  title ? (
    <OverviewHeader centered noBorder={look.isInBox}>
      <OverviewHeaderTitle numberOfLines={2}>{title}</OverviewHeaderTitle>
    </OverviewHeader>
  ) : null

export const NoResults = ({ text = translate('search.no_results') }: { text?: string }) => (
  <Body numberOfLines={0} style={styles.noResults}>
    {text}
  </Body>
)

export const CreateButton = ({ label, onPress }: { label?: string; onPress: () => void }) => (
  <View style={[centred, styles.create]}>
    <PrimaryButton
      text={label ?? translate('general.create_item')}
      backgroundColor={Tints.neutralLightest}
      textColor={Tints.teal}
      onPress={() => onPress()}
      style={styles.createButton}
    />
  </View>
)

const space = 2 * Metrics.gridSize

const styles = StyleSheet.create({
  list: { flex: 1 },
  boxes: { paddingBottom: space },
  apart: { paddingTop: space },
  more: { padding: space },
  noResults: { marginTop: 2 * space, marginHorizontal: 2 * space, textAlign: 'center', color: Tints.neutralDarkest },
  create: { padding: space },
  createButton: { minHeight: 44, borderWidth: 1, borderColor: Tints.neutral },
})
