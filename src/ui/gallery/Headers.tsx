import { useState } from 'react'
import { icons } from '@/common/assets/images'
import { HeaderContainer } from '@/ui/collapsable/HeaderContainer'
import { Header } from '@/ui/header/Header'
import { Header as ModalHeader } from '@/ui/header/ModalHeader'
import { TabSelector } from '@/ui/selectors/TabSelector'
import { Example } from './Example'

const nothing = () => {}
const tabs = ['Details', 'Activity', 'Deals', 'Files', 'Contacts']

export function Headers() {
  const [searchText, setSearchText] = useState('')
  const [isFilterActive, setIsFilterActive] = useState(true)
  const [tab, setTab] = useState('Details')
  return (
    <>
      <Example name="Detail: title, subtitle, state, tabs">
        <Header>
          <Header.Row>
            <Header.Left>
              <Header.Button icon={icons.arrowLeft} accessibilityLabel="Back" onPress={nothing} />
            </Header.Left>
            <Header.TitleGroup>
              <Header.Title>Paint the great hall and the corridor behind it</Header.Title>
              <Header.Subtitle>Van Damme & Zonen</Header.Subtitle>
              <Header.StatusLabel text="overdue" type="ruby" />
            </Header.TitleGroup>
            <Header.Right>
              <Header.Button icon={icons.shareAndroid} accessibilityLabel="Share" disabled onPress={nothing} />
              <Header.Button icon={icons.edit} accessibilityLabel="Edit" onPress={nothing} />
            </Header.Right>
          </Header.Row>
        </Header>
        <TabSelector>
          {tabs.map((title) => (
            <TabSelector.Tab key={title} id={title} selected={title === tab} onTabSelect={setTab}>
              {title}
            </TabSelector.Tab>
          ))}
        </TabSelector>
      </Example>
      <Example name="Overview: search with an active filter">
        <Header>
          <Header.Row>
            <Header.TitleGroup>
              <Header.Title>Deals</Header.Title>
            </Header.TitleGroup>
            <Header.Right>
              <Header.TextButton title="Today" onPress={nothing} />
            </Header.Right>
          </Header.Row>
        </Header>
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
        <Header light>
          <Header.Row>
            <Header.Left>
              <Header.TextButton title="Delete" destructive onPress={nothing} />
            </Header.Left>
            <Header.Right>
              <Header.TextButton title="Save" disabled onPress={nothing} />
            </Header.Right>
          </Header.Row>
        </Header>
      </Example>
    </>
  )
}
