/** Chance with a fixed seed: the same calls give the same data at every start. */
export type Random = ReturnType<typeof createRandom>

// The step and the primes make the numbers of ids come out of order, and never twice.
const idStep = 7919
const primes = [9973, 15485863] as const
const firstNumbers = ['20', '3', '100', '7', '1000', '12']

export function createRandom(seed: number, scale = 1) {
  const prime = primes[scale > 1 ? 1 : 0]
  let state = seed
  let ids = 0
  const next = () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296
  }
  const int = (from: number, to: number) => from + Math.floor(next() * (to - from + 1))
  const pick = <T>(from: readonly T[]): T => from[int(0, from.length - 1)] as T
  const hex = (length: number) =>
    int(0, 16 ** length - 1)
      .toString(16)
      .padStart(length, '0')
  return {
    int,
    pick,
    chance: (part: number) => next() < part,
    /** The pattern with a digit for each #. */
    digits: (pattern: string) => pattern.replace(/#/g, () => String(int(0, 9))),
    /** Some different ones, in the order of the list. */
    some<T>(from: readonly T[], count: number): T[] {
      const chosen = new Set(Array.from({ length: count }, () => int(0, from.length - 1)))
      return from.filter((_, index) => chosen.has(index))
    },
    /** Tries again while the same text came out before, as far as there are others. */
    unlike<T>(seen: Set<string>, make: () => T, textOf: (made: T) => string): T {
      let made = make()
      for (let tries = 0; seen.has(textOf(made)) && tries < 50; tries += 1) made = make()
      seen.add(textOf(made))
      return made
    },
    /** Gives one after the other in a chance order; none comes again before all have come. */
    inTurn<T>(from: readonly T[]): () => T {
      let left: T[] = []
      return () => {
        if (left.length === 0) left = [...from]
        const [chosen] = left.splice(int(0, left.length - 1), 1)
        return chosen as T
      }
    },
    /** Ids are text. A third of them look like numbers, which clients must not sort or compare as such. */
    id(): string {
      ids += 1
      if (ids % 3 !== 0) return `${hex(8)}-${hex(4)}-4${hex(3)}-a${hex(3)}-${hex(8)}${hex(4)}`
      const index = ids / 3
      return firstNumbers[index - 1] ?? String(1001 + ((index * idStep) % prime))
    },
  }
}
