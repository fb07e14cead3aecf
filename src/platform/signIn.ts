import * as Crypto from 'expo-crypto'
import { openAuthSessionAsync } from 'expo-web-browser'
import { settings } from '@/platform/settings'
import { type SignInResult, type SignInSettings, signIn } from '@/platform/signInProtocol'

/** Sign-in in the system's browser, which the app can't look into. It comes back through the app's own address scheme. */
const signInRedirect = `${settings.applicationId}://oauth`

export const authorize = (signInSettings: SignInSettings): Promise<SignInResult> =>
  signIn(signInSettings, {
    redirectUri: signInRedirect,
    randomBytes: Crypto.getRandomBytes,
    sha256: async (text) =>
      new Uint8Array(await Crypto.digest(Crypto.CryptoDigestAlgorithm.SHA256, new TextEncoder().encode(text))),
    showPage: async (address) => {
      // As a part of the app: who looks up a code in another app comes back to the page, and it closes when it is done.
      const result = await openAuthSessionAsync(address, signInRedirect, { createTask: false })
      if (result.type !== 'success') throw new Error('The sign-in was cancelled')
      return result.url
    },
  })

/** Only a browser comes back to a page of its own. */
export const isSignInReturn = () => false
