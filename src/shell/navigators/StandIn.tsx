import { useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { Header } from '@/ui/header/Header'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Tints } from '@/ui/tokens/tints'

/** In place of a screen that isn't there: what is the matter, and the way back that its own header would have had. */
export function StandIn({ children }: { children: ReactNode }) {
  const navigation = useNavigation()
  const close = useCloseScreen()
  useScreenStatusBar(Tints.neutralLight, 'dark')
  return (
    <SafeAreaView edges={['top', 'left', 'right']} style={styles.screen}>
      <Header light>
        <Header.Row>
          {navigation.canGoBack() && (
            <Header.Left>
              <Header.BackButton onPress={close} />
            </Header.Left>
          )}
        </Header.Row>
      </Header>
      <View style={styles.content}>{children}</View>
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tints.neutralLight },
  content: { flex: 1 },
})
