import type { ReactNode } from 'react'
import { Header } from '@/ui/header/Header'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { useScreenTitle } from '@/ui/navigation/screenTitles'
import { Tints } from '@/ui/tokens/tints'

export interface DetailTitles {
  title?: string | null
  subtitle?: string | null
  /** A `StatusLabel` below the titles. */
  status?: ReactNode
}

/** The dark bar of a screen that lies above another. Its children are the buttons at the right. */
export function DetailHeader({ title, subtitle, status, children }: DetailTitles & { children?: ReactNode }) {
  useScreenStatusBar(Tints.tealDarkest, 'light')
  useScreenTitle(title, subtitle)
  return (
    <Header>
      <Header.Row>
        <Header.Left>
          <Header.BackButton onPress={useCloseScreen()} />
        </Header.Left>
        <Header.TitleGroup>
          {title ? <Header.Title isWhole>{title}</Header.Title> : null}
          {subtitle ? <Header.Subtitle>{subtitle}</Header.Subtitle> : null}
          {status}
        </Header.TitleGroup>
        <Header.Right>{children}</Header.Right>
      </Header.Row>
    </Header>
  )
}
