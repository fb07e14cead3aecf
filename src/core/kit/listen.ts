import type { Action } from 'redux'
import * as raw from 'redux-saga/effects'
import type { Payload } from '@/core/kit/actions'
import { type Creator, type Flow, typesOf } from '@/core/kit/flow'
import {
  type Appearance,
  type ScreenAppears,
  screenIsOutdated,
  screenWillAppear,
  screenWillDisappear,
} from '@/core/navigation/events'
import { isCover, type RouteName } from '@/core/navigation/routes'
import { resetState } from '@/core/session/actions'
import { reportError } from '@/platform/crashReports'

/**
 * The only ways to listen for actions. Every run is kept apart: an error that nobody caught is reported, and the
 * listener goes on. A run also belongs to the user who started it: when he or she has left it stops where it waits, so
 * that nothing of it reaches the store or the device afterwards.
 */

type Worker<A> = (action: A) => Flow<unknown>

interface Options {
  /** For the few runs that are not the user's own, such as the logout itself. */
  outlivesUser?: boolean
}

const guard = <A>(worker: Worker<A>, { outlivesUser = false }: Options) =>
  function* guarded(action: A): Flow {
    try {
      yield outlivesUser
        ? raw.call(worker, action)
        : raw.race({ done: raw.call(worker, action), ended: raw.take(resetState.type) })
    } catch (error) {
      reportError(error)
    }
  }

type Watch = (pattern: never, worker: (action: never) => unknown) => raw.Effect

const listener = (watch: Watch) =>
  function* listen<C extends Creator>(
    of: C | readonly C[],
    worker: Worker<ReturnType<C>>,
    options: Options = {},
  ): Flow {
    yield watch(typesOf(of) as never, guard(worker, options))
  }

/** Every action starts its own run; runs may overlap. */
export const onEvery = listener(raw.takeEvery as Watch)

/** A new action cancels the run that this listener still has under way. */
export const onLatest = listener(raw.takeLatest as Watch)

const onScreen = (...types: string[]) =>
  function* listen<Name extends RouteName>(routeName: Name, worker: Worker<Appearance<NoInfer<Name>>>): Flow {
    const matches = (action: Action) =>
      types.includes(action.type) && (action as Payload<ScreenAppears>).payload.routeName === routeName
    yield (raw.takeEvery as Watch)(matches as never, guard(worker, {}))
  }

/** Every time the screen of this route comes into view. */
export const onAppear = onScreen(screenWillAppear.type)

/**
 * For loading what the screen of this route shows: when it comes into view, and when that may be outdated while it is
 * there, as after a lost connection. The load is told whether the user has come from another screen.
 */
export const onShow = (routeName: RouteName, load: (isEntered: boolean) => Flow<unknown>): Flow =>
  onScreen(screenWillAppear.type, screenIsOutdated.type)(
    routeName,
    ({ type, payload }: Payload<ScreenAppears<unknown>>) =>
      load(type === screenWillAppear.type && !isCover(payload.prevRouteName)),
  )

/** Every time the screen of this route goes out of view. */
export const onDisappear = onScreen(screenWillDisappear.type)
