/** The built browser app: its files, small on the wire, and its first page for every address that it handles itself. */
import { existsSync } from 'node:fs'
import { extname, join, resolve } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'
import fastifyStatic from '@fastify/static'
import type { FastifyInstance } from 'fastify'
import { Refusal } from '../kit/refusal'
import { isOwn } from './callLog'
import { sendPage } from './page'

/**
 * Serves the files of one folder, compresses suitable answers as they leave, and answers page
 * addresses without a file of their own with index.html. The onSend hook shares a map of
 * compressed results, so later requests for the same file, version and encoding reuse the bytes.
 * Addresses that match no route or file end in the not-found handler, which tells pages from
 * mistakes.
 */
const compressible = /^(text\/|application\/(javascript|json|manifest)|image\/svg|font\/(ttf|otf))/
/** Files with a hash in their names never change; pictures may have their density behind it ("@2x"). */
const hashed = /[.-][0-9a-f]{20,}(@\dx)?\.\w+$/

const compressors = {
  br: (bytes: Buffer) =>
    promisify(brotliCompress)(bytes, {
      params: { [constants.BROTLI_PARAM_QUALITY]: 9, [constants.BROTLI_PARAM_SIZE_HINT]: bytes.length },
    }),
  gzip: (bytes: Buffer) => promisify(gzip)(bytes, { level: 9 }),
}

async function bytesOf(stream: AsyncIterable<Buffer>) {
  const chunks: Buffer[] = []
  for await (const chunk of stream) chunks.push(chunk)
  return Buffer.concat(chunks)
}

export function browserApp(app: FastifyInstance, folder: string) {
  const root = resolve(folder)
  const compressed = new Map<string, Promise<Buffer>>()

  void app.register(fastifyStatic, {
    root,
    // A build may put smaller files such as index.js.br beside its own; the others are compressed below.
    preCompressed: true,
    cacheControl: false,
    setHeaders: (reply, path) => {
      // A hashed name may be kept for a year (31536000 seconds). With no-cache, as for index.html,
      // a browser may store the file but must ask whether it has changed, so a new build is
      // noticed.
      reply.setHeader('cache-control', hashed.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache')
    },
  })

  app.addHook('onSend', async (request, reply, payload) => {
    const type = String(reply.getHeader('content-type') ?? '')
    const tag = reply.getHeader('etag')
    // Only a full answer to a GET qualifies: a 304 has no content and a 206 holds just a part. The
    // etag is needed because it tells versions of a file apart in the key below.
    if (reply.statusCode !== 200 || request.method !== 'GET' || !tag || !compressible.test(type)) return payload
    // Files that the build compressed already pass through, or they would be compressed twice.
    if (reply.hasHeader('content-encoding')) return payload
    // Set before the encoding is chosen, so that caches also keep the plain answer apart from the
    // compressed ones.
    reply.header('vary', 'accept-encoding')
    const accepted = request.headers['accept-encoding'] ?? ''
    const encoding = /\bbr\b/.test(accepted) ? 'br' : /\bgzip\b/.test(accepted) ? 'gzip' : undefined
    if (!encoding) return payload
    const key = `${encoding} ${request.url.split('?')[0]} ${String(tag)}`
    let bytes = compressed.get(key)
    // The stored bytes replace the file's stream, which must be closed because nobody will read
    // it.
    if (bytes) (payload as { destroy?: () => void }).destroy?.()
    else {
      bytes = bytesOf(payload as AsyncIterable<Buffer>).then(compressors[encoding])
      // The promise is stored before it settles, so requests that arrive meanwhile wait for the
      // same work.
      compressed.set(key, bytes)
    }
    const content = await bytes
    // The length must be that of the compressed bytes, not of the file.
    reply.header('content-encoding', encoding).header('content-length', content.length)
    return content
  })

  app.setNotFoundHandler((request, reply) => {
    const path = request.url.split('?')[0] ?? ''
    const isPage = ['GET', 'HEAD'].includes(request.method) && !isOwn(path) && !path.startsWith('/_control')
    // An address such as /deals/12 gets the first page, but /old.js gets 404, so a missing script
    // is not answered with HTML.
    if (!isPage || extname(path)) throw new Refusal(404, 'There is nothing at this address')
    if (existsSync(join(root, 'index.html'))) return reply.sendFile('index.html')
    return sendPage(
      reply,
      'The app is not built yet',
      '<p>The service runs. Build the browser app with <strong>npm run build:web</strong>.</p>',
      { status: 503 },
    )
  })
}
