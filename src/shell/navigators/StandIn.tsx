import { useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { ModalFrame } from '@/ui/frame/ModalFrame'
import { Header } from '@/ui/header/Header'
import { TitleBar } from '@/ui/header/TitleBar'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'

/** In place of a screen that isn't there: what is the matter, and the way back that its own header would have had. */
export function StandIn({ children }: { children: ReactNode }) {
  const navigation = useNavigation()
  const close = useCloseScreen()
  return (
    <ModalFrame>
      <TitleBar light left={navigation.canGoBack() && <Header.BackButton onPress={close} />} />
      <View style={styles.content}>{children}</View>
    </ModalFrame>
  )
}

const styles = StyleSheet.create({ content: { flex: 1 } })
