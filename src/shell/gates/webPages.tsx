/*
 * Builds modal screens that show a web address in a frame below a header. The components are made
 * once, when the module loads, so their identity stays the same between draws.
 */
import { translate } from '@/localisation/translate'
import { PageFrame } from '@/platform/PageFrame'
import { settings } from '@/platform/settings'
import { ModalFrame } from '@/ui/frame/ModalFrame'
import { Header } from '@/ui/header/ModalHeader'

/** A modal that shows one page of the service. */
const createWebView = (address: string, getTitle?: () => string) =>
  function WebView() {
    // The title is asked for while drawing, so its translation isn't fixed at import.
    return (
      <ModalFrame>
        <Header title={getTitle?.()} />
        <PageFrame address={address} />
      </ModalFrame>
    )
  }

export const ForgotPassword = createWebView(
  `${settings.webApplicationOrigin}/auth/password-reset/forgot`,
  () => `${translate('authentification.forgot_password')}?`,
)
export const Trial = createWebView(settings.signUpOrigin)
