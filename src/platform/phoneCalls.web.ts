/** A browser makes no calls: the page's event `phonecall`, with the state as its detail, stands in for them. */
export function onPhoneCallState(listener: (state: string) => void): () => void {
  const report = (event: Event) => listener(String((event as CustomEvent<unknown>).detail))
  window.addEventListener('phonecall', report)
  return () => window.removeEventListener('phonecall', report)
}
