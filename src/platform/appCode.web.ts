import { transfer } from './transfer'

/** In the browser the areas' screens come after the first load, in the files that `scripts/split-by-area.js` makes. */

declare global {
  /** Expo's loader behind `import()`. It loads a file once, and forgets a try that failed. */
  var __loadBundleAsync: ((address: string) => Promise<void>) | undefined
  /** Written by the release build. */
  var screenFiles: readonly string[] | undefined
}

/**
 * An area's address names several files. One runs only when those before it have, so no screen lacks a part.
 *
 * A script whose connection has stalled never ends, and Expo would wait for it again and again. So the file is fetched
 * first, which ends after half a minute without progress. The browser keeps it, and has the script at once.
 */
export function prepareCodeLoading(): void {
  const load = globalThis.__loadBundleAsync
  if (!load || __DEV__) return
  const run = async (address: string) => {
    await transfer(address, { method: 'GET' })
    await load(address)
  }
  const running = new Map<string, Promise<void>>()
  const runOnce = (address: string) => {
    const known = running.get(address) ?? run(address)
    running.set(address, known)
    known.catch(() => running.delete(address))
    return known
  }
  globalThis.__loadBundleAsync = async (addresses) => {
    for (const address of addresses.split('|')) await runOnce(address)
  }
}

/** The first screen's own requests go first. */
const HEAD_START_MS = 1000

/**
 * Fetches all screens, one file at a time, so that they are there when the connection has gone. What failed is tried
 * again when the browser is back online, and when its screen is opened. Gives back the function that ends this.
 */
export function fetchScreensQuietly(): () => void {
  const fetchAll = async () => {
    for (const address of globalThis.screenFiles ?? []) await globalThis.__loadBundleAsync?.(address)
  }
  const attempt = () => void fetchAll().catch(() => {})
  const timer = setTimeout(attempt, HEAD_START_MS)
  addEventListener('online', attempt)
  return () => {
    clearTimeout(timer)
    removeEventListener('online', attempt)
  }
}
