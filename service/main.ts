/** Starts the sample service with settings from the environment. */
import { createService } from './app'

const { PORT = '8100', HOST = '127.0.0.1', SCALE = '1', APP_DIR = 'dist', CONTROL } = process.env

function fail(sentence: string): never {
  console.error(sentence)
  process.exit(1)
}

const port = Number(PORT)
const scale = Number(SCALE)
if (!Number.isInteger(port) || port < 0 || port > 65535) fail(`PORT must be a number from 0 to 65535, not "${PORT}".`)
if (!Number.isInteger(scale) || scale < 1) fail(`SCALE must be a whole number from 1, not "${SCALE}".`)

for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => process.exit(0))

createService({ port, host: HOST, appFolder: APP_DIR, control: CONTROL === '1', scale })
  .start()
  .then((address) => console.log(`Brevano is ready on ${address}`))
  .catch((error: NodeJS.ErrnoException) =>
    fail(
      error.code === 'EADDRINUSE'
        ? `Port ${port} is taken by another program. Stop it, or choose another port: PORT=${port + 1} npm start`
        : `The service could not start: ${error.message}`,
    ),
  )
