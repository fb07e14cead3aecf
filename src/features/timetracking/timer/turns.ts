import { objection } from '@/core/errors'
import type { Flow } from '@/core/kit/flow'
import { Lane } from '@/core/kit/lane'
import type { Failed } from '@/core/kit/result'

// There is one timer, and its calls don't say which one they mean: a description that is overtaken by a switch would
// land on the next timer.

const turns = new Lane()
let isMoving = false

/** Runs a change of the timer when those asked before it have ended. */
export const inTurn = <R>(change: Flow<R>): Flow<R> => turns.run(() => change)

/** A start, stop, resume or switch. One that is asked while another runs is refused: it meant a timer of the past. */
export function* alone<R>(move: Flow<R>): Flow<R | Failed> {
  if (isMoving) return { error: objection('alert.still_saving') }
  isMoving = true
  try {
    return yield* inTurn(move)
  } finally {
    isMoving = false
  }
}
