/** Small addresses of the service's neighbours: the versions document and the pages that web views open. */
import type { FastifyInstance } from 'fastify'
import type { State } from '../state'
import { sendPage } from './page'

/**
 * Display text only: the help page prints each entry as one list item without escaping it, so keep
 * markup characters out.
 */
const fileTypes = [
  'pdf, doc, docx, odt, txt',
  'xls, xlsx, ods, csv',
  'ppt, pptx, odp',
  'jpg, jpeg, png, gif, heic',
  'zip',
]

/**
 * `state` is a function so that a handler reads the state of the moment of the request, not that
 * of the moment the routes were set up.
 */
export function pageRoutes(app: FastifyInstance, state: () => State) {
  app.get('/versions.info', () => ({ data: state().versions }))

  // The form comes back by GET with the address in the query. The handler of the `sent` page
  // ignores its request, so known and unknown addresses get the same answer.
  app.get('/auth/password-reset/forgot', (_, reply) =>
    sendPage(
      reply,
      'Forgotten your password?',
      `<p>We send you a link to choose a new one.</p><form method="get" action="/auth/password-reset/sent">` +
        `<label>E-mail address<input type="email" name="email" autocomplete="email" required></label>` +
        `<button>Send the link</button></form>`,
      { isFramed: true },
    ),
  )
  app.get('/auth/password-reset/sent', (_, reply) =>
    sendPage(
      reply,
      'Look at your mail',
      '<p>If we know this address, a link is on its way. (This is the sample service: it sends no mail.)</p>',
      { isFramed: true },
    ),
  )
  app.get('/signup', (_, reply) =>
    sendPage(reply, 'Try Brevano', '<p>The sample service has its account ready: go back to the app and sign in.</p>', {
      isFramed: true,
    }),
  )
  // The wildcard gives this one page for whatever help path the app opens.
  app.get('/help/*', (_, reply) =>
    sendPage(
      reply,
      'Which files can I upload?',
      `<p>Files up to 20 MB of these types:</p><ul>${fileTypes.map((types) => `<li>${types}</li>`).join('')}</ul>`,
    ),
  )
}
