/**
 * The lint rule that holds the folders of src/ apart. It looks at the file that an import leads to, so it makes no
 * difference whether the way there is written with "@/" or with "../".
 */
import path from 'node:path'

/** Top to bottom: a file imports from folders above its own and from its own. */
const layers = [
  'platform',
  'localisation',
  'core',
  'records',
  'ui',
  'forms',
  'pickers',
  'extensions',
  'features',
  'shell',
]

/** What one feature may know of another. */
const openToOtherFeatures = ['actions', 'selectors', 'types']

const nativeLibrary = /^(expo(-|$)|react-native-|@react-native-|@sentry\/|pdfjs-dist)/
/** These only draw, and do so alike on a phone and in a browser. Fonts are part of the look. */
const drawingLibrary =
  /^(expo-font|react-native-(gesture-handler|markdown-display|reanimated|safe-area-context|screens|svg|worklets))(\/|$)/

/** The values of the work orders' drafts. Of each section they know its line in a table, which lies beside their folder. */
const drafts = 'features/workorders/draft'
const isSection = (target) =>
  isIn(target, 'features/workorders') && path.posix.dirname(target) !== 'features/workorders'

const isIn = (file, folder) => file.startsWith(`${folder}/`)

function complaintAboutLibrary(file, library) {
  if (!isIn(file, 'platform') && nativeLibrary.test(library) && !drawingLibrary.test(library))
    return 'Only src/platform/ imports device libraries. Give the capability a file there, with a .web twin.'
}

/** Both paths start below src/. */
function complaintAboutFile(file, target) {
  if (isIn(file, 'core/root')) return
  const [layer, area] = file.split('/')
  const [targetLayer, targetArea] = target.split('/')
  const place = layers.indexOf(layer)
  if (isIn(target, 'core/root') && layer !== 'shell')
    return 'core/root/ brings all areas together and is imported by index.ts and the root component only. What several areas need belongs in core/.'
  if (layers.indexOf(targetLayer) > place)
    return `src/${layer}/ imports only from folders above it: ${layers.slice(0, place).join(', ') || 'none'}. What both need belongs in the higher folder.`
  if (isIn(target, 'ui/older') && !isIn(file, 'ui/older') && !/gallery/i.test(file))
    return 'No screen draws what is in ui/older/. The other folders of ui/ have the parts in use.'
  if (/^core\/api\/(api|client)$/.test(target) && (layer === 'ui' || file.endsWith('.tsx')))
    return 'What draws never calls the service. Dispatch a request, and let a flow make the call.'
  if (isIn(file, drafts) && !file.includes('.test.') && isSection(target) && !isIn(target, drafts))
    return `${drafts}/ knows no section. What it has to know of one belongs in features/workorders/parts.ts or lookUps.ts.`
  const isOtherFeature = layer === 'features' && targetLayer === 'features' && area !== targetArea
  if (isOtherFeature && !openToOtherFeatures.includes(path.posix.basename(target)))
    return 'Of another feature only actions.ts, selectors.ts and types.ts may be imported. A step that both need belongs in records/, a view in ui/ or extensions/.'
}

function complaintAbout(file, source) {
  if (source.startsWith('@/')) return complaintAboutFile(file, path.posix.normalize(source.slice(2)))
  if (source.startsWith('.')) return complaintAboutFile(file, path.posix.join(file, '..', source))
  return complaintAboutLibrary(file, source)
}

/** Types alone may come from anywhere. */
const isType = ({ importKind, exportKind }) => importKind === 'type' || exportKind === 'type'
const bringsOnlyTypes = (node) => isType(node) || (node.specifiers?.length > 0 && node.specifiers.every(isType))

const sources = path.join(import.meta.dirname, '../src')

const imports = {
  create(context) {
    const file = path.relative(sources, context.filename).replaceAll(path.sep, '/')
    if (!layers.includes(file.split('/')[0])) return {}
    const check = (source) => {
      const message = typeof source?.value === 'string' && complaintAbout(file, source.value)
      if (message) context.report({ node: source, message })
    }
    const checkDeclaration = (node) => bringsOnlyTypes(node) || check(node.source)
    return {
      ImportDeclaration: checkDeclaration,
      ExportAllDeclaration: checkDeclaration,
      ExportNamedDeclaration: checkDeclaration,
      ImportExpression: (node) => check(node.source),
      CallExpression: (node) => node.callee.name === 'require' && check(node.arguments[0]),
    }
  },
}

export default { meta: { name: 'layers' }, rules: { imports } }
