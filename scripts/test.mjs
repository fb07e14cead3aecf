// `npm test`: all checks, from types to journeys in the browser. Each prints one line, and its whole output when it fails.
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { findChromium } from './lib/chromium.mjs'
import { build, buildGallery, install, start } from './lib/tools.mjs'

install()
const env = { CHROMIUM: findChromium(), CI: '1' }
const reports = mkdtempSync(path.join(tmpdir(), 'brevano-'))
const totals = { passed: 0, failed: 0 }
let failed = false

async function check(name, run) {
  const started = Date.now()
  const { ok, output } = await run()
  const seconds = ((Date.now() - started) / 1000).toFixed(1)
  console.log(`${ok ? 'ok    ' : 'FAILED'}  ${name.padEnd(24)}${seconds.padStart(7)} s`)
  if (!ok) console.error(output)
  failed ||= !ok
  return ok
}

function count(file, passedOf, failedOf) {
  try {
    const report = JSON.parse(readFileSync(path.join(reports, file), 'utf8'))
    totals.passed += passedOf(report)
    totals.failed += failedOf(report)
  } catch {
    // The tests ended before they could report: the check above has said so.
  }
}

await Promise.all([
  check('types', () => start('tsc', ['--noEmit'])),
  check('lint', () => start('oxlint', ['-c', 'oxlint.config.mjs'])),
  check('format', () => start('oxfmt', ['--check'])),
  check('texts', () => start('node', ['scripts/check-catalogues.mjs'])),
  check('permissions', () => start('node', ['scripts/check-permissions.mjs'])),
])

async function checkBuilds() {
  await check('browser app', () => build('web'))
  await check('gallery', buildGallery)
  await check('Android bundle', () => build('android'))
  await check('iOS bundle', () => build('ios'))
}

await Promise.all([
  check('unit tests', () => start('jest', ['--json', `--outputFile=${reports}/unit.json`, '--maxWorkers=50%'], env)),
  checkBuilds(),
])
count(
  'unit.json',
  (report) => report.numPassedTests,
  (report) => report.numFailedTests,
)

// By themselves: people's patience is part of what they try.
await check('journeys', () =>
  start('playwright', ['test', '--reporter=list,json'], {
    ...env,
    PLAYWRIGHT_JSON_OUTPUT_NAME: path.join(reports, 'journeys.json'),
  }),
)
count(
  'journeys.json',
  ({ stats }) => stats.expected + stats.flaky,
  ({ stats }) => stats.unexpected,
)

rmSync(reports, { recursive: true })
console.log(`\n${totals.passed} passed, ${totals.failed} failed`)
process.exit(failed ? 1 : 0)
