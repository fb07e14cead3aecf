/*
 * Draws the list for choosing several items. Two lists from `useSelection` drive it: `before`
 * decides which rows stand on top, `chosen` which are ticked, so unticking a top row doesn't move
 * it. The tab's other rows follow, without those already on top. Presses go to `toggle`, and the
 * caller isn't given the choice until "Save" runs `handOver`.
 */
import { rowEntries, tabEntries } from '@/pickers/generic/entries'
import { idOf, isSame, nameOf } from '@/pickers/generic/items'
import { ListItem } from '@/pickers/generic/ListItem'
import { PickerFrame, PickerTabs } from '@/pickers/generic/PickerFrame'
import { CreateButton, NoResults, PickerList, useLook } from '@/pickers/generic/PickerList'
import { PickerRow, Tick } from '@/pickers/generic/rows'
import { useCloseOnce } from '@/pickers/generic/useCloseOnce'
import { useSelection } from '@/pickers/generic/useSelection'
import { useTabs } from '@/pickers/generic/useTabs'
import type { MultiSelectProps } from '@/pickers/types'
import { Divider } from '@/ui/bars/Divider'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import type { RowPlace } from '@/ui/pagedList/SectionRow'

/** Keeps a choice of several items while it is open, and hands it over on "Save". A row picked now stays in its place. */
export function MultiSelect<Item>(props: MultiSelectProps<Item>) {
  const { title, tabs, closeModalOnSave = true, required, disabledItemFilter, selectedSearchFilter } = props
  // A locked row without its own renderer is drawn like any ticked one the caller defines, and as
  // locked text if there is none.
  const { renderSelectedItem = renderTickedText, renderDisabledItem = props.renderSelectedItem ?? renderLockedText } =
    props
  const look = useLook(useTabletMode())
  const shown = useTabs(tabs)
  const { tab, searchText } = shown
  const { before, chosen, toggle } = useSelection(props.selectedItems ?? [])

  const close = useCloseOnce()
  const handOver = () => props.onSave([...chosen])

  const rows = tabEntries(tab, (item) => !before.some((other) => standsFor(item, other)))
  // Without a `selectedSearchFilter` the earlier choices stay on top whatever is typed.
  const onTop = before
    .filter((item) => tab.selectedFilter?.(item) ?? true)
    .filter((item) => !searchText || (selectedSearchFilter?.(item, searchText) ?? true))
  // While a tab has no further rows and is loading, the top rows are held back too: an empty list
  // makes `PickerList` show its full loading view.
  const entries = tab.isLoading && rows.length === 0 ? [] : [...rowEntries('before', onTop), ...rows]

  const renderRow = (item: Item, place: RowPlace) => {
    const checked = chosen.some((other) => isSame(item, other))
    // Locks ticked rows only. With `required` and one item chosen, that item can't be unticked;
    // once a second is ticked, both are free again unless `disabledItemFilter` holds them.
    const isLocked = checked && (Boolean(disabledItemFilter?.(item)) || (Boolean(required) && chosen.length === 1))
    const renderChosen = isLocked ? renderDisabledItem : renderSelectedItem
    const renderItem = checked ? renderChosen : (tab.renderItem ?? renderText)
    return (
      <ListItem
        {...place}
        item={item}
        renderItem={renderItem}
        renderControl={checked ? props.renderSelectedControl : undefined}
        checked={checked}
        isLocked={isLocked}
        onPress={toggle}
      />
    )
  }

  return (
    <PickerFrame
      title={title}
      onCancel={close}
      onSave={closeModalOnSave ? () => close({ after: handOver }) : handOver}
      search={tab.onSearch && shown}
    >
      <Divider wide light />
      <PickerTabs {...shown} labels={Object.keys(tabs).map((key) => [key, key])} />
      <PickerList
        key={shown.listKey}
        look={look}
        tab={tab}
        entries={entries}
        renderRow={renderRow}
        noResults={rows.length === 0 && <NoResults />}
        createButton={
          tab.createItemAction && <CreateButton label={tab.createItemLabel} onPress={tab.createItemAction} />
        }
        onEndReached={shown.onEndReached}
        onEndReachedThreshold={0.4}
      />
    </PickerFrame>
  )
}

/** Whether a row stands on top already. A record without an id, such as a product for single use, goes by its name. */
function standsFor(row: unknown, chosenBefore: unknown) {
  // A row named "Paint" without an id matches an earlier choice named "Paint", even one that has
  // an id. With neither id nor name, `isSame` decides.
  return !idOf(row) && nameOf(row) ? nameOf(row) === nameOf(chosenBefore) : isSame(row, chosenBefore)
}

const textRow = (tick: Parameters<typeof Tick>[0]) => (item: unknown) => (
  <PickerRow title={String(item)}>
    <Tick {...tick} />
  </PickerRow>
)

/**
 * Made once, so that the memoised `ListItem` gets the same function each time.
 */
const renderText = textRow({})
const renderTickedText = textRow({ checked: true })
const renderLockedText = textRow({ checked: true, disabled: true })
