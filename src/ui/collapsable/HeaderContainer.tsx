import { type ReactNode, useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { ContactBar } from '@/ui/contactBar/ContactBar'
import { ThemeProvider } from '@/ui/header/theme'
import { SearchBar } from '@/ui/search/SearchBar'
import { Tints } from '@/ui/tokens/tints'

/** What stands in the collapsing area: it gives the bar inside it the look of the header above. */
export function HeaderContainer({ children, light }: { children?: ReactNode; light?: boolean }) {
  const theme = useMemo(() => ({ light }), [light])
  return (
    <ThemeProvider value={theme}>
      <View style={light ? styles.light : styles.dark}>{children}</View>
    </ThemeProvider>
  )
}

HeaderContainer.SearchBar = SearchBar
HeaderContainer.ContactBar = ContactBar

const styles = StyleSheet.create({
  dark: { backgroundColor: Tints.tealDarkest },
  light: { backgroundColor: Tints.neutralLight },
})
