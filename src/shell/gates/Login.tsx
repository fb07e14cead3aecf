/*
 * Shows one sign-in page in two situations: as the way into the app, and over it after a session
 * has ended. Both go through `SignIn`, which reads the login state from the store and dispatches
 * the login request; they differ in the text above the button and in the link below it. No result
 * is handled here directly: a failure comes back as an error in the store, and the end of the
 * expired session is what closes `SessionEnded`.
 */
import { type ReactNode, useEffect } from 'react'
import { Image, Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { useSelector } from 'react-redux'
import { logos } from '@/common/assets/images'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { loginRequest } from '@/core/session/actions'
import { selectError, selectHasSessionEnded, selectIsLoggingIn } from '@/core/session/selectors'
import { dispatch } from '@/core/store'
import { translate } from '@/localisation/translate'
import { showAlert } from '@/platform/dialogs'
import { useConfirmLogOut } from '@/shell/gates/useConfirmLogOut'
import { PrimaryButtonNegativeGreen } from '@/ui/buttons/PrimaryButton'
import { useLatest } from '@/ui/kit/useLatest'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { useIsScreenInFront } from '@/ui/navigation/useIsScreenInFront'
import { useScreenStatusBar } from '@/ui/navigation/useScreenStatusBar'
import { Body, Small, Title } from '@/ui/text/tokenTexts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

const openForgotPassword = () => navigationService.open({ routeName: ROUTES.MODALS_AUTH_FORGOT_PASSWORD })

/** Nobody is signed in. */
export const Login = () => (
  <SignIn link={`${translate('authentification.forgot_password')}?`} onLinkPress={openForgotPassword} />
)

/** Lies over everything when the service has ended the session. It goes when the same user has signed in again. */
export function SessionEnded() {
  const close = useCloseScreen()
  const hasSessionEnded = useSelector(selectHasSessionEnded)
  // Runs after the first render too, so the screen also closes if the session was restored before
  // it had opened.
  useEffect(() => {
    if (!hasSessionEnded) close()
  }, [close, hasSessionEnded])
  // `useConfirmLogOut` is a hook, though it stands among the props: it has to be called on every
  // render, so it can't move behind a condition.
  return (
    <SignIn link={translate('authentification.logout')} onLinkPress={useConfirmLogOut()}>
      <Title accessibilityRole="header" style={styles.text}>
        {translate('authentification.session_ended')}
      </Title>
      <Body style={[styles.text, styles.copy]}>{translate('authentification.session_ended_copy')}</Body>
    </SignIn>
  )
}

interface SignInProps {
  /** Stands above the button. */
  children?: ReactNode
  /**
   * The text of the link under the button.
   */
  link: string
  onLinkPress: () => void
}

function SignIn({ children, link, onLinkPress }: SignInProps) {
  const isLoggingIn = useSelector(selectIsLoggingIn)
  const error = useSelector(selectError)
  // `Login` and `SessionEnded` share the same error, so with both mounted each would raise the
  // alert; only the one in front does. The value is read when the effect runs, so coming to the
  // front later doesn't bring up an old error.
  const isInFront = useLatest(useIsScreenInFront())
  useScreenStatusBar(Tints.mint, 'light')

  // Each attempt starts by clearing the error, so every failure comes here once.
  useEffect(() => {
    if (error && isInFront.current) showAlert({ title: translate('alert.authentication_failed') })
  }, [error, isInFront])

  // While a login is under way the button is disabled, so it can't dispatch a second request.
  return (
    <ScrollView
      bounces={false}
      keyboardShouldPersistTaps="handled"
      style={styles.screen}
      contentContainerStyle={styles.content}
    >
      <View style={styles.block}>
        <Image source={logos.logoInverse} resizeMode="contain" style={styles.logo} />
        {children}
        <PrimaryButtonNegativeGreen
          text={translate('authentification.login')}
          isLoading={isLoggingIn}
          disabled={isLoggingIn}
          onPress={() => dispatch(loginRequest())}
          style={styles.button}
        />
        <Pressable accessibilityRole="link" onPress={onLinkPress}>
          {({ pressed }) => <Small style={[styles.link, pressed && styles.linkPressed]}>{link}</Small>}
        </Pressable>
      </View>
    </ScrollView>
  )
}

/**
 * `flexGrow` lets the content fill a tall screen, where it is centred, and still scroll on a low
 * one. The padding of the link enlarges the area that can be pressed.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tints.mint },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 4 * Metrics.gridSize },
  block: { width: '100%', maxWidth: Metrics.contentMaxWidth / 2, alignItems: 'center' },
  logo: { width: '100%', height: 100, marginBottom: 50 },
  text: { textAlign: 'center', color: Tints.white },
  copy: { marginTop: Metrics.gridSize, marginBottom: 3 * Metrics.gridSize },
  button: { width: '100%', marginBottom: 2 * Metrics.gridSize },
  link: { padding: 14, color: Tints.neutralLightest },
  linkPressed: { color: Tints.teal },
})
