/** The requests of `useRequest` that have no answer yet. They go on when their screen closes. */
const saves = new Set<Promise<void>>()

/** Gives what to call when the save has its answer. */
export function noteSave(): () => void {
  let resolve = () => {}
  const save = new Promise<void>((ended) => (resolve = ended))
  saves.add(save)
  return () => {
    saves.delete(save)
    resolve()
  }
}

/** Ends with the saves of this moment. Nothing when there are none. */
export const savesUnderWay = (): Promise<unknown> | undefined => (saves.size > 0 ? Promise.all(saves) : undefined)
