// `npm run test:journeys`: builds the browser app when its sources changed, and runs the journeys. Arguments go to
// Playwright.
import { findChromium } from './lib/chromium.mjs'
import { buildWeb, install, run, stop } from './lib/tools.mjs'

install()
const { ok, output } = await buildWeb()
if (!ok) stop(output)
run('playwright', ['test', ...process.argv.slice(2)], { env: { CHROMIUM: findChromium() } })
