/*
 * Runs the contact and company flows against a fake service that holds links by contact and can
 * refuse chosen calls. Each test saves through a form that stays open, then looks at the calls
 * sent, the errors told and the links left. Together they demand that a retry sends only what is
 * still missing or has changed, and that a link lost on the way is reported.
 */
import { refuse, service } from '@/core/kit/testService'
import { errorLines } from '@/core/errors'
import type { RequestActions, Outcome } from '@/core/kit/requests'
import { actionCreators as companies } from '@/records/companies/actions'
import { watchCompanyFlow } from '@/records/companies/changes'
import { actionCreators as contacts } from '@/records/contacts/actions'
import { watchContactFlow } from '@/records/contacts/changes'
import { createRecordStore, makeCompany, makeContact } from '@/records/kit/testStore'
import type { CompanyLink } from '@/records/types/people'

/** Like a form that stays open: its tries share what they have made. Each gives the changes that it sent. */
function openForm<P, R>(actions: RequestActions<P, R>) {
  const { dispatch, run } = createRecordStore()
  void run(watchContactFlow)
  void run(watchCompanyFlow)
  // Every try hands the same object to the flows. With a new one for each save, the second try
  // would not know that the record has been added already.
  const made = {}
  async function save(payload: P) {
    service.asked = []
    // The request carries its own answer function, so the promise settles when the flow reports
    // its outcome.
    const outcome = await new Promise<Outcome<R>>((answer) => dispatch(actions.request(payload, { answer, made })))
    // A call of contacts.linkToCompany for ann and b becomes 'linkToCompany ann b', and an add
    // without ids just 'add'. Reads are left out because they change nothing.
    const sent = service.asked.flatMap(([call, fields]) => {
      const [, method = ''] = call.split('.')
      const { id, company_id } = fields as { id?: string; company_id?: string }
      return method === 'info' ? [] : [method, id, company_id].filter(Boolean).join(' ')
    })
    return { hasFailed: 'error' in outcome, sent, told: 'error' in outcome ? errorLines(outcome.error) : [] }
  }
  return { dispatch, save }
}

/** The links that the service holds, by contact. It refuses the next calls that are in `refused`. */
let links: Record<string, CompanyLink[]> = {}
/**
 * An entry looks like 'linkToCompany ann b' and counts for one call. Listed twice, it refuses two.
 */
let refused: string[] = []
// The answers below read and write these two variables, so each test has to start with empty ones.
beforeEach(() => {
  links = {}
  refused = []
  const answer = (call: string, change: (kept: CompanyLink[], link: CompanyLink) => CompanyLink[]) => {
    service.answers[`contacts.${call}`] = ({
      id,
      company_id,
      position,
    }: Record<'id' | 'company_id', string> & Position) => {
      const place = refused.indexOf(`${call} ${id} ${company_id}`)
      // The entry is taken out as it is used, so the same call goes through next time. Refusing
      // comes before the links are touched, so a refused call leaves them as they were.
      if (place >= 0 && refused.splice(place, 1)) refuse()
      // Drops every link of the contact with this company, whatever the position. One unlink
      // therefore ends all functions there, and linking replaces what there was.
      const kept = (links[id] ?? []).filter(({ company }) => company.id !== company_id)
      links[id] = change(kept, { company: { type: 'company', id: company_id }, position })
      return {}
    }
  }
  answer('linkToCompany', (kept, link) => [...kept, link])
  answer('unlinkFromCompany', (kept) => kept)
  // Gives the links as they stand at that moment, so a flow that reads the contact between two
  // tries sees what the first one achieved.
  service.answers['contacts.info'] = ({ id }: { id: string }) => ({ data: makeContact(id, { companies: links[id] }) })
  service.answers['contacts.add'] = () => ({ data: { id: 'ann' } })
  service.answers['companies.add'] = () => ({ data: { id: 'mill' } })
})

interface Position {
  readonly position?: string | null
}
const linkTo = (id: string, position?: string): CompanyLink => ({ company: { type: 'company', id }, position })
/**
 * Gives 'mill Buyer' for a link with a position. Without one the join leaves 'mill ' and trim
 * takes off the space.
 */
const linksOf = (id: string) =>
  (links[id] ?? []).map(({ company, position }) => [company.id, position].join(' ').trim())

describe('a contact', () => {
  test('added, a link failed: the next try makes only what is missing, and brings what was changed since', async () => {
    const { save } = openForm(contacts.addContact)
    // Two entries, so the link with b fails at the first and the second try and succeeds at the
    // third.
    refused = ['linkToCompany ann b', 'linkToCompany ann b']
    const contact = { last_name: 'Abel', links: [{ id: 'a' }, { id: 'b' }] }
    expect(await save({ contact })).toMatchObject({
      hasFailed: true,
      sent: ['add', 'linkToCompany ann a', 'linkToCompany ann b'],
      told: [expect.stringContaining('Already added: Abel.'), expect.any(String)],
    })
    // Neither the add nor the link with a is sent again, as both succeeded the first time.
    expect(await save({ contact })).toMatchObject({ hasFailed: true, sent: ['linkToCompany ann b'] })
    // Since the last try the name has changed and a has been removed. The contact that exists gets
    // an update instead of a second add, a is unlinked, and b is still to be linked.
    const changed = { last_name: 'Abels', links: [{ id: 'a', isRemoved: true }, { id: 'b' }] }
    expect(await save({ contact: changed })).toMatchObject({
      hasFailed: false,
      sent: ['update ann', 'unlinkFromCompany ann a', 'linkToCompany ann b'],
    })
  })

  test('keeps every link that the user has left alone, also another function at the same company', async () => {
    const { save } = openForm(contacts.updateContact)
    links['ann'] = [linkTo('mill', 'Owner'), linkTo('mill', 'Buyer'), linkTo('moved', 'Buyer'), linkTo('left')]
    // Doesn't mention mill, so both functions there must survive. Of the others, one gets a new
    // position, one goes and one comes.
    const changed = [{ id: 'moved', position: 'Owner' }, { id: 'left', isRemoved: true }, { id: 'new' }]
    expect(await save({ before: {}, contact: { id: 'ann', links: changed } })).toMatchObject({ hasFailed: false })
    expect(linksOf('ann').sort()).toEqual(['mill Buyer', 'mill Owner', 'moved Owner', 'new'])
    // The service holds all of this by now, so the same save sends nothing, not even an unlink for
    // the link that has gone.
    expect(await save({ before: {}, contact: { id: 'ann', links: changed } })).toMatchObject({ sent: [] })
  })

  // A changed function is unlinked and then linked anew. When the unlink is refused, Buyer was
  // never gone. When the link as Owner is refused, Buyer is put back. When that is refused as
  // well, no link is left, and the error has to say which one was lost.
  test.each([
    ['a refused unlink', ['unlinkFromCompany ann mill'], ['mill Buyer'], ['Refused']],
    ['a refused link', ['linkToCompany ann mill'], ['mill Buyer'], ['Refused']],
    [
      'two refused links',
      ['linkToCompany ann mill', 'linkToCompany ann mill'],
      [],
      [expect.stringContaining('link with Company mill could not be restored'), 'Refused'],
    ],
  ])(
    'a function that can not be changed stays as it was, or the lost link is told: %s',
    async (_, calls, left, told) => {
      const { save, dispatch } = openForm(contacts.updateContact)
      dispatch(companies.fetchCompanies.success([makeCompany('mill')]))
      links['ann'] = [linkTo('mill', 'Buyer')]
      refused = calls
      const change = { before: {}, contact: { id: 'ann', links: [{ id: 'mill', position: 'Owner' }] } }
      expect(await save(change)).toMatchObject({ hasFailed: true, told })
      expect(linksOf('ann')).toEqual(left)
      // The refusals are used up, so the same change now succeeds, whether the first try left
      // Buyer in place or no link at all.
      expect(await save(change)).toMatchObject({ hasFailed: false })
      expect(linksOf('ann')).toEqual(['mill Owner'])
    },
  )

  test('a link that is gone already counts as undone', async () => {
    const { save } = openForm(contacts.unlinkContactFromCompany)
    // Ann is linked with another company only, so there is no link with mill to take away, and the
    // save must still succeed.
    links['ann'] = [linkTo('other')]
    expect(await save({ contactId: 'ann', unlinkedCompanies: [{ id: 'mill' }] })).toMatchObject({ hasFailed: false })
  })
})

describe('a company', () => {
  test('added, a link failed: no second company, and no link twice', async () => {
    const { save } = openForm(companies.addCompany)
    refused = ['linkToCompany ann mill']
    const company = { name: 'The Mill', links: [{ id: 'ann' }, { id: 'bob' }] }
    // A refused link doesn't hold up the next one: bob is linked although ann came first and
    // failed.
    expect(await save({ company })).toMatchObject({
      hasFailed: true,
      sent: ['add', 'linkToCompany ann mill', 'linkToCompany bob mill'],
    })
    expect(await save({ company })).toMatchObject({ hasFailed: false, sent: ['linkToCompany ann mill'] })
  })

  test('a contact who is added, removed and added again between failed tries is linked', async () => {
    const { save } = openForm(companies.updateCompany)
    links['bob'] = [linkTo('mill')]
    // Refuses bob's unlink in the first two saves. Both fail for that reason, while ann's link is
    // changed each time.
    refused = Array(2).fill('unlinkFromCompany bob mill')
    const saveWith = (isRemoved: boolean) =>
      save({
        before: {},
        company: {
          id: 'mill',
          links: [
            { id: 'ann', isRemoved },
            { id: 'bob', isRemoved: true },
          ],
        },
      })
    expect(await saveWith(false)).toMatchObject({
      hasFailed: true,
      sent: ['linkToCompany ann mill', expect.any(String)],
    })
    expect(await saveWith(true)).toMatchObject({
      hasFailed: true,
      sent: ['unlinkFromCompany ann mill', expect.any(String)],
    })
    expect(await saveWith(false)).toMatchObject({ hasFailed: false })
    // Ann was linked, unlinked and linked again. Remembering only that her link was made in the
    // first try would have left her without one.
    expect([linksOf('ann'), linksOf('bob')]).toEqual([['mill'], []])
  })
})
