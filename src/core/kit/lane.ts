import { call, type Flow } from '@/core/kit/flow'
import { noteWrite } from '@/core/kit/writes'

/** Lets writes run one after another, in the order in which they were asked for. One that waits is under way too. */
export class Lane {
  private last: Promise<unknown> = Promise.resolve()
  private length = 0

  /** `isAwaited`: other screens wait for its writes, which may change what they show. */
  constructor(private readonly options = { isAwaited: true }) {}

  get isBusy(): boolean {
    return this.length > 0
  }

  /** Waits for its turn and gives what the work gives. The next turn comes however this one ends. */
  *run<R>(work: () => Flow<R>, { isAwaited } = this.options): Flow<R> {
    const before = this.last
    let end = () => {}
    this.last = Promise.all([before, new Promise<void>((resolve) => (end = resolve))])
    const endWrite = isAwaited ? noteWrite() : undefined
    try {
      if (this.length++ > 0) yield* call(() => before)
      return yield* work()
    } finally {
      this.length -= 1
      endWrite?.()
      end()
    }
  }

  /** Waits for the work that has been asked for so far. */
  *finish(): Flow {
    if (this.isBusy) yield* call(() => this.last)
  }
}
