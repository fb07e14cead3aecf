import type { Dialog } from '@/platform/dialogs.types'

/**
 * Dialogs that the platform doesn't draw itself wait here, one after the other, for the host that draws them in the
 * app's own look.
 */
export interface QueuedDialog {
  id: number
  dialog: Dialog
}

let queue: readonly QueuedDialog[] = []
let setAside: readonly QueuedDialog[] = []
let lastId = 0
const listeners = new Set<() => void>()

function change(next: readonly QueuedDialog[]) {
  queue = next
  for (const listener of listeners) listener()
}

export const enqueueDialog = (dialog: Dialog) => change([...queue, { id: (lastId += 1), dialog }])

export const closeDialog = (id: number) => change(queue.filter((entry) => entry.id !== id))

export function closeAllDialogs() {
  setAside = []
  change([])
}

/** What is asked now waits until `bringDialogsBack`, and lies over nothing that comes meanwhile. */
export function setDialogsAside() {
  setAside = queue
  change([])
}

export function bringDialogsBack() {
  change([...setAside, ...queue])
  setAside = []
}

export const firstDialog = (): QueuedDialog | undefined => queue[0]

export function onDialogsChange(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}
