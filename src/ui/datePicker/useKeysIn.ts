import { type RefObject, useEffect } from 'react'
import { type KeyHandler, onKeysIn } from '@/platform/keys'
import { useLatest } from '@/ui/kit/useLatest'

/** Hands the keys pressed inside a part to the handler of its last drawing. */
export function useKeysIn(part: RefObject<unknown>, handler: KeyHandler) {
  const latest = useLatest(handler)
  useEffect(() => onKeysIn(part.current, (key, isShiftHeld) => latest.current(key, isShiftHeld)), [part, latest])
}
