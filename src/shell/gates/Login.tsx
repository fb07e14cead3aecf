import { useEffect } from 'react'
import { Image, Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { useSelector } from 'react-redux'
import { logos } from '@/common/assets/images'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { loginRequest } from '@/core/session/actions'
import { selectError, selectIsLoggingIn } from '@/core/session/selectors'
import { dispatch } from '@/core/store'
import { translate } from '@/localisation/translate'
import { showAlert } from '@/platform/dialogs'
import { PrimaryButtonNegativeGreen } from '@/ui/buttons/PrimaryButton'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Small } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

const openForgotPassword = () =>
  navigationService.DEPRECATED_navigate({ routeName: ROUTES.MODALS_AUTH_FORGOT_PASSWORD })

export function Login() {
  const isLoggingIn = useSelector(selectIsLoggingIn)
  const error = useSelector(selectError)
  useScreenStatusBar(Tints.mint, 'light')

  // Each attempt starts by clearing the error, so every failure comes here once.
  useEffect(() => {
    if (error) showAlert({ title: translate('alert.authentication_failed') })
  }, [error])

  return (
    <ScrollView
      bounces={false}
      keyboardShouldPersistTaps="handled"
      style={styles.screen}
      contentContainerStyle={styles.content}
    >
      <View style={styles.block}>
        <Image source={logos.logoInverse} resizeMode="contain" style={styles.logo} />
        <PrimaryButtonNegativeGreen
          text={translate('authentification.login')}
          isLoading={isLoggingIn}
          disabled={isLoggingIn}
          onPress={() => dispatch(loginRequest())}
          style={styles.button}
        />
        <Pressable accessibilityRole="link" onPress={openForgotPassword}>
          {({ pressed }) => (
            <Small style={[styles.link, pressed && styles.linkPressed]}>
              {`${translate('authentification.forgot_password')}?`}
            </Small>
          )}
        </Pressable>
      </View>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tints.mint },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 4 * Metrics.gridSize },
  block: { width: '100%', maxWidth: Metrics.contentMaxWidth / 2, alignItems: 'center' },
  logo: { width: '100%', height: 100, marginBottom: 50 },
  button: { width: '100%', marginBottom: 2 * Metrics.gridSize },
  link: { padding: 14, color: Tints.neutralLightest },
  linkPressed: { color: Tints.teal },
})
