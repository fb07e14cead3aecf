const path = require('node:path')
const { getDefaultConfig } = require('expo/metro-config')
const { splitByArea } = require('./scripts/split-by-area')

const config = getDefaultConfig(__dirname)

// A module runs when something of it is first used, so that start-up pays only for the first screen.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
})

// PDF.js comes ready for the browser, with a worker of its own: its files are copied like pictures, not bundled.
config.resolver.assetExts.push('min.mjs')

splitByArea(config)

// Another root component in place of the app's own: the gallery of parts, or one that a measurement needs.
const other = process.env.BREVANO_APP
if (other)
  config.resolver.resolveRequest = (context, name, platform) =>
    context.resolveRequest(context, name === '@/shell/App' ? path.resolve(__dirname, other) : name, platform)

module.exports = config
