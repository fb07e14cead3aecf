/*
 * Drives the scanner's flow in a test store, with the upload, the deletion of photos and the
 * screens mocked, and the API answering from service.answers. A test scans a card, dispatches what
 * the user would choose and lets the work settle. It then checks the state, the fields that were
 * sent and the screens that were asked for. Answers that are held back let a test act while a
 * request is still under way.
 */
import { heldBack, refuse, service, settle } from '@/core/kit/testService'
import { isRenewalAwaited, leaveWritesBehind } from '@/core/kit/writes'
import { postForm } from '@/platform/fileTransfers'
import { deleteFile } from '@/platform/temporaryFiles'
import { createRecordStore } from '@/records/kit/testStore'
import { actionCreators as actions } from './actions'
import { toCardValues } from './card'
import { watchBusinessCardScanner } from './flow'
import { showSavedContact, showVerify } from './navigation'
import { selectBusinessCardScanner } from './selectors'
import { contactReducer } from './slice'

jest.mock('@/platform/settings', () => ({ settings: { cardReaderOrigin: 'https://reader.test' } }))
jest.mock('@/platform/fileTransfers', () => ({ postForm: jest.fn() }))
jest.mock('@/platform/temporaryFiles', () => ({ deleteFile: jest.fn() }))
jest.mock('./navigation', () => ({ showScanning: jest.fn(), showVerify: jest.fn(), showSavedContact: jest.fn() }))

// This forgets the calls but not the replies queued with the Once variants, so a test must use up
// what it queues or the next test gets it.
beforeEach(() => jest.clearAllMocks())

/**
 * The meta part has to be there: readReply throws without it, and a readable contact would still
 * end as service_unavailable.
 */
const card = (contact: object) => JSON.stringify({ data: { contact, meta: { company: 'Mill' } } })

const noCard = { companyName: null, jobPosition: null, suspiciousFields: null }

/** The user may not see companies, so a card is saved as soon as the contact is chosen. */
function start() {
  const { run, dispatch, getState } = createRecordStore({ contact: contactReducer })
  void run(watchBusinessCardScanner)
  // Dispatches all its actions before anything settles, so a second action meets the first one's
  // request still under way. Call act twice where the first must be finished.
  async function act(...done: Parameters<typeof dispatch>[0][]) {
    for (const action of done) dispatch(action)
    await settle()
  }
  // The reply is queued before the dispatch, because the upload starts on that action.
  function scan(body: string, status = 200) {
    jest.mocked(postForm).mockResolvedValueOnce({ status, body })
    return act(actions.scanFrontSideRequest({ uri: 'photo' }))
  }
  return { act, scan, state: () => selectBusinessCardScanner(getState()) }
}

// The first two replies have the right shape, but textOf turns '' into undefined and the email row
// is dropped, so no contact field is left. The others fail earlier, on the status, on the lacking
// meta, and on text that isn't JSON.
test.each([
  [card({ first_name: '', telephones: [], emails: [{ type: 'work', email: '' }] }), 200, 'unable_to_read'],
  [card({}), 200, 'unable_to_read'],
  [card({ last_name: 'Abel' }), 500, 'service_unavailable'],
  ['{"data":{"contact":{"last_name":"Abel"}}}', 200, 'service_unavailable'],
  ['<html>', 200, 'service_unavailable'],
])('the reply %s with status %s is %s', async (body, status, errorType) => {
  const { scan, state } = start()
  await scan(body, status)
  expect(state()).toMatchObject({ errorType, isSending: false, scannedContact: null })
  expect(showVerify).not.toHaveBeenCalled()
  expect(deleteFile).toHaveBeenCalledWith('photo')
})

test('nothing follows a cancelled upload', async () => {
  const { act, state } = start()
  const before = state()
  // The upload stays open until release, so the cancel comes first and the card arrives when
  // nobody waits for it.
  const reply = heldBack({})
  jest
    .mocked(postForm)
    .mockReturnValueOnce(reply.answer().then(() => ({ status: 200, body: card({ last_name: 'A' }) })))
  await act(actions.scanFrontSideRequest({ uri: 'photo' }), actions.cancelScanFrontSide())
  reply.release()
  await settle()
  expect(state()).toEqual(before)
  expect(showVerify).not.toHaveBeenCalled()
  expect(deleteFile).toHaveBeenCalledWith('photo')
})

test('a save that outlasts its scan leaves the next card alone', async () => {
  const { act, scan, state } = start()
  const added = heldBack({ data: { id: 'first' } })
  service.answers['contacts.add'] = added.answer
  await scan(card({ last_name: 'Abel' }))
  // The second save comes while the first is pending, and selectIsSaving drops it. That is why
  // Abel stands just once in the list of adds below.
  await act(actions.saveBusinessCardAsNewContact(), actions.saveBusinessCardAsNewContact())
  // The new front photo marks Abel's scan as over while its add is still held back. When the
  // answer comes, that save may neither open a contact nor report to the store, which holds Bos by
  // then.
  await scan(card({ last_name: 'Bos' }))
  added.release()
  await settle()
  expect(showSavedContact).not.toHaveBeenCalled()

  // A refused save must take isSubmitting back to false, or the guard in saveCard would drop the
  // next try as well.
  service.answers['contacts.add'] = () => refuse()
  await act(actions.saveBusinessCardAsNewContact())
  expect(state()).toMatchObject({ isSubmitting: false, error: expect.any(Error) })
  service.answers['contacts.add'] = () => ({ data: { id: 'second' } })
  await act(actions.saveBusinessCardAsNewContact())
  // One add for Abel, then two for Bos: the refused one gave no id, so the next try adds again and
  // has nothing to update.
  expect(service.fieldsOf('contacts.add')).toMatchObject(['Abel', 'Bos', 'Bos'].map((last_name) => ({ last_name })))
  expect(jest.mocked(showSavedContact).mock.calls).toEqual([['second']])
})

test.each([
  ['a new contact', actions.saveBusinessCardAsNewContact(), { website: null, emails: [] }],
  [
    'a known contact',
    actions.mergeBusinessCardWithExistingContact({ contact: { id: 'ann', telephones: [], emails: [] } }),
    { website: 'old.be', emails: [{ type: 'primary', email: 'old@a.be' }] },
  ],
])('%s is saved half, and what is cleared then is cleared by the next try', async (_name, choose, cleared) => {
  const { act, scan } = start()
  const stored = { id: 'ann', website: 'old.be', emails: [{ type: 'primary', email: 'old@a.be' }] }
  // The update writes into the stored contact, so a later contacts.info answers with what the
  // first try has left there.
  Object.assign(service.answers, {
    'contacts.add': () => ({ data: { id: 'ann' } }),
    'contacts.info': () => ({ data: stored }),
    'contacts.update': (edit: object) => Object.assign(stored, edit),
    'contacts.linkToCompany': () => refuse(),
  })
  const read = { last_name: 'Abel', website: 'a.be', emails: [{ type: 'primary', email: 'typo@a.be' }], telephones: [] }
  await scan(card(read))
  // The company comes before the contact, because saveCard reads the choices once, as it starts.
  await act(actions.linkBusinessCardToExistingCompany({ companyId: 'mill' }), choose)
  const contact = toCardValues({ ...noCard, contact: { last_name: 'Abel', telephones: [] } })
  await act(actions.submitVerifiedContact({ contact }), choose)
  // Compared with toEqual, as the edit may hold nothing but the cleared fields: the last name is
  // the same in both tries and isn't sent again.
  expect(service.fieldsOf('contacts.update').at(-1)).toEqual({ id: 'ann', ...cleared })
})

test('whoever leaves while the company is added has left the contact behind too', async () => {
  const { act, scan } = start()
  await scan(card({ last_name: 'Abel' }))
  service.answers['contacts.add'] = () => refuse()
  // This refused try leaves the chosen contact in the store. The save with a new company names no
  // contact itself and takes that one.
  await act(actions.saveBusinessCardAsNewContact())
  const company = heldBack({ data: { id: 'mill' } })
  const contact = heldBack({ data: { id: 'abel' } })
  Object.assign(service.answers, { 'companies.add': company.answer, 'contacts.add': contact.answer })
  await act(actions.saveBusinessCardAsNewCompany())
  // At this point the request for the company is out and the one for the contact hasn't been sent
  // yet.
  leaveWritesBehind()
  company.release()
  await settle()
  // The renewal that the company's answer has caused comes too early for the contact.
  await new Promise((resolve) => setTimeout(resolve))
  // One is the refused try, the other the add that follows the company's answer and is still held
  // back.
  expect(service.fieldsOf('contacts.add')).toHaveLength(2)
  expect(isRenewalAwaited()).toBe(true)
  // The held answer is let go so that no save is left running when the test ends.
  contact.release()
  await settle()
})
