// `npm start`: installs when needed, builds the browser app when its sources changed, and serves it together with the
// sample service. `npm run dev` serves it with fast refresh instead; `npm run gallery` does so for the parts of the look.
import { spawn } from 'node:child_process'
import { createRequire } from 'node:module'
import { buildWeb, GALLERY, install, quietExpo, root, stop } from './lib/tools.mjs'

const isGallery = process.argv.includes('--gallery')
const isDevelopment = isGallery || process.argv.includes('--dev')

install()

if (!isDevelopment) {
  const started = Date.now()
  const timer = setTimeout(() => console.log('Building the app …'), 500)
  const { ok, output } = await buildWeb()
  clearTimeout(timer)
  if (!ok) stop(`${output}\nThe app could not be built.`)
  if (output !== 'unchanged') console.log(`Built in ${Math.round((Date.now() - started) / 1000)} s.`)
}

// In this very process, so that one Ctrl-C ends everything.
const require = createRequire(import.meta.url)
require('tsx/cjs/api').register()
const { serve } = require(`${root}/service/main.ts`)
// While developing, the app that it has is only the last one that was built.
const address = await serve(isDevelopment ? 'The sample service' : 'Brevano')

if (isDevelopment) {
  // The app comes from the bundler, which opens the browser itself; the service answers on its own port.
  const bundler = spawn('node_modules/.bin/expo', ['start', '--web', '--port', process.env.APP_PORT ?? '8081'], {
    stdio: 'inherit',
    env: {
      ...process.env,
      ...quietExpo,
      CI: '',
      BREVANO_ORIGIN: process.env.BREVANO_ORIGIN ?? address,
      ...(isGallery && { BREVANO_APP: GALLERY }),
    },
  })
  bundler.on('exit', (status) => process.exit(status ?? 0))
  process.on('exit', () => bundler.kill())
} else if (process.env.BROWSER !== 'none' && !process.env.CI) {
  const opener = { darwin: 'open', win32: 'start' }[process.platform] ?? 'xdg-open'
  spawn(opener, [address], { stdio: 'ignore', shell: process.platform === 'win32', detached: true })
    .on('error', () => {}) // no browser here: the address stands in the terminal
    .unref()
}
