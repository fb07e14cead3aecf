// `npm run bench`: measures the app and prints one table. The machine's own noise is in every number, so it compares an
// empty app built beside it, and never fails a build.
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { findChromium } from './lib/chromium.mjs'
import { build, install, quietExpo, start, stop } from './lib/tools.mjs'

install()
const folder = mkdtempSync(path.join(tmpdir(), 'brevano-bench-'))
const rowsFile = path.join(folder, 'rows')
writeFileSync(rowsFile, '')

const env = {
  CHROMIUM: findChromium(),
  BENCH_ROWS: rowsFile,
  EMPTY_APP: path.join(folder, 'empty'),
  ROWS_APP: path.join(folder, 'rows-app'),
}

function need({ ok, output }) {
  if (!ok) stop(output)
}

async function timed(name, command, args) {
  const started = Date.now()
  need(await start(command, args, { CI: '1' }))
  const row = { name, value: `${((Date.now() - started) / 1000).toFixed(1)} s` }
  writeFileSync(rowsFile, `${JSON.stringify(row)}\n`, { flag: 'a' })
}

const buildOther = (app, output) =>
  start('expo', ['export', '--platform', 'web', '--output-dir', output], { ...quietExpo, BREVANO_APP: app })

console.log('Building …')
need(await build('web'))
need(await buildOther('bench/apps/empty', env.EMPTY_APP))
need(await buildOther('bench/apps/rows', env.ROWS_APP))

console.log('Measuring …')
need(await start('tsx', ['bench/browser.ts'], env))
need(await start('jest', ['--config', 'bench/jest.config.js'], env))
await timed('Type check', 'tsc', ['--noEmit'])
await timed('Lint', 'oxlint', ['-c', 'oxlint.config.mjs'])
await timed('Unit tests', 'jest', [])

const rows = readFileSync(rowsFile, 'utf8').trim().split('\n').map(JSON.parse)
const width = Math.max(...rows.map(({ name }) => name.length))
console.log(`\n${rows.map(({ name, value }) => `${name.padEnd(width)}  ${value.padStart(10)}`).join('\n')}`)
rmSync(folder, { recursive: true })
