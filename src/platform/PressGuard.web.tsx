import { type ReactNode, useEffect } from 'react'
import { beginPress, endPress, isStrayPress, liftPress } from '@/platform/doublePress'

/** In a browser a press is a click, which no responder can hold back: it is stopped at the window. */
export function PressGuard({ children }: { children: ReactNode }) {
  useEffect(() => watchPresses(), [])
  return <>{children}</>
}

function watchPresses() {
  const watch = new AbortController()
  const on = <Type extends keyof WindowEventMap>(type: Type, listener: (event: WindowEventMap[Type]) => void) =>
    window.addEventListener(type, listener, { capture: true, signal: watch.signal })
  let isMouse = true

  on('pointerdown', (event) => {
    isMouse = event.pointerType === 'mouse'
    if (!isMouse) begin('finger', event)
  })
  // The finger may still scroll.
  on('touchstart', (event) => isStrayPress() && event.stopPropagation())
  // A tap ends in these three too.
  on('mousedown', (event) => {
    if (isMouse) begin('mouse', event)
    holdBack(event)
  })
  on('mouseup', ({ timeStamp }) => liftPress(timeStamp))
  on('click', holdBack)
  return () => watch.abort()
}

const begin = (by: 'finger' | 'mouse', { clientX, clientY, timeStamp, target }: MouseEvent) =>
  beginPress({ by, x: clientX, y: clientY, time: timeStamp, target: target as Node })

function holdBack(event: MouseEvent) {
  // What a key or a screen reader sends counts no clicks.
  if (event.detail === 0) endPress()
  if (!isStrayPress()) return
  event.preventDefault()
  event.stopPropagation()
}
