import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { ROUTES } from '@/core/navigation/routes'
import { translate } from '@/localisation/translate'
import { SearchField } from '@/shell/search/SearchField'
import { SearchResults } from '@/shell/search/SearchResults'
import type { SearchTab } from '@/shell/search/slice'
import { Collapsable } from '@/ui/collapsable/Collapsable'
import { Header } from '@/ui/header/Header'
import { useLeaveAppOnBack } from '@/ui/navigation/useLeaveAppOnBack'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { TabSelector } from '@/ui/selectors/TabSelector'
import { Tints } from '@/ui/tokens/tints'

const tabs = [
  { id: 'companies', title: 'tabs.company' },
  { id: 'contacts', title: 'tabs.contact' },
] as const

export function SearchScreen() {
  const [selectedTab, setSelectedTab] = useState<SearchTab>('companies')
  useScreenStatusBar(Tints.tealDarkest, 'light')
  useLeaveAppOnBack(ROUTES.TABS_SEARCH)
  return (
    <SafeAreaView edges={['top', 'left', 'right']} style={styles.screen}>
      <Header>
        <Header.Row>
          <Header.TitleGroup>
            <Header.Title>{translate('tabs.search')}</Header.Title>
          </Header.TitleGroup>
        </Header.Row>
      </Header>
      <Collapsable thresholdType="overview" renderCollapsableView={() => <SearchField />}>
        {(scrollProps) => (
          <>
            <TabSelector light>
              {tabs.map(({ id, title }) => (
                <TabSelector.Tab key={id} id={id} light selected={id === selectedTab} onTabSelect={setSelectedTab}>
                  {translate(title)}
                </TabSelector.Tab>
              ))}
            </TabSelector>
            <SearchResults tab={selectedTab} scrollProps={scrollProps} />
          </>
        )}
      </Collapsable>
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tints.tealDarkest },
})
