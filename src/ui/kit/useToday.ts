import { useSyncExternalStore } from 'react'
import { getEndOfDay, getStartOfDay } from '@/localisation/dates'
import { onAppStateChange } from '@/platform/appState'

const readToday = () => getStartOfDay(new Date()).getTime()

/** Timers rest while the phone sleeps, so coming back to the app is a reason to look at the clock too. */
function onNewDay(listener: () => void) {
  let timer: ReturnType<typeof setTimeout> | undefined
  function look() {
    clearTimeout(timer)
    timer = setTimeout(look, getEndOfDay(new Date()).getTime() + 1 - Date.now())
    listener()
  }
  look()
  const stop = onAppStateChange(look)
  return () => {
    clearTimeout(timer)
    stop()
  }
}

/** The midnight that began this day. The component is drawn again when the next one has come. */
export const useToday = () => new Date(useSyncExternalStore(onNewDay, readToday))
