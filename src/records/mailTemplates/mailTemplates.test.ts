/*
 * Runs the mail template flow and reducer against a faked service and reads the outcome through
 * the selectors. The tests show which stored templates a reply replaces, what a request without a
 * filter asks for, that a logout empties the store, and that a late reply to an older request is
 * dropped. After a request each test waits for `settle` before it looks at the state, since the
 * reply arrives asynchronously.
 */
import { heldBack, service, settle } from '@/core/kit/testService'
import { resetState } from '@/core/session/actions'
import { createRecordStore } from '@/records/kit/testStore'
import { actionCreators, type FetchMailTemplates } from '@/records/mailTemplates/actions'
import { watchMailTemplateFlow } from '@/records/mailTemplates/flow'
import {
  mailTemplateByTypeSelectorFactory,
  workOrderMailTemplatesSelectorFactory,
} from '@/records/mailTemplates/selectors'
import { mailTemplatesReducer } from '@/records/mailTemplates/slice'
import type { MailTemplate } from '@/records/types/account'

/**
 * The id is made of type and language unless it is given, so a second template of the same kind
 * needs an id of its own to be told apart.
 */
const template = (type: string, language: string, id = `${type} ${language}`): MailTemplate => ({
  id,
  name: id,
  type,
  language,
})

type Fields = FetchMailTemplates

function start(templates: readonly MailTemplate[]) {
  const store = createRecordStore({ mailTemplates: mailTemplatesReducer })
  void store.run(watchMailTemplateFlow)
  // The fake filters by the fields it is asked for and a missing one lets everything through, so a
  // wrong filter shows up in the ids.
  service.answers['mailTemplates.list'] = ({ filter: { type, language } = {} }: Fields) => ({
    data: templates.filter((one) => (!type || one.type === type) && (!language || one.language === language)),
  })
  const idsOf = (type: string) => mailTemplateByTypeSelectorFactory(type)(store.getState()).map(({ id }) => id)
  return { ...store, idsOf }
}

test('templates in one language leave those in others', async () => {
  const templates = [template('work_order', 'nl'), template('work_order', 'fr'), template('invoice', 'nl')]
  const { dispatch, getState, idsOf } = start(templates)
  dispatch(actionCreators.fetchMailTemplatesRequest({ filter: { type: 'work_order' } }))
  await settle()
  expect(idsOf('work_order')).toEqual(['work_order nl', 'work_order fr'])

  // Only French is asked now, so the reply replaces 'work_order fr' and leaves the Dutch one,
  // which stands first because kept templates precede received ones.
  service.answers['mailTemplates.list'] = () => ({ data: [template('work_order', 'fr', 'new')] })
  dispatch(actionCreators.fetchMailTemplatesRequest({ filter: { type: 'work_order', language: 'fr' } }))
  await settle()
  expect(idsOf('work_order')).toEqual(['work_order nl', 'new'])

  const inLanguage = (language?: string) => workOrderMailTemplatesSelectorFactory(() => ({ language }))(getState())
  expect(inLanguage('fr')).toMatchObject([{ id: 'new' }])
  // Without a language only templates without one match, and both of these have one.
  expect(inLanguage()).toEqual([])

  // Translated since: it no longer stands among those in French.
  service.answers['mailTemplates.list'] = () => ({ data: [template('work_order', 'nl', 'new')] })
  dispatch(actionCreators.fetchMailTemplatesRequest({ filter: { type: 'work_order', language: 'nl' } }))
  await settle()
  expect(idsOf('work_order')).toEqual(['new'])
})

test('without a filter the ones for invoices are asked, and a logout forgets them', async () => {
  const { dispatch, idsOf } = start([template('work_order', 'nl'), template('invoice', 'nl')])
  dispatch(actionCreators.fetchMailTemplatesRequest())
  await settle()
  expect(idsOf('invoice')).toEqual(['invoice nl'])
  expect(idsOf('work_order')).toEqual([])
  dispatch(resetState())
  expect(idsOf('invoice')).toEqual([])
})

test('the reply to an older request never takes the place of a newer one', async () => {
  const { dispatch, idsOf } = start([])
  // The first request is left waiting while the second is answered at once; only then is the first
  // reply released.
  const slow = heldBack({ data: [template('invoice', 'nl', 'old')] })
  for (const answer of [slow.answer, () => ({ data: [template('invoice', 'nl', 'new')] })]) {
    service.answers['mailTemplates.list'] = answer
    dispatch(actionCreators.fetchMailTemplatesRequest())
    await settle()
  }
  slow.release()
  await settle()
  expect(idsOf('invoice')).toEqual(['new'])
})
