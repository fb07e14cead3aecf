import { type RefObject, useEffect, useRef } from 'react'
import { type KeyHandler, onKeysIn } from '@/platform/keys'

/** Hands the keys pressed inside a part to the handler of its last drawing. */
export function useKeysIn(part: RefObject<unknown>, handler: KeyHandler) {
  const latest = useRef(handler)
  useEffect(() => {
    latest.current = handler
  })
  useEffect(() => onKeysIn(part.current, (key, isShiftHeld) => latest.current(key, isShiftHeld)), [part])
}
