/** Plain web pages in the product's look. */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { FastifyInstance, FastifyReply } from 'fastify'

/**
 * Builds complete HTML pages around a title and some content, and serves the logo and fonts that
 * they load. The title is escaped on the way, but the content goes in as HTML, so callers must
 * pass any text inside it through escape first. That function replaces each special sign by a
 * numeric reference, such as the one with 38 for an ampersand.
 */
export const escape = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`)

/** The app's own logo and font, by the address under which the pages ask for them. */
const look = {
  '/look/logo.png': { file: 'images/logos/app_icon.png', type: 'image/png' },
  '/look/regular.ttf': { file: 'fonts/InterUI-Regular.ttf', type: 'font/ttf' },
  '/look/bold.ttf': { file: 'fonts/InterUI-Bold.ttf', type: 'font/ttf' },
}

export function lookRoutes(app: FastifyInstance) {
  // Each entry of look becomes a route. The file is read again for each request, from a path
  // relative to this folder, so moving this module means changing that path. Browsers may keep the
  // result for a day (86400 seconds).
  for (const [address, { file, type }] of Object.entries(look))
    app.get(address, async (_, reply) =>
      reply
        .type(type)
        .header('cache-control', 'public, max-age=86400')
        .send(await readFile(join(__dirname, '../../src/common/assets', file))),
    )
}

/**
 * Both font files share one family name: weights 600 to 700 use the bold file and others the
 * regular one. Their addresses must match the keys of look. With swap, text shows in a fallback
 * font until they arrive.
 */
const style = `
@font-face{font-family:Inter;font-display:swap;src:url(/look/regular.ttf)}
@font-face{font-family:Inter;font-display:swap;font-weight:600 700;src:url(/look/bold.ttf)}
*{box-sizing:border-box}
body{margin:0;min-height:100vh;display:flex;align-items:center;justify-content:center;padding:24px;background:#f4f6f7;color:#2b3742;font:16px/1.5 Inter,system-ui,sans-serif}
main{width:100%;max-width:380px;padding:40px 32px;background:#fff;border-radius:12px;box-shadow:0 2px 16px rgba(43,55,66,.1)}
.logo{display:block;width:56px;height:56px;margin:0 0 24px;border-radius:14px}
h1{margin:0 0 8px;font-size:24px;line-height:1.25}
p,ul{margin:0 0 24px}
ul{padding-left:20px}
.person{display:flex;flex-direction:column;margin:0 0 24px;padding:12px 16px;border:1px solid #dde3e6;border-radius:8px}
.person span{color:#5b6b78;font-size:14px;overflow-wrap:anywhere}
button,.button{display:block;width:100%;margin:0 0 12px;padding:13px;border:0;border-radius:8px;background:#007f80;color:#fff;font:inherit;font-weight:600;text-align:center;text-decoration:none;cursor:pointer}
button.quiet{margin:0;background:none;color:#007f80}
button:hover{filter:brightness(.93)}
button:focus-visible{outline:3px solid rgba(0,178,178,.45);outline-offset:2px}
label{display:block;margin:0 0 16px;font-weight:600}
input{display:block;width:100%;margin-top:6px;padding:12px;border:1px solid #b9c3c9;border-radius:8px;font:inherit}
`

/** The app shows some pages inside itself, also while a development server serves it. */
const ownFrames = "'self' http://localhost:*"

/**
 * Without options a page has status 200 and cannot be shown in a frame; isFramed allows the
 * service itself and localhost on any port over http.
 */
export function sendPage(
  reply: FastifyReply,
  title: string,
  content: string,
  { status = 200, isFramed = false }: { status?: number; isFramed?: boolean } = {},
) {
  // The policy starts from nothing and allows only pictures and fonts from the service and the
  // inline style, so a script in the content would not run. Frame-ancestors does not fall back to
  // default-src, so it is always written out. With no-store, no cache keeps a page.
  return reply
    .code(status)
    .type('text/html; charset=utf-8')
    .header('cache-control', 'no-store')
    .header(
      'content-security-policy',
      `default-src 'none'; img-src 'self'; font-src 'self'; style-src 'unsafe-inline'; frame-ancestors ${isFramed ? ownFrames : "'none'"}`,
    )
    .send(
      `<!doctype html><html lang="en"><head><meta charset="utf-8"><meta name="viewport" content="width=device-width,initial-scale=1">` +
        `<title>${escape(title)} · Brevano</title><link rel="icon" href="/look/logo.png"><style>${style}</style></head>` +
        `<body><main><img class="logo" src="/look/logo.png" alt=""><h1>${escape(title)}</h1>${content}</main></body></html>`,
    )
}
