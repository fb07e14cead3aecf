import { useState } from 'react'
import type { SelectTabConfig, SelectTabs } from '@/pickers/types'

/** Which tab is shown, and the one search text of all tabs. */
export function useTabs<Item>(tabs: SelectTabs<Item>) {
  const [tabKey, setTabKey] = useState(() => Object.keys(tabs)[0] ?? '')
  /** None until something is typed. */
  const [typed, setTyped] = useState<string>()
  const [searched, setSearched] = useState('')
  const tab: SelectTabConfig<Item> = tabs[tabKey] ?? {}

  const search = (config: SelectTabConfig<Item> | undefined, text: string) => {
    setSearched(text)
    config?.onSearch?.(text)
  }
  return {
    tabKey,
    tab,
    searchText: typed ?? '',
    /** Another tab or search is another list, which starts at its top. */
    listKey: `${tabKey}/${searched}`,
    onChangeText: setTyped,
    onSearch: (text: string) => search(tab, text),
    onEndReached: () => tab.onEndReached?.(searched),
    onTabSelect: (key: string) => {
      if (key === tabKey) return
      setTabKey(key)
      if (typed !== undefined) search(tabs[key], typed)
    },
  }
}
