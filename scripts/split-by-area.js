/**
 * Cuts the browser build into files: the first load, one for each area's screens, and one for what several areas share.
 *
 * Expo by itself makes a file for every `import()`, and puts whatever two of them share into one that the page loads at
 * once: every form field and picker would come with the first load. This can go when Expo loads that file on demand.
 * `src/platform/appCode.web.ts` is the other half.
 */
const { createHash } = require('node:crypto')
const path = require('node:path')
const { Chunk } = require('@expo/metro-config/build/serializer/serializeChunks')

const FIRST = 'index'
const SHARED = 'shared'
const screenTable = path.resolve(__dirname, '../src/shell/screens.tsx')

const importsOf = (module, graph) =>
  [...module.dependencies.values()]
    .map(({ absolutePath, data }) => ({ target: graph.dependencies.get(absolutePath), isLater: !!data.data.asyncType }))
    .filter(({ target }) => target)

/** These modules, and all that must be there before they can run. */
function withImports(modules, graph) {
  const found = new Set(modules)
  for (const module of found)
    for (const { target, isLater } of importsOf(module, graph)) if (!isLater) found.add(target)
  return found
}

/** "contacts" for a screen in src/features/contacts/, "pickers" for one in src/pickers/. */
function areaOf(screen) {
  const [layer, feature] = path.relative(path.resolve(__dirname, '../src'), screen.path).split(path.sep)
  return layer === 'features' ? feature : layer
}

/** What is loaded in one go: an area's screens, or the target of any other `import()`, such as a language. */
function findParts(graph) {
  const parts = new Map()
  for (const module of graph.dependencies.values())
    for (const { target } of importsOf(module, graph).filter(({ isLater }) => isLater)) {
      const isArea = module.path === screenTable
      const key = isArea ? areaOf(target) : target.path
      if (!parts.has(key)) parts.set(key, { name: isArea ? key : path.parse(key).name, isArea, targets: [] })
      parts.get(key).targets.push(target)
    }
  return [...parts.values()]
}

class File extends Chunk {
  /** For each module that is imported later: the files to load for it, in their order and with "|" between them. */
  addresses = {}
  getComputedPathsForAsyncDependencies() {
    return this.addresses
  }
}

const hash = (text) => createHash('md5').update(text).digest('hex')

async function split(config, entryPoint, preModules, graph, options) {
  const createFile = (name, modules = []) => new File(name, new Set(modules), graph, options, name !== entryPoint)
  const first = createFile(entryPoint, withImports([graph.dependencies.get(entryPoint)], graph))
  first.preModules = new Set(preModules)
  const shared = createFile(SHARED)

  const parts = findParts(graph).map((part) => ({
    ...part,
    modules: withImports(part.targets, graph),
    file: createFile(part.name),
  }))
  for (const module of graph.dependencies.values()) {
    const users = first.deps.has(module) ? [] : parts.filter(({ modules }) => modules.has(module))
    if (users.length > 0) (users.length > 1 ? shared : users[0].file).deps.add(module)
  }

  // A browser keeps these files for good, so a name changes with the content, the addresses of other files included.
  const files = [first, shared, ...parts.map(({ file }) => file)].filter(({ deps }) => deps.size > 0)
  const hashes = new Map(files.map((file) => [file, hash(file.getStableChunkSource(config))]))
  const nameOf = (file) => {
    const loadsOthers = [...file.deps].some((module) => importsOf(module, graph).some(({ isLater }) => isLater))
    const content = loadsOthers ? hash([hashes.get(file), ...hashes.values()].join()) : hashes.get(file)
    return `_expo/static/js/web/${file === first ? FIRST : file.name}-${content}.js`
  }
  const names = new Map(files.map((file) => [file, nameOf(file)]))
  const addressesOf = ({ modules, file }) =>
    [shared, file]
      .filter(({ deps }) => [...modules].some((module) => deps.has(module)))
      .map((needed) => `/${names.get(needed)}`)
  const addresses = Object.fromEntries(
    parts.flatMap((part) => part.targets.map((target) => [target.path, addressesOf(part).join('|') || undefined])),
  )

  const artifacts = []
  for (const file of files) {
    file.addresses = addresses
    artifacts.push(...(await file.serializeToAssetsAsync(config, new Map(), names, options.serializerOptions)))
  }
  const screenFiles = [...new Set(parts.filter(({ isArea }) => isArea).flatMap(addressesOf))]
  // At the end, before the address of the source map: no line of the code moves.
  artifacts[0].source = artifacts[0].source.replace(
    /\n\/\/# sourceMappingURL=.*\s*(\/\/#.*\s*)*$|$/,
    (end) => `\nglobalThis.screenFiles=${JSON.stringify(screenFiles)};${end}`,
  )
  return artifacts
}

/** Only a browser's release build is cut: a phone has all its code, and the development server makes its own files. */
exports.splitByArea = (config) => {
  const serialize = config.serializer.customSerializer
  const serializeByArea = async (entryPoint, preModules, graph, options) => {
    const result = await serialize(entryPoint, preModules, graph, options)
    const { platform, dev } = graph.transformOptions
    if (platform !== 'web' || dev || !result.artifacts || !options.serializerOptions.splitChunks) return result
    const createModuleId = (file) => options.createModuleId(file, { platform, environment: 'client' })
    const code = await split(config.serializer, entryPoint, preModules, graph, { ...options, createModuleId })
    const others = result.artifacts.filter(({ type }) => type !== 'js' && type !== 'map')
    return { ...result, artifacts: [...code, ...others] }
  }
  config.serializer.customSerializer = Object.assign(serializeByArea, serialize)
}
