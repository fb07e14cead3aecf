/*
 * Builds the frame around a picker's rows. `PickerFrame` keeps no state: search text and handlers
 * come in through `search` and go on to the search bar. The tab strip is a separate component that
 * the caller puts among the children, and both can be fed from one `useTabs` result, as
 * `MultiSelect` does.
 */
import type { ReactNode } from 'react'
import { translate } from '@/localisation/translate'
import type { useTabs } from '@/pickers/generic/useTabs'
import { Collapsable } from '@/ui/collapsable/Collapsable'
import { HeaderContainer } from '@/ui/collapsable/HeaderContainer'
import { ModalFrame } from '@/ui/frame/ModalFrame'
import { Header } from '@/ui/header/ModalHeader'
import { TabSelector } from '@/ui/selectors/TabSelector'

/**
 * Taken from the hook's return type, so props picked from it change along with the hook.
 */
type Tabs = ReturnType<typeof useTabs<unknown>>

interface PickerFrameProps {
  title?: string
  onCancel: () => void
  /**
   * Passed on to the header as it is; `MultiSelect` gives one, `SelectEmailTemplateModal` doesn't.
   */
  onSave?: () => void
  /** Without it there is no search field. */
  search?: Pick<Tabs, 'searchText' | 'onChangeText' | 'onSearch'>
  children: ReactNode
}

/** The header of a picker, and the search field that folds away while the rows scroll. */
export const PickerFrame = ({ title, onCancel, onSave, search, children }: PickerFrameProps) => (
  <ModalFrame>
    <Header title={title} onCancel={onCancel} onSave={onSave} />
    <Collapsable
      thresholdType="overview"
      renderCollapsableView={() =>
        search && (
          <HeaderContainer light>
            <HeaderContainer.SearchBar
              placeholder={translate('search.search')}
              searchText={search.searchText}
              onChangeText={search.onChangeText}
              onSearch={search.onSearch}
            />
          </HeaderContainer>
        )
      }
    >
      {children}
    </Collapsable>
  </ModalFrame>
)

interface PickerTabsProps extends Pick<Tabs, 'tabKey' | 'onTabSelect'> {
  /**
   * The key is compared with `tabKey` and sent as the tab's id; the label is only shown.
   */
  labels: readonly (readonly [key: string, label: string])[]
}

/** A single tab needs no strip. */
export const PickerTabs = ({ labels, tabKey, onTabSelect }: PickerTabsProps) =>
  labels.length > 1 ? (
    <TabSelector light>
      {labels.map(([key, label]) => (
        <TabSelector.Tab light key={key} id={key} selected={key === tabKey} onTabSelect={onTabSelect}>
          {label}
        </TabSelector.Tab>
      ))}
    </TabSelector>
  ) : null
