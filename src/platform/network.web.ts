/** Tells at once whether the browser is online, and again at every change. */
export function onConnectionChange(listener: (isConnected: boolean) => void): () => void {
  const report = () => listener(navigator.onLine)
  window.addEventListener('online', report)
  window.addEventListener('offline', report)
  // As on a phone, the first report comes after the subscription has been handed back.
  const first = setTimeout(report, 0)
  return () => {
    clearTimeout(first)
    window.removeEventListener('online', report)
    window.removeEventListener('offline', report)
  }
}

export const isConnected = async (): Promise<boolean> => navigator.onLine
