/**
 * The sample service: the interface of the hosted service with made-up data in memory, for trying the app, for the
 * browser journeys and for daily development. One process and one port also serve the built browser app.
 */
import fastify from 'fastify'
import { Refusal } from './kit/refusal'
import { createState } from './state'
import { apiRoutes } from './web/api'
import { readBodies } from './web/body'
import { browserApp } from './web/browserApp'
import { createCallLog } from './web/callLog'
import { cardRoutes } from './web/cards'
import { controlRoutes } from './web/control'
import { createAddresses, fileRoutes, maximalFileSize } from './web/files'
import { flagRoutes } from './web/flags'
import { lookRoutes } from './web/page'
import { pageRoutes } from './web/pages'
import { signInRoutes } from './web/signIn'
import { createTokens } from './web/tokens'

export interface Settings {
  port?: number
  host?: string
  /** The folder of the built browser app; it may come later. */
  appFolder?: string
  /** Opens the calls that journeys set the service up with. */
  control?: boolean
  /** How many times as many records of each kind. */
  scale?: number
}

export function createService({
  port = 8100,
  host = '127.0.0.1',
  appFolder = 'dist',
  control = false,
  scale = 1,
}: Settings = {}) {
  let current = createState('sample', scale)
  const state = () => current
  const tokens = createTokens(state)
  const addresses = createAddresses()
  const log = createCallLog()
  const app = fastify({
    bodyLimit: maximalFileSize,
    forceCloseConnections: true,
    routerOptions: { maxParamLength: 2000 },
  })

  readBodies(app)
  // Development servers and emulators call from other origins. Access goes by token, never by cookie.
  app.addHook('onRequest', async (request, reply) => {
    // By the route, not by the address: that has many spellings.
    if (request.routeOptions.url?.startsWith('/_control')) return
    reply.header('access-control-allow-origin', '*')
    if (request.method !== 'OPTIONS') return
    return reply
      .header('access-control-allow-methods', 'GET, POST')
      .header('access-control-allow-headers', 'authorization, content-type, accept, x-api-version')
      .header('access-control-max-age', '86400')
      .code(204)
      .send()
  })
  if (control) log.watch(app)
  app.setErrorHandler((error: Error & { statusCode?: number }, _, reply) => {
    const status = error.statusCode ?? 500
    if (!(error instanceof Refusal) && status >= 500) console.error(error)
    const refusal =
      error instanceof Refusal ? error : new Refusal(status, status < 500 ? error.message : 'Something went wrong')
    return reply.code(refusal.status).send(refusal.body)
  })

  apiRoutes(app, state, tokens, addresses)
  signInRoutes(app, state, tokens, host)
  flagRoutes(app, state)
  fileRoutes(app, state, addresses)
  cardRoutes(app, state)
  pageRoutes(app, state)
  lookRoutes(app)
  browserApp(app, appFolder)
  if (control) {
    const reset = (data: 'sample' | 'empty') => {
      log.reset()
      current = createState(data, scale)
    }
    controlRoutes(app, { state, reset, log, tokens })
  }

  return {
    app,
    async start() {
      await app.listen({ port, host })
      // Port 0 stands for any free one.
      const address = app.server.address()
      return `http://localhost:${typeof address === 'object' && address ? address.port : port}`
    },
    async stop() {
      log.reset()
      await app.close()
    },
  }
}
