import { type Flow, fork, race, take } from '@/core/kit/flow'
import { unmountApplication } from '@/core/root/actions'
import { bootstrapApplication } from '@/core/root/bootstrap'
import { watchers } from '@/core/root/watchers'

/** Runs as long as the root component is mounted. Its end stops every watcher and whatever they have under way. */
export function* rootFlow(): Flow {
  yield* race({ running: runApplication(), unmounted: take(unmountApplication) })
}

function* runApplication(): Flow {
  for (const watch of watchers) if (watch) yield* fork(watch)
  yield* bootstrapApplication()
}
