import type { Flow } from '@/core/kit/flow'

/**
 * For flows that make something: while one runs, further requests are left alone, so that two quick presses make one
 * record. `yield* onEvery(actionCreators.addProductsRequest, oneAtATime(handleAddProductFlow))`
 */
export function oneAtATime<A>(worker: (action: A) => Flow<unknown>): (action: A) => Flow {
  let isRunning = false
  return function* whileIdle(action: A): Flow {
    if (isRunning) return
    isRunning = true
    try {
      yield* worker(action)
    } finally {
      isRunning = false
    }
  }
}
