import { type Flow, fork, put, race, take } from '@/core/kit/flow'
import { unmountApplication } from '@/core/root/actions'
import { bootstrapApplication } from '@/core/root/bootstrap'
import { watchers } from '@/core/root/watchers'
import { endRuns, resetSplashScreen } from '@/core/session/actions'

/** Runs as long as the root component is mounted. Its end stops every watcher and whatever they have under way. */
export function* rootFlow(): Flow {
  yield* race({ running: runApplication(), unmounted: take(unmountApplication) })
  yield* put(endRuns())
  // The store stays. Without the splash the next start would show the login screen until it has found the session.
  yield* put(resetSplashScreen())
}

function* runApplication(): Flow {
  for (const watch of watchers) yield* fork(watch)
  yield* bootstrapApplication()
}
