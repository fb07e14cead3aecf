import { call, type Flow } from '@/core/kit/flow'

/** Lets steps run one after another, in the order in which they were asked for. */
export class Lane {
  private last: Promise<unknown> = Promise.resolve()
  private length = 0

  get isBusy(): boolean {
    return this.length > 0
  }

  /** Waits for its turn and gives what the work gives. The next turn comes however this one ends. */
  *run<R>(work: () => Flow<R>): Flow<R> {
    const before = this.last
    let end = () => {}
    this.last = Promise.all([before, new Promise<void>((resolve) => (end = resolve))])
    try {
      if (this.length++ > 0) yield* call(() => before)
      return yield* work()
    } finally {
      this.length -= 1
      end()
    }
  }
}
