import { refuse, service } from '@/core/kit/testService'
import { errorLines } from '@/core/errors'
import type { RequestActions, Outcome } from '@/core/kit/requests'
import { actionCreators as companies } from '@/records/companies/actions'
import { watchCompanyFlow } from '@/records/companies/changes'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { watchContactFlow } from '@/records/contacts/changes'
import { createRecordStore, makeCompany, makeContact } from '@/records/kit/testStore'

/** Like a form that stays open: its tries share what they have made. Each gives the changes that it sent. */
function openForm<P, R>(actions: RequestActions<P, R>) {
  const { dispatch, run } = createRecordStore()
  void run(watchContactFlow)
  void run(watchCompanyFlow)
  const made = {}
  async function save(payload: P) {
    service.asked = []
    const outcome = await new Promise<Outcome<R>>((answer) => dispatch(actions.request(payload, { answer, made })))
    const sent = service.asked.flatMap(([call, fields]) => {
      const [, method = ''] = call.split('.')
      const { id, company_id } = fields as { id?: string; company_id?: string }
      return method === 'info' ? [] : [method, id, company_id].filter(Boolean).join(' ')
    })
    return { hasFailed: 'error' in outcome, sent, told: 'error' in outcome ? errorLines(outcome.error) : [] }
  }
  return { dispatch, save }
}

function refuseOnce(call: string, id: string) {
  let hasRefused = false
  service.answers[call] = (fields: { id: string; company_id: string }) => {
    if (hasRefused || ![fields.id, fields.company_id].includes(id)) return {}
    hasRefused = true
    return refuse()
  }
}

const linkedTo = (...ids: string[]) => ({ companies: ids.map((id) => ({ company: { type: 'company', id } }) as const) })

describe('a contact', () => {
  test('added, a link failed: the next try makes only what is missing, and brings what was changed since', async () => {
    const { save } = openForm(contacts.addContact)
    service.answers['contacts.add'] = () => ({ data: { id: 'ann' } })
    const contact = { last_name: 'Abel', companies: [{ id: 'a' }, { id: 'b' }, { id: 'a' }] }
    refuseOnce('contacts.linkToCompany', 'b')
    expect(await save({ contact })).toMatchObject({
      hasFailed: true,
      sent: ['add', 'linkToCompany ann a', 'linkToCompany ann b'],
      told: [expect.stringContaining('Already added: Abel.'), 'Refused'],
    })
    refuseOnce('contacts.linkToCompany', 'b')
    expect(await save({ contact })).toMatchObject({ hasFailed: true, sent: ['linkToCompany ann b'] })
    expect(await save({ contact: { last_name: 'Abels', companies: [{ id: 'b' }] } })).toMatchObject({
      hasFailed: false,
      sent: ['update ann', 'unlinkFromCompany ann a', 'linkToCompany ann b'],
    })
  })

  test('a refused unlink is told, and does not cost the link whose function changed', async () => {
    const { save } = openForm(contacts.updateContact)
    service.answers['contacts.info'] = () => ({ data: makeContact('ann', linkedTo('left')) })
    refuseOnce('contacts.unlinkFromCompany', 'left')
    const change = {
      before: { companies: [{ id: 'left' }, { id: 'moved', position: 'Buyer' }, { id: 'same', position: null }] },
      contact: {
        id: 'ann',
        companies: [
          { id: 'moved', position: 'Owner' },
          { id: 'same', position: '' },
        ],
      },
    }
    expect(await save(change)).toMatchObject({
      hasFailed: true,
      sent: ['unlinkFromCompany ann left', 'unlinkFromCompany ann moved', 'linkToCompany ann moved'],
    })
    expect(await save(change)).toMatchObject({ hasFailed: false, sent: ['unlinkFromCompany ann left'] })
  })

  test.each([
    [1, ['Owner', 'Buyer'], ['Refused']],
    [2, ['Owner', 'Buyer'], [expect.stringContaining('link with Company mill could not be restored'), 'Refused']],
  ])(
    'a function that can not be changed stays as it was, or the lost link is told (%i refusals)',
    async (times, tried, told) => {
      const { save, dispatch } = openForm(contacts.updateContact)
      dispatch(companies.fetchCompanies.success([makeCompany('mill')]))
      let refusals = 0
      service.answers['contacts.linkToCompany'] = () => (refusals++ < times ? refuse() : {})
      const companiesWith = (position: string) => ({ id: 'ann', companies: [{ id: 'mill', position }] })
      const change = { before: companiesWith('Buyer'), contact: companiesWith('Owner') }
      expect(await save(change)).toMatchObject({ hasFailed: true, told })
      expect(service.fieldsOf('contacts.linkToCompany')).toMatchObject(tried.map((position) => ({ position })))
      expect(await save(change)).toMatchObject({ hasFailed: false })
      expect(service.fieldsOf('contacts.linkToCompany')).toMatchObject([{ position: 'Owner' }])
    },
  )

  test('a link that is gone already counts as undone', async () => {
    const { save } = openForm(contacts.unlinkContactFromCompany)
    service.answers['contacts.info'] = () => ({ data: makeContact('ann', linkedTo('other')) })
    refuseOnce('contacts.unlinkFromCompany', 'mill')
    expect(await save({ contactId: 'ann', unlinkedCompanies: [{ id: 'mill' }] })).toMatchObject({ hasFailed: false })
  })
})

describe('a company', () => {
  test('added, a link failed: no second company, and no link twice', async () => {
    const { save } = openForm(companies.addCompany)
    service.answers['companies.add'] = () => ({ data: { id: 'mill' } })
    refuseOnce('contacts.linkToCompany', 'ann')
    const company = { name: 'The Mill', addedContactIds: ['ann', 'bob'] }
    expect(await save({ company })).toMatchObject({
      hasFailed: true,
      sent: ['add', 'linkToCompany ann mill', 'linkToCompany bob mill'],
    })
    expect(await save({ company })).toMatchObject({ hasFailed: false, sent: ['linkToCompany ann mill'] })
  })

  test('links and unlinks only whom the user has chosen', async () => {
    const { save, dispatch } = openForm(companies.updateCompany)
    service.answers['contacts.info'] = ({ id }: { id: string }) => ({ data: makeContact(id) })
    const listed = ['removed', 'late'].map((id) => makeContact(id, linkedTo('mill')))
    dispatch(contacts.fetchLinkedContacts.success({ companyId: 'mill', contacts: listed }))
    const company = { id: 'mill', addedContactIds: ['new'], removedContactIds: ['removed'] }
    expect(await save({ company, before: {} })).toMatchObject({
      hasFailed: false,
      sent: ['linkToCompany new mill', 'unlinkFromCompany removed mill'],
    })
  })
})
