import { createContext, use } from 'react'

interface HeaderTheme {
  /** Dark text on a light bar, as in modals and pickers. */
  light?: boolean
  /** Where the slots report their widths, so that the title stays centred between them. */
  onLayout?: (slot: HeaderSlot, width: number) => void
  titlePadding?: number
}

export type HeaderSlot = 'leftContentWidth' | 'rightContentWidth'

const HeaderThemeContext = createContext<HeaderTheme>({})

export const ThemeProvider = HeaderThemeContext.Provider

/** The look of the header around a part; outside any header the dark one. */
export const useHeaderTheme = () => use(HeaderThemeContext)
