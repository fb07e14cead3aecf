import { createContext, use, useLayoutEffect } from 'react'

export const RefusalContext = createContext<((message: string | undefined) => void) | undefined>(undefined)

/**
 * For a field whose value doesn't tell that its text is wrong. As long as there is a message, the form treats it like
 * that of a failed check.
 */
export function useRefusal(message: string | undefined) {
  const refuse = use(RefusalContext)
  useLayoutEffect(() => {
    if (!message) return
    refuse?.(message)
    return () => refuse?.(undefined)
  }, [refuse, message])
}
