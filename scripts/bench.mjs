// `npm run bench`: measures the app and prints one table, with the targets beside the figures. `npm run bench -- lists
// memory` measures only these subjects. The machine's own noise is in every time, so a missed target fails no build.
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { findChromium } from './lib/chromium.mjs'
import { buildWeb, install, start, stop } from './lib/tools.mjs'

const inBrowser = readdirSync('bench/browser/subjects').map((file) => path.parse(file).name)
const subjects = [...inBrowser, 'logic', 'tools']
const chosen = process.argv.length > 2 ? process.argv.slice(2) : subjects
if (chosen.some((subject) => !subjects.includes(subject))) stop(`The subjects are: ${subjects.join(', ')}.`)

install()
const folder = mkdtempSync(path.join(tmpdir(), 'brevano-bench-'))
const rowsFile = path.join(folder, 'rows')
writeFileSync(rowsFile, '')
const env = { BENCH_ROWS: rowsFile, EMPTY_APP: 'dist-empty' }

function need({ ok, output }) {
  if (!ok) stop(output)
}

async function timed(name, command, args) {
  const started = Date.now()
  need(await start(command, args, { CI: '1' }))
  const row = { name, value: `${((Date.now() - started) / 1000).toFixed(1)} s` }
  writeFileSync(rowsFile, `${JSON.stringify(row)}\n`, { flag: 'a' })
}

async function buildEmptyApp() {
  need(await buildWeb(env.EMPTY_APP, { BREVANO_APP: 'bench/apps/empty' }))
  // It is built into the app's page, whose fonts it has no use for.
  const page = path.join(env.EMPTY_APP, 'index.html')
  writeFileSync(page, readFileSync(page, 'utf8').replaceAll(/<link rel="preload"[^>]*>/g, ''))
}

async function measure(subject) {
  if (subject === 'logic') return need(await start('jest', ['--config', 'bench/jest.config.js'], env))
  if (subject === 'tools') {
    await timed('Type check', 'tsc', ['--noEmit'])
    await timed('Lint', 'oxlint', ['-c', 'oxlint.config.mjs'])
    return timed('Unit tests', 'jest', [])
  }
  need(await buildWeb())
  if (subject === 'start') await buildEmptyApp()
  need(await start('tsx', ['bench/browser/main.ts', subject], { ...env, CHROMIUM: findChromium() }))
}

for (const subject of chosen) {
  console.log(`Measuring: ${subject} …`)
  await measure(subject)
}

const rows = readFileSync(rowsFile, 'utf8').trim().split('\n').map(JSON.parse)
const width = Math.max(...rows.map(({ name }) => name.length))
const line = ({ name, value, target = '', isMissed }) =>
  `${name.padEnd(width)}  ${value.padStart(10)}  ${target.padStart(10)}${isMissed ? '  missed' : ''}`.trimEnd()
console.log(`\n${[{ name: '', value: 'measured', target: 'at most' }, ...rows].map(line).join('\n')}`)
rmSync(folder, { recursive: true })
