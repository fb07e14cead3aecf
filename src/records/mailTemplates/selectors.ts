/*
 * Reads mail templates from the state by type, and narrows them to one language where asked. The
 * narrowing goes through `createSelector`, so no new array is made while the templates and the
 * language stay the same. The last export joins the request for work order templates to the
 * selectors that follow its progress.
 */
import { createSelector } from 'reselect'
import type { ReferenceList } from '@/core/kit/referenceList'
import type { RootState } from '@/core/root/rootState'
import { actionCreators } from '@/records/mailTemplates/actions'
import type { MailTemplate } from '@/records/types/account'

/**
 * One shared array for any absent type: a fresh `[]` on each call would make the memoised
 * selectors recompute and hand out a new result.
 */
const none: readonly MailTemplate[] = []

const selectMailTemplateState = (state: RootState) => state.mailTemplates
export const selectIsLoading = (state: RootState) => selectMailTemplateState(state).get('isLoading')
export const selectErrors = (state: RootState) => selectMailTemplateState(state).get('errors')
const selectMailTemplatesByType = (state: RootState) => selectMailTemplateState(state).get('byType')

export const mailTemplateByTypeSelectorFactory = (type: string) => (state: RootState) =>
  selectMailTemplatesByType(state).get(type, none)

export const mailTemplateByTypeAndLanguageSelectorFactory = (type: string, language: string | null | undefined) =>
  createSelector([mailTemplateByTypeSelectorFactory(type)], (templates) => inLanguage(templates, language))

type SelectCustomer = (state: RootState) => { readonly language?: string | null } | null | undefined

/** The templates with which a work order can be sent: those in exactly the language of its customer. */
export const workOrderMailTemplatesSelectorFactory = (selectCustomer: SelectCustomer) =>
  createSelector(
    [mailTemplateByTypeSelectorFactory('work_order'), (state: RootState) => selectCustomer(state)?.language],
    inLanguage,
  )

function inLanguage(templates: readonly MailTemplate[], language: string | null | undefined) {
  // Null, undefined and an empty string all count as no language, so a customer without a language
  // gets only templates without one: with just 'nl' and 'fr' stored, the result is empty.
  return templates.filter((template) => (template.language || null) === (language || null))
}

export const workOrderTemplateList: ReferenceList = {
  ask: () => actionCreators.fetchMailTemplatesRequest({ filter: { type: 'work_order' } }),
  // Looks at `wholeTypes` and not at `byType`: an empty reply counts as come too, and a reply in
  // one language does not.
  selectHasCome: (state) => selectMailTemplateState(state).get('wholeTypes').includes('work_order'),
  selectIsLoading,
  selectError: selectErrors,
}
