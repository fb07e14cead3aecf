import { StyleSheet } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { translate } from '@/localisation/translate'
import { PageFrame } from '@/platform/PageFrame'
import { settings } from '@/platform/settings'
import { Header } from '@/ui/header/ModalHeader'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Tints } from '@/ui/tokens/tints'

/** A modal that shows one page of the service. */
const createWebView = (address: string, getTitle = () => '') =>
  function WebView() {
    useScreenStatusBar(Tints.neutralLight, 'dark')
    return (
      <SafeAreaView style={styles.screen}>
        <Header title={getTitle()} />
        <PageFrame address={address} />
      </SafeAreaView>
    )
  }

export const ForgotPassword = createWebView(
  `${settings.webApplicationOrigin}/auth/password-reset/forgot`,
  () => `${translate('authentification.forgot_password')}?`,
)
export const Trial = createWebView(settings.signUpOrigin)

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tints.neutralLight },
})
