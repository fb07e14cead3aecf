/*
 * Shows header bars in the combinations that screens use: a detail page with tabs, an overview
 * with search, and modals with and without a save action. The search text, filter flag and
 * selected tab are kept here and passed down, so the bars stay controlled by this component. The
 * other actions do nothing.
 */
import { useState } from 'react'
import { icons } from '@/common/assets/images'
import { HeaderContainer } from '@/ui/collapsable/HeaderContainer'
import { Header } from '@/ui/header/Header'
import { Header as ModalHeader } from '@/ui/header/ModalHeader'
import { TitleBar } from '@/ui/header/TitleBar'
import { StatusLabel } from '@/ui/labels/StatusLabel'
import { TabSelector } from '@/ui/selectors/TabSelector'
import { Example } from './Example'

const nothing = () => {}
/**
 * A title serves as label, key and id of its tab, so the titles must be unique.
 */
const tabs = ['Details', 'Activity', 'Deals', 'Files', 'Contacts']

/**
 * The second modal header leaves out `onSave`, which is how the variant without saving is made.
 * The light tab selector has a fixed selection, "Companies", and ignores presses; the one at the
 * top does switch.
 */
export function Headers() {
  // Both search bars use this text, so typing in the overview's bar fills the modal's bar as well.
  // That shows the same input in the normal and the light look.
  const [searchText, setSearchText] = useState('')
  // Starts as true so that the active look is seen at once. Cancelling the filter sets it to
  // false, and pressing the filter button makes it true again; no filter is really applied.
  const [isFilterActive, setIsFilterActive] = useState(true)
  // Must equal one of the entries in `tabs`, or no tab is shown as selected. `onTabSelect` is
  // given the setter itself, so the value it passes, the tab's id, becomes the new selection.
  const [tab, setTab] = useState('Details')
  return (
    <>
      <Example name="Detail: title, subtitle, state, tabs">
        <TitleBar
          left={<Header.BackButton onPress={nothing} />}
          title="Paint the great hall and the corridor behind it"
          subtitle="Van Damme & Zonen"
          status={<StatusLabel text="overdue" type="ruby" />}
        >
          <Header.Button icon={icons.shareAndroid} accessibilityLabel="Share" disabled onPress={nothing} />
          <Header.Button icon={icons.edit} accessibilityLabel="Edit" onPress={nothing} />
        </TitleBar>
        <TabSelector>
          {tabs.map((title) => (
            <TabSelector.Tab key={title} id={title} selected={title === tab} onTabSelect={setTab}>
              {title}
            </TabSelector.Tab>
          ))}
        </TabSelector>
      </Example>
      <Example name="Overview: search with an active filter">
        <TitleBar title="Deals">
          <Header.TextButton title="Today" onPress={nothing} />
        </TitleBar>
        <HeaderContainer>
          <HeaderContainer.SearchBar
            placeholder="Search"
            searchText={searchText}
            onChangeText={setSearchText}
            onPressFilter={() => setIsFilterActive(true)}
            isFilterActive={isFilterActive}
            onCancelFilterPress={() => setIsFilterActive(false)}
          />
        </HeaderContainer>
      </Example>
      <Example name="Modal and picker">
        <ModalHeader title="Add contact" subtitle="Van Damme & Zonen" onSave={nothing} onCancel={nothing} />
        <HeaderContainer light>
          <HeaderContainer.SearchBar placeholder="Search" searchText={searchText} onChangeText={setSearchText} />
        </HeaderContainer>
        <TabSelector light>
          {['Companies', 'Contacts'].map((title) => (
            <TabSelector.Tab light key={title} id={title} selected={title === 'Companies'} onTabSelect={nothing}>
              {title}
            </TabSelector.Tab>
          ))}
        </TabSelector>
      </Example>
      <Example name="Modal without saving; destructive and disabled actions">
        <ModalHeader title="Choose a customer" onCancel={nothing} />
        <TitleBar light left={<Header.TextButton title="Delete" destructive onPress={nothing} />}>
          <Header.TextButton title="Save" disabled onPress={nothing} />
        </TitleBar>
      </Example>
    </>
  )
}
