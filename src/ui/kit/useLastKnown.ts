import { useState } from 'react'

/** The value, or the last one there was: an open screen stays as it is when its record leaves the store. */
export function useLastKnown<Value>(value: Value | undefined) {
  const [known, setKnown] = useState(value)
  if (value && value !== known) setKnown(value)
  return value ?? known
}
