/*
 * Keeps the mail templates grouped by type, with the loading flag and the last error. A success
 * replaces only the part of the store that its `params` cover, and notes the type as whole when it
 * was asked without a language.
 */
import { Map as ImmutableMap } from 'immutable'
import { joinIds, toIds } from '@/core/kit/records'
import { createReducer, on, patch, slice } from '@/core/kit/reducer'
import { actionCreators, type FetchMailTemplates } from '@/records/mailTemplates/actions'
import type { MailTemplate } from '@/records/types/account'

export type MailTemplatesByType = ImmutableMap<string, readonly MailTemplate[]>

export interface MailTemplatesState {
  byType: MailTemplatesByType
  /** The types that have come in all languages. */
  wholeTypes: readonly string[]
  errors: unknown
  /** Also true before anything was asked. */
  isLoading: boolean
}

const initialState = slice<MailTemplatesState>({
  byType: ImmutableMap(),
  wholeTypes: [],
  errors: null,
  isLoading: true,
})

export const mailTemplatesReducer = createReducer(
  initialState,
  on(actionCreators.fetchMailTemplatesRequest, (state) => patch(state, { isLoading: true, errors: null })),
  on(actionCreators.fetchMailTemplatesSuccess, (state, { mailTemplates, params }) => {
    // Without a type nothing is marked as whole, not even when the reply covers all types.
    const { type, language } = params.filter ?? {}
    return patch(state, {
      isLoading: false,
      byType: replaceMatching(state.get('byType'), mailTemplates, params),
      ...(type && !language && { wholeTypes: joinIds(state.get('wholeTypes'), [type]) }),
    })
  }),
  on(actionCreators.fetchMailTemplatesFailure, (state, { error }) => patch(state, { isLoading: false, errors: error })),
)

/**
 * The reply takes the place of what it answers: templates of other types and languages were not asked for, and stay,
 * unless they came under a new one.
 */
function replaceMatching(
  byType: MailTemplatesByType,
  received: readonly MailTemplate[],
  { filter: { type, language } = {} }: FetchMailTemplates,
): MailTemplatesByType {
  // A missing type or language matches every template, so the reply to a request with neither
  // replaces all that is stored.
  const wasAsked = (template: MailTemplate) =>
    (!type || template.type === type) && (!language || template.language === language)
  // Dropping by id as well keeps a template from standing twice once its language has changed:
  // 'new', stored in fr and now received in nl, is not covered by the request for nl and would
  // otherwise be kept beside its newer self.
  const receivedIds = new Set(toIds(received))
  const kept = [...byType.values()].flat().filter((template) => !wasAsked(template) && !receivedIds.has(template.id))
  // The groups are built anew, so a type that lost its last template has no entry left, and kept
  // templates come before received ones.
  const next = new Map<string, MailTemplate[]>()
  for (const template of [...kept, ...received]) {
    const sameType = next.get(template.type)
    if (sameType) sameType.push(template)
    else next.set(template.type, [template])
  }
  return ImmutableMap(next)
}
