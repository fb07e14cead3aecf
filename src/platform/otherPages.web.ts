/** The pages in which one browser shows the app share the stored session. Pages that aren't served securely keep their own. */
const SESSION = 'brevano-session'
const isShared = globalThis.isSecureContext === true

const channel = isShared ? new BroadcastChannel(SESSION) : undefined

/** Does the work while no other page does work of this kind. */
export const inTurnWithOtherPages = <T>(kind: string, work: () => Promise<T>): Promise<T> =>
  isShared ? (navigator.locks.request(`${SESSION} ${kind}`, work) as Promise<T>) : work()

/** Somebody has signed in or logged out in this page. */
export const tellOtherPages = (): void => channel?.postMessage('changed')

/** The same in another page. */
export const onOtherPagesChange = (listener: () => void): void => channel?.addEventListener('message', listener)

/** The browser asks before the page is closed while this holds. */
export function askBeforeClosing(isNeeded: () => boolean): void {
  window.onbeforeunload = (event) => {
    if (isNeeded()) event.preventDefault()
  }
}

/** Nobody is asked. */
export function restartPage(): void {
  window.onbeforeunload = null
  window.location.reload()
}
