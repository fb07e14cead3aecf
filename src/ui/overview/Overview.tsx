import type { ReactNode } from 'react'
import { Frame, type FrameAction } from '@/ui/frame/Frame'
import { Header } from '@/ui/overviewHeader/Header'

interface OverviewProps {
  title: string
  /** A floating button on Android, a button in the header on iOS. */
  add?: FrameAction
  /** Further `Header.Button`s. */
  buttons?: ReactNode
  /** A `SearchField`. It folds away while the list scrolls. */
  search?: ReactNode
  /** From top to bottom: a `TabStrip`, a `ChoiceFilter`, the list. */
  children: ReactNode
}

/** The first screen of an area of the menu. Its arrow and the phone's back button lead to the menu. */
export const Overview = ({ title, add, buttons, search, children }: OverviewProps) => (
  <Frame
    kind="overview"
    header={
      <Header title={title} onAddPress={add?.onPress}>
        {buttons}
      </Header>
    }
    bar={search}
    floating={add}
  >
    {children}
  </Frame>
)
