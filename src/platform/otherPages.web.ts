/** The pages in which one browser shows the app share the stored session. Pages that aren't served securely keep their own. */
const SESSION = 'brevano-session'
const isShared = globalThis.isSecureContext === true

const channel = isShared ? new BroadcastChannel(SESSION) : undefined
channel?.addEventListener('message', () => window.location.reload())

/** Does the work while no other page does such work. */
export const inTurnWithOtherPages = <T>(work: () => Promise<T>): Promise<T> =>
  isShared ? (navigator.locks.request(SESSION, work) as Promise<T>) : work()

/** What they show belongs to a session that is over: they start anew, with the one that is stored now, or at the login. */
export const restartOtherPages = (): void => channel?.postMessage('restart')
