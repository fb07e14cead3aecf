// `npm run test:phones`: bundles what has changed, and runs the journeys on both phones. Arguments go to Playwright.
import { bundleApp, bundleFaultyApp } from './lib/phones.mjs'
import { install, run, stop } from './lib/tools.mjs'

install()
console.log('Bundling …')
for (const bundle of [() => bundleApp('android'), () => bundleApp('ios'), bundleFaultyApp]) {
  const { ok, output } = await bundle()
  if (!ok) stop(output)
}
run('playwright', ['test', '--config', 'phone', ...process.argv.slice(2)])
