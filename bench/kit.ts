import { appendFileSync } from 'node:fs'

/** One row of the table that `npm run bench` prints. */
export function row(name: string, value: number | string, unit = '') {
  const text = typeof value === 'number' ? value.toFixed(value < 10 ? 2 : 0) : value
  appendFileSync(
    process.env['BENCH_ROWS'] ?? '/dev/stdout',
    `${JSON.stringify({ name, value: `${text} ${unit}`.trim() })}\n`,
  )
}

/** The middle of several runs, in milliseconds: one slow moment of the machine changes nothing. */
export function time(run: () => void, runs = 25): number {
  for (let warmUp = 0; warmUp < 5; warmUp += 1) run()
  const times = Array.from({ length: runs }, () => {
    const start = performance.now()
    run()
    return performance.now() - start
  })
  return times.sort((first, second) => first - second)[Math.floor(runs / 2)]!
}
