import { sha256 } from '@noble/hashes/sha2'
import { type SignInResult, type SignInSettings, signIn } from '@/platform/signInProtocol'

/** Sign-in in a window of its own, which comes back to an address of the app's page and is closed there. */
export const signInRedirect = `${globalThis.location?.origin ?? ''}/oauth`

const WINDOW = 'brevano-sign-in'

/** The address that the window has come back to; while it shows the sign-in page, the browser hides its address. */
function returnedTo(page: Window): string | undefined {
  try {
    return page.location.href.startsWith(`${signInRedirect}?`) ? page.location.href : undefined
  } catch {
    return undefined
  }
}

const showPage = (address: string) =>
  new Promise<string>((resolve, reject) => {
    const page = window.open(address, WINDOW, 'popup,width=480,height=720')
    if (!page) return reject(new Error('The browser blocked the sign-in window'))
    // It may have got behind this one, where nothing can be pressed until it has answered.
    const bringToFront = () => page.focus()
    window.addEventListener('click', bringToFront)
    const timer = setInterval(() => {
      const answer = returnedTo(page)
      if (!answer && !page.closed) return
      clearInterval(timer)
      window.removeEventListener('click', bringToFront)
      page.close()
      if (answer) resolve(answer)
      else reject(new Error('The sign-in was cancelled'))
    }, 50)
  })

export const authorize = (settings: SignInSettings): Promise<SignInResult> =>
  signIn(settings, {
    redirectUri: signInRedirect,
    randomBytes: (count) => crypto.getRandomValues(new Uint8Array(count)),
    // A page that isn't served securely, as on a computer in the same network, has no `crypto.subtle`.
    sha256: async (text) => sha256(text),
    showPage,
  })

/** The sign-in window has come back and only waits to be closed: the app must not start in it. */
export function isSignInReturn(): boolean {
  const hasReturned = window.name === WINDOW && window.location.href.startsWith(signInRedirect)
  // Nobody does it when the app's page has been loaded anew meanwhile.
  if (hasReturned) setTimeout(() => window.close(), 3000)
  return hasReturned
}
