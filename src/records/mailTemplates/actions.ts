/*
 * Defines the three actions that a fetch of mail templates passes through: a request, then a
 * success or a failure. Both outcomes carry the `params` that were asked, and those of a success
 * tell the reducer which stored templates the reply answers.
 */
import { creator } from '@/core/kit/actions'
import { createRequestActionStrings } from '@/core/kit/actionStrings'
import type { MailTemplate } from '@/records/types/account'

/** Which templates to ask for. Without a `filter` it is the ones for invoices. */
export interface FetchMailTemplates {
  readonly filter?: { readonly type?: 'work_order' | 'invoice'; readonly language?: string }
}

const [request, success, failure] = createRequestActionStrings({
  domain: 'mail-templates',
  action: 'mail-templates-list',
})

export const actionCreators = {
  fetchMailTemplatesRequest: creator<FetchMailTemplates | void>(request),
  fetchMailTemplatesSuccess: creator<{ mailTemplates: readonly MailTemplate[]; params: FetchMailTemplates }>(success),
  fetchMailTemplatesFailure: creator<{ error: unknown; params: FetchMailTemplates }>(failure),
}
