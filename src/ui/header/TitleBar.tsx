import type { ReactNode } from 'react'
import { Header } from '@/ui/header/Header'
import { useScreenTitle } from '@/ui/navigation/screenTitles'

export interface TitleBarProps {
  light?: boolean
  /** What leads back. */
  left?: ReactNode
  title?: string | null
  subtitle?: string | null
  /** The title gets as many lines as it needs. */
  isWhole?: boolean
  /** A `StatusLabel` below the titles. */
  status?: ReactNode
  /** The buttons at the right. */
  children?: ReactNode
}

/** The bar of nearly every screen: its title, between the way back and what can be done. */
export function TitleBar({ light, left, title, subtitle, isWhole, status, children }: TitleBarProps) {
  useScreenTitle(title, subtitle)
  return (
    <Header light={light}>
      <Header.Row>
        {left ? <Header.Left>{left}</Header.Left> : null}
        <Header.TitleGroup>
          {title ? <Header.Title isWhole={isWhole}>{title}</Header.Title> : null}
          {subtitle ? <Header.Subtitle>{subtitle}</Header.Subtitle> : null}
          {status}
        </Header.TitleGroup>
        {children ? <Header.Right>{children}</Header.Right> : null}
      </Header.Row>
    </Header>
  )
}
