// Builds the gallery for the journeys that type into its fields, unless it stands already for these sources.
import { buildGallery, stop } from './lib/tools.mjs'

const { ok, output } = await buildGallery()
if (!ok) stop(`${output}\nThe gallery could not be built.`)
