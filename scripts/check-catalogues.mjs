// Compares every catalogue with the English one: a missing "{{name}}" compiles, and no eye sees it.
import { tsImport } from 'tsx/esm/api'

const languages = ['fr', 'nl', 'it', 'es', 'de', 'kl']
// Written in the product's older words only where they differ.
const partial = new Set(['kl'])

/**
 * What a language's texts don't hold: each has one apostrophe and one pair of quotation marks, and a blank that no line
 * may break at is a no-break space.
 */
const misprints = {
  de: /[«»‘'"]| [%…]/,
  es: /[“”„‘'"]| %/,
  fr: /[“”„‘'"]| [?!;:%»]|« /,
  it: /[«»„‘'"]/,
  nl: /[«»“”„'"]/,
}

const load = async (language) =>
  (await tsImport(`../src/localisation/catalogues/${language}.ts`, import.meta.url))[language]

/** Every text by its dotted key; a plural gives one for each form. */
function flatten(tree, path = '', texts = new Map()) {
  for (const [name, node] of Object.entries(tree)) {
    if (typeof node === 'string') texts.set(path + name, node)
    else flatten(node, `${path}${name}.`, texts)
  }
  return texts
}

const placeholders = (text) => [...new Set(text.match(/\{\{\w+\}\}/g))].sort().join(' ')

function compare(english, texts, language) {
  const problems = []
  for (const [key, text] of english) {
    const own = texts.get(key)
    if (own === undefined) {
      if (!partial.has(language)) problems.push(`${key} is missing: "${text}"`)
    } else if (!own.trim()) {
      problems.push(`${key} is empty`)
    } else if (placeholders(own) !== placeholders(text)) {
      problems.push(`${key} has ${placeholders(own) || 'no placeholder'}, English ${placeholders(text) || 'none'}`)
    } else if (/[{}]/.test(own.replace(/\{\{\w+\}\}/g, ''))) {
      problems.push(`${key} has a broken placeholder: "${own}"`)
    } else if (misprints[language]?.test(own)) {
      problems.push(`${key} has a mark or a blank that its language writes otherwise: ${own}`)
    }
  }
  for (const key of texts.keys()) if (!english.has(key)) problems.push(`${key} is not in English`)
  return problems
}

const english = flatten(await load('en'))
let count = 0
for (const language of languages) {
  const problems = compare(english, flatten(await load(language)), language)
  for (const problem of problems) console.error(`${language}: ${problem}`)
  count += problems.length
}
if (count > 0) {
  console.error(`${count} texts differ from the English catalogue.`)
  process.exitCode = 1
} else {
  console.log(`${languages.length} catalogues agree with the ${english.size} English texts.`)
}
