import { appendFileSync } from 'node:fs'

const textOf = (value: number) => value.toFixed(Number.isInteger(value) || value >= 10 ? 0 : 2)

/** One row of the table that `npm run bench` prints. `most` is its target: the figure should not be higher. */
export function row(name: string, value: number, unit = '', most?: number) {
  const target = most === undefined ? '' : `${most} ${unit}`.trim()
  const line = { name, value: `${textOf(value)} ${unit}`.trim(), target, isMissed: value > (most ?? Infinity) }
  appendFileSync(process.env['BENCH_ROWS'] ?? '/dev/stdout', `${JSON.stringify(line)}\n`)
}

/** Of several runs: one slow moment of the machine changes nothing. */
export const middle = (numbers: readonly number[]) =>
  numbers.toSorted((first, second) => first - second)[Math.floor(numbers.length / 2)]!

/** The middle of several runs, in milliseconds. */
export function time(run: () => void, runs = 25): number {
  for (let warmUp = 0; warmUp < 5; warmUp += 1) run()
  return middle(
    Array.from({ length: runs }, () => {
      const start = performance.now()
      run()
      return performance.now() - start
    }),
  )
}
