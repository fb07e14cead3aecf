/** Starts the sample service with settings from the environment: by itself, or from `npm start` in the same process. */
import { join } from 'node:path'
import { createService } from './app'

function fail(sentence: string): never {
  console.error(sentence)
  process.exit(1)
}

/** Gives the address once the service answers. Ends the process with one clear sentence when it cannot start. */
export async function serve(name = 'Brevano'): Promise<string> {
  const { PORT = '8100', HOST = '127.0.0.1', SCALE = '1', APP_DIR = join(__dirname, '../dist'), CONTROL } = process.env
  const port = Number(PORT)
  const scale = Number(SCALE)
  if (!Number.isInteger(port) || port < 0 || port > 65535) fail(`PORT must be a number from 0 to 65535, not "${PORT}".`)
  if (!Number.isInteger(scale) || scale < 1) fail(`SCALE must be a whole number from 1, not "${SCALE}".`)
  for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => process.exit(0))
  try {
    const service = createService({ port, host: HOST, appFolder: APP_DIR, control: CONTROL === '1', scale })
    const address = await service.start()
    console.log(`${name} is ready on ${address}`)
    return address
  } catch (error) {
    const { code, message } = error as NodeJS.ErrnoException
    return fail(
      code === 'EADDRINUSE'
        ? `Port ${port} is taken by another program. Stop it, or choose another port: PORT=${port + 1}`
        : `The service could not start: ${message}`,
    )
  }
}

if (require.main === module) void serve()
