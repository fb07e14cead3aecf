/*
 * Draws a picker from which one item is taken. `useTabs` holds the shown tab and the search text,
 * `tabEntries` flattens that tab's data into rows, and the frame, tabs, pinned choice and list are
 * drawn from these. Nothing is filtered here: a search goes to the tab's own `onSearch`, and the
 * list shows whatever data the props carry. Choosing, clearing and cancelling share one `close`,
 * so that the first of them shuts out the rest.
 */
import { useCallback, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { translate } from '@/localisation/translate'
import { tabEntries } from '@/pickers/generic/entries'
import { ListItem } from '@/pickers/generic/ListItem'
import { PickerFrame, PickerTabs } from '@/pickers/generic/PickerFrame'
import { CreateButton, NoResults, PickerList, useLook } from '@/pickers/generic/PickerList'
import { PickerRow, PinnedRow } from '@/pickers/generic/rows'
import { useCloseOnce } from '@/pickers/generic/useCloseOnce'
import { useTabs } from '@/pickers/generic/useTabs'
import type { SingleSelectProps } from '@/pickers/types'
import { Divider } from '@/ui/bars/Divider'
import { ActiveFilter } from '@/ui/feedback/ActiveFilter'
import { Banner } from '@/ui/feedback/Banner'
import { useLatest } from '@/ui/kit/useLatest'
import { centred } from '@/ui/layout/centred'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { SectionRow } from '@/ui/pagedList/SectionRow'
import { Metrics } from '@/ui/tokens/metrics'

/**
 * Chooses one item, goes back and hands it over. It knows nothing of what it lists: a route describes a fixed list, a
 * screen that embeds it one that changes.
 */
export function SingleSelect<Item, Selected = Item>(
  props: SingleSelectProps<Item, Selected> & { /** Whatever the account's switch says. */ hasTabletLook?: boolean },
) {
  const { title, tabs, selectedItem, filter, onClearFilterPress, hasTabletLook = false } = props
  const look = useLook(useTabletMode() || hasTabletLook)
  // The prop counts only at the first render. Once dismissed, the banner stays away while the
  // picker is mounted, even if the caller renders again with the prop set.
  const [isBannerVisible, setIsBannerVisible] = useState(props.displayWarningBanner ?? false)
  const shown = useTabs(tabs)
  const { tab } = shown

  const close = useCloseOnce()
  const latest = useLatest(props)
  // Rows get the same `onPress` from render to render as long as `close` keeps its identity. The
  // ref makes the press call the newest `onSelect`, not the one from the render in which the
  // callback was made.
  const select = useCallback((item: Item) => close({ after: () => latest.current.onSelect(item) }), [close, latest])
  // The order is `onClear`, going back, then `onSelect(null)`. A caller that passes the same
  // handler for both therefore hears of one clearing twice.
  const clear = () => close({ before: props.onClear, after: () => props.onSelect(null) })

  const entries = tabEntries(tab)
  const chip = filter ? <ActiveFilter onClearFilterPress={onClearFilterPress}>{filter}</ActiveFilter> : null
  const createButton = tab.createItemAction && <CreateButton onPress={tab.createItemAction} />
  // Section headers count as entries too. A tablet with 3 entries puts the button under the list;
  // with 0 it goes into the list, next to the text for no results, as it does on a phone.
  const isButtonBelowList = look.isTablet && entries.length > 0

  return (
    <PickerFrame title={title} onCancel={() => close({ before: props.onCancel })} search={tab.onSearch && shown}>
      {look.isTablet && isBannerVisible ? (
        <View style={[centred, look.isInBox && styles.aboveLine]}>
          <Banner
            icon={false}
            text={translate('meeting.unlink_customer_warning')}
            onClose={() => setIsBannerVisible(false)}
          />
        </View>
      ) : null}
      <Divider wide />
      {look.isTablet ? null : chip}
      <PickerTabs {...shown} labels={Object.entries(tabs).map(([key, config]) => [key, config.title ?? key])} />
      {look.isTablet ? chip : null}
      {selectedItem ? (
        <View style={[look.isTablet && centred, look.isInBox && styles.apart]}>
          <SectionRow isFirst isLast edges={look.isInBox ? 'round' : 'none'}>
            {(props.renderSelectedItem ?? renderPinnedText)(selectedItem, clear)}
          </SectionRow>
        </View>
      ) : null}
      <PickerList
        key={shown.listKey}
        look={look}
        tab={tab}
        entries={entries}
        renderRow={(item, place) => (
          <ListItem {...place} item={item} renderItem={tab.renderItem ?? renderText} onPress={select} />
        )}
        renderSectionHeader={look.isTablet ? undefined : tab.renderSectionHeader}
        noResults={entries.length === 0 && <NoResults text={tab.noResultsText} />}
        createButton={!isButtonBelowList && createButton}
        onEndReached={shown.onEndReached}
      />
      {isButtonBelowList ? createButton : null}
    </PickerFrame>
  )
}

/**
 * Suits plain texts and numbers. A plain object would read "[object Object]", so tabs of records
 * need their own `renderItem`.
 */
const renderText = (item: unknown) => <PickerRow title={String(item)} />

/** The whole row clears. For keyboard and screen reader its button does. */
const renderPinnedText = (item: unknown, clear: () => void) => (
  <Pressable accessible={false} tabIndex={-1} onPress={clear}>
    <PinnedRow title={String(item)} onClear={clear} />
  </Pressable>
)

const styles = StyleSheet.create({
  aboveLine: { marginBottom: 2 * Metrics.gridSize },
  apart: { marginTop: 2 * Metrics.gridSize },
})
