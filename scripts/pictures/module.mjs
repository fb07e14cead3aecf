/**
 * Builds the source text of a TypeScript module from groups of pictures and returns it; saving it
 * is left to the caller. writeModule first makes sure that the keys are unique, then joins the
 * header, one object of getters for each group with an exported name, and the table of play times.
 * All of them get a picture's key from keyOf, so the tables and getters agree.
 */
const header = `// Written by \`npm run pictures\`: change the tables in scripts/pictures/, not this file.
import type { ImageRequireSource } from 'react-native'
import { sharp } from './sharp'

/**
 * All pictures of the app: \`<Image source={icons.search} />\`.
 *
 * The key is the file's name in camel case, without its size and without "outline": 24x24_search_outline.png is
 * \`icons.search\`, 24x24_phone_filled.png is \`icons.phoneFilled\`. The small icons, 14 points, end in "Small":
 * 14x14_close_outline.png is \`icons.closeSmall\`.
 *
 * Each key is a getter, so a picture is loaded when a screen first draws it. Read it while drawing
 * (\`source={icons.search}\`), not in a constant of a module.
 */
`

/**
 * Full file names whose key can't be derived: the rules would make "noteFiled" of this one. The
 * file itself is still loaded by the name on the left.
 */
const special = {
  '24x24_note_filed': 'noteFilled',
}

function keyOf(name) {
  if (special[name]) return special[name]
  const small = name.startsWith('14x14_') ? '_small' : ''
  // "_small" is added after "_outline" is cut off, since that is looked for at the very end:
  // 14x14_close_outline becomes close_small, then closeSmall. Other sizes leave no trace, so
  // 24x24_x and 32x32_x get the same key.
  const words = `${name.replace(/^\d+x\d+_/, '').replace(/_outline$/, '')}${small}`
  return words.replace(/^[A-Z]/, (c) => c.toLowerCase()).replace(/_(\w)/g, (_, c) => c.toUpperCase())
}

const load = (folder, { name, frames }) => `sharp(require('./images/${folder}/${name}.${frames ? 'gif' : 'png'}'))`

const getter = (key, type, value) => `  get ${key}(): ${type} {\n    return ${value}\n  },\n`

/**
 * With lists, the getters are the lists under their own names, and pictures alone get none. A list
 * needs at least one member, because load() takes the first apart.
 */
function writeGroup({ folder, exported, about, pictures, lists }) {
  const entries = lists
    ? Object.entries(lists).map(([key, members]) => {
        const loads = members.map((member) => `      ${load(folder, member)},\n`).join('')
        return getter(
          key,
          'readonly ImageRequireSource[]',
          members.length > 1 ? `[\n${loads}    ]` : `[${load(folder, members[0])}]`,
        )
      })
    : pictures.map((picture) => getter(keyOf(picture.name), 'ImageRequireSource', load(folder, picture)))
  return `${about ? `/** ${about} */\n` : ''}export const ${exported} = {\n${entries.join('')}}\n`
}

function writePlayTimes(groups) {
  const once = groups.flatMap(({ pictures }) => pictures).filter((picture) => picture.once)
  // The delay is for one frame: 12 frames of 80 make 960.
  const times = once.map((picture) => `  ${keyOf(picture.name)}: ${picture.frames.length * picture.delay},\n`)
  return `/** Milliseconds after which an animation that plays once has ended; the others go on. */\nexport const playTimes = {\n${times.join('')}}\n`
}

export function writeModule(groups) {
  const keys = groups.flatMap(({ exported, pictures }) => pictures.map(({ name }) => `${exported}.${keyOf(name)}`))
  // indexOf finds the first place of a key, so a differing position means a repetition. In an
  // object literal the later getter would silently replace the earlier one.
  const double = keys.find((key, at) => keys.indexOf(key) !== at)
  if (double) throw new Error(`Two pictures would be ${double}`)
  return `${header}${groups
    .filter(({ exported }) => exported)
    .map(writeGroup)
    .join('\n')}\n${writePlayTimes(groups)}`
}
