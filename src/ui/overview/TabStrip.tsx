import { TabSelector } from '@/ui/selectors/TabSelector'

interface TabStripProps<Id> {
  tabs: readonly { readonly id: Id; readonly title: string }[]
  selected: Id
  /** Also called for the tab that is selected already. */
  onSelect: (id: Id) => void
}

/** The light strip of tabs of overviews and details. */
export const TabStrip = <Id extends string>({ tabs, selected, onSelect }: TabStripProps<Id>) => (
  <TabSelector light>
    {tabs.map(({ id, title }) => (
      <TabSelector.Tab key={id} id={id} light selected={id === selected} onTabSelect={onSelect}>
        {title}
      </TabSelector.Tab>
    ))}
  </TabSelector>
)
