import { setImmediate as nextTurn } from 'node:timers/promises'

interface Timer {
  at: number
  run: () => unknown
}

/**
 * The phone's time. It stands still until the driver lets it pass, and then leaps from timer to timer: waiting costs
 * nothing, and a busy machine runs a journey as a quiet one does.
 */
export class Clock {
  /** Milliseconds since the phone was switched on. */
  now = 0
  private readonly switchedOn = Date.now()
  private readonly timers = new Map<number, Timer>()
  private lastId = 0

  date = () => this.switchedOn + this.now

  /** Time stands still while a task that gives a promise is at work. */
  after(ms: number, run: () => unknown, id = ++this.lastId) {
    this.timers.set(id, { at: this.now + Math.max(0, Math.ceil(ms) || 0), run })
    return id
  }

  every(ms: number, run: () => void) {
    const tick = () => {
      this.after(ms || 1, tick, id)
      run()
    }
    const id = this.after(ms, tick)
    return id
  }

  /** What the task gives after that time. */
  wait = <Result>(ms: number, task: () => Promise<Result>) =>
    new Promise<Result>((give, fail) => this.after(ms, () => task().then(give, fail)))

  cancel = (id: number) => void this.timers.delete(id)
  cancelAll = () => this.timers.clear()

  async pass(ms: number) {
    const end = this.now + ms
    for (;;) {
      // The app's promises come first.
      await nextTurn()
      const next = this.takeNext(end)
      if (!next) break
      this.now = Math.max(this.now, next.at)
      await next.run()
    }
    this.now = Math.max(this.now, end)
  }

  private takeNext(end: number) {
    let next: [number, Timer] | undefined
    for (const entry of this.timers) if (entry[1].at < (next?.[1].at ?? end + 1)) next = entry
    if (next) this.timers.delete(next[0])
    return next?.[1]
  }
}
