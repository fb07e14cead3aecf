import { useCallback, useEffect, useRef } from 'react'
import type { RecordLoad } from '@/ui/kit/useRecordLoad'

/**
 * Gives nothing when what has been loaded is the service's latest word. Otherwise it waits for that, after a failure by
 * asking again, and gives the error if it can't be had.
 */
export type Renewed = () => Promise<unknown> | undefined

/** Lets a press wait for a load, or only for a save. */
export function useRenewed(load: Partial<Pick<RecordLoad, 'isPending' | 'awaitsSave' | 'error' | 'retry'>>): Renewed {
  const latest = useRef(load)
  const waiting = useRef<((error: unknown) => void)[]>([])
  useEffect(() => {
    latest.current = load
    if (load.isPending || load.awaitsSave) return
    for (const answer of waiting.current.splice(0)) answer(load.error)
  })
  return useCallback(() => {
    const { isPending, awaitsSave, error, retry } = latest.current
    const isUnderWay = isPending || awaitsSave
    if (!isUnderWay && !error) return undefined
    if (!isUnderWay) retry?.()
    return new Promise((answer) => waiting.current.push(answer))
  }, [])
}
