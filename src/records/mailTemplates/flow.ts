/*
 * Turns requests for mail templates into API calls and reports the outcome as a success or failure
 * action, with the `params` that were actually asked.
 */
import { api } from '@/core/api/api'
import { call, type Flow, put } from '@/core/kit/flow'
import { onLatest } from '@/core/kit/listen'
import type { Request, Result } from '@/core/kit/result'
import { actionCreators, type FetchMailTemplates } from '@/records/mailTemplates/actions'
import type { MailTemplate } from '@/records/types/account'

type Fetched = Result<{ mailTemplates: readonly MailTemplate[] }> & { readonly params: FetchMailTemplates }

export function* watchMailTemplateFlow(): Flow {
  yield* onLatest(actionCreators.fetchMailTemplatesRequest, handleFetchMailTemplateList)
}

function* handleFetchMailTemplateList({ payload }: Partial<Request<FetchMailTemplates | void>> = {}): Flow<Fetched> {
  // The spread is shallow, so a `filter` in the payload replaces the default one whole: `{ filter:
  // { language: 'nl' } }` asks for no type at all, not for invoices. A payload that is left out
  // spreads to nothing and keeps the default.
  const params: FetchMailTemplates = { filter: { type: 'invoice' }, ...payload }
  try {
    const { data: mailTemplates } = yield* call(api.mailTemplates.list, params)
    yield* put(actionCreators.fetchMailTemplatesSuccess({ mailTemplates, params }))
    return { mailTemplates, params }
  } catch (error) {
    yield* put(actionCreators.fetchMailTemplatesFailure({ error, params }))
    return { error, params }
  }
}
