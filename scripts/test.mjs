// `npm test`: all checks, from types to journeys. Each prints one line, and its whole output when it fails.
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { findChromium } from './lib/chromium.mjs'
import { bundleApp, bundleFaultyApp, compileApp } from './lib/phones.mjs'
import { buildGallery, buildWeb, install, start } from './lib/tools.mjs'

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
  check('dead code', () => start('knip', ['--no-progress'])),
  check('format', () => start('oxfmt', ['--check'])),
  check('texts', () => start('node', ['scripts/check-catalogues.mjs'])),
  check('native projects', () => start('node', ['scripts/check-native.mjs'])),
])

async function checkJourneys(name, ...args) {
  const file = `${name}.json`
  await check(name, () =>
    start('playwright', ['test', '--reporter=list,json', ...args], {
      ...env,
      PLAYWRIGHT_JSON_OUTPUT_NAME: path.join(reports, file),
    }),
  )
  count(
    file,
    ({ stats }) => stats.expected + stats.flaky,
    ({ stats }) => stats.unexpected,
  )
}

async function checkUnits() {
  await check('unit tests', () =>
    start('jest', ['--json', `--outputFile=${reports}/unit.json`, '--maxWorkers=50%'], env),
  )
  count(
    'unit.json',
    (report) => report.numPassedTests,
    (report) => report.numFailedTests,
  )
}

/** One bundler at a time. The phones' journeys go by a clock of their own, and don't mind the work beside them. */
async function checkBuilds() {
  await check('Android bundle', () => bundleApp('android'))
  await check('iOS bundle', () => bundleApp('ios'))
  await check('faulty app', bundleFaultyApp)
  await Promise.all([checkJourneys('journeys on phones', '--config', 'phone'), checkOtherBuilds()])
}

async function checkOtherBuilds() {
  await check('browser app', () => buildWeb())
  await check('gallery', buildGallery)
  await check('Android bytecode', () => compileApp('android'))
  await check('iOS bytecode', () => compileApp('ios'))
}

await Promise.all([checkUnits(), checkBuilds()])

// By themselves: people's patience is part of what they try.
await checkJourneys('journeys in a browser')

rmSync(reports, { recursive: true })
console.log(`\n${totals.passed} passed, ${totals.failed} failed`)
process.exit(failed ? 1 : 0)
