import type { ReactNode } from 'react'
import { Header } from '@/ui/header/Header'
import { TitleBar, type TitleBarProps } from '@/ui/header/TitleBar'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Tints } from '@/ui/tokens/tints'

export type DetailTitles = Pick<TitleBarProps, 'title' | 'subtitle' | 'status'>

/** The dark bar of a screen that lies above another. Its children are the buttons at the right. */
export function DetailHeader({ children, ...titles }: DetailTitles & { children?: ReactNode }) {
  useScreenStatusBar(Tints.tealDarkest, 'light')
  return (
    <TitleBar isWhole left={<Header.BackButton onPress={useCloseScreen()} />} {...titles}>
      {children}
    </TitleBar>
  )
}
