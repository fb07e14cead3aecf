import type { ReactElement } from 'react'

// What the two generic pickers are told. Callbacks are written as methods, so that the description of a picker for any
// kind of item fits the one route: `{ … } satisfies SingleSelectProps<DealSource>`.

export interface SelectSection<Item> {
  /** Tells apart sections that have one title. */
  readonly key?: string
  readonly title: string
  readonly data: readonly Item[]
}

interface FlatRows<Item> {
  listType?: 'FLAT_LIST'
  data?: readonly Item[]
}

interface SectionRows<Item> {
  listType: 'SECTION_LIST'
  data?: readonly SelectSection<Item>[]
}

/** One tab of a picker. A caller that embeds the picker may change all of it at every drawing. */
export type SelectTabConfig<Item> = (FlatRows<Item> | SectionRows<Item>) & {
  /** The tab's label in the single choice; without it, and in the multiple choice, the tab's key. */
  title?: string
  /** Draws a row, usually a `PickerRow`. The picker makes it pressable. Without it the item is shown as text. */
  renderItem?(this: void, item: Item): ReactElement
  /** Single choice on a phone. */
  renderSectionHeader?(this: void, info: { section: SelectSection<Item> }): ReactElement
  /** Without it a row is keyed by its item's `id`, or by the item itself. */
  keyExtractor?(this: void, item: Item): string
  /** Shows the search field; called once typing has paused, and when the user comes to this tab after typing. */
  onSearch?(this: void, text: string): void
  /** Called with the text that was last searched for. Whether there is a next page to ask is the caller's to know. */
  onEndReached?(this: void, text: string): void
  isLoading?: boolean
  /** Why the rows couldn't be loaded, renewed or continued. */
  error?: unknown
  onRetry?(this: void): void
  /** Shows the create button. */
  createItemAction?(this: void): void
  /** Multiple choice. */
  createItemLabel?: string
  /** Single choice. */
  noResultsText?: string
  /** Multiple choice: which of the items chosen before stand on top of this tab. */
  selectedFilter?(this: void, item: Item): boolean
}

/** By key, in their order. The keys stay the same while the picker is open. */
export type SelectTabs<Item> = Readonly<Record<string, SelectTabConfig<Item>>>

export interface SingleSelectProps<Item, Selected = Item> {
  title?: string
  tabs: SelectTabs<Item>
  /** Called after the picker has gone back: with the item, or with null when the choice was cleared. */
  onSelect(this: void, item: Item | null): void
  /** Called for "Cancel", not for the system's back. */
  onCancel?(this: void): void
  /** Called when the choice is cleared, while the picker is still open. */
  onClear?(this: void): void
  /** Pinned above the rows. The caller leaves it out of them. */
  selectedItem?: Selected | null
  renderSelectedItem?(this: void, item: Selected, clear: () => void): ReactElement
  /** Names what the rows are limited to. */
  filter?: string
  onClearFilterPress?(this: void): void
  /** Tablet look: warns that another customer unlinks project and phase. */
  displayWarningBanner?: boolean
}

export interface MultiSelectProps<Item> {
  title?: string
  tabs: SelectTabs<Item>
  /** Chosen before. What is added to this list while the picker is open joins the choice. */
  selectedItems?: readonly Item[] | null
  onSave(this: void, items: Item[]): void
  /** With false the caller closes the picker. */
  closeModalOnSave?: boolean
  renderSelectedItem?(this: void, item: Item): ReactElement
  /** What can be changed on a chosen item, such as its quantity. The item's row leaves room for it. */
  renderSelectedControl?(this: void, item: Item): ReactElement
  renderDisabledItem?(this: void, item: Item): ReactElement
  /** A chosen item for which this holds can't be taken out again. */
  disabledItemFilter?(this: void, item: Item): boolean
  /** The last chosen item can't be taken out. */
  required?: boolean
  /** Which of the items chosen before stay on top while there is a search text. */
  selectedSearchFilter?(this: void, item: Item, text: string): boolean
}
