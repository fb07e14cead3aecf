/*
 * Compares the picture paths written in images.ts with the files on disk, in both directions for
 * icons, by reading that module as text instead of running it.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import path from 'node:path'

const source = readFileSync(path.join(__dirname, 'images.ts'), 'utf8')
/**
 * Finds only paths in single quotes directly inside `require(...)`.
 */
const loaded = [...source.matchAll(/require\('(.+?)'\)/g)].map(([, file = '']) => path.join(__dirname, file))

test('every picture that screens can load is there in all three densities', () => {
  const files = loaded.flatMap((file) => ['', '@2x', '@3x'].map((scale) => file.replace(/(?=\.\w+$)/, scale)))
  // Without this, a pattern that finds nothing would let the test pass.
  expect(files.length).toBeGreaterThan(0)
  expect(files.filter((file) => !existsSync(file))).toEqual([])
})

test('every icon in the folder can be loaded by screens', () => {
  const folder = path.join(__dirname, 'images/icons')
  // Names with `@` are the denser copies, which are never required by name.
  const icons = readdirSync(folder).filter((file) => !file.includes('@'))
  expect(icons.filter((file) => !loaded.includes(path.join(folder, file)))).toEqual([])
})
