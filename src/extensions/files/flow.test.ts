/*
 * Runs the files flow in a test store with the real reducers for files and toasts, while
 * transfers, dialogs and the viewer are mocked. Each test begins with start(), which clears the
 * mocks and the kept blobs, sets the service's answers and loads a list. Then it dispatches
 * requests, lets the flow settle, presses alert buttons by their text, and looks at what was sent,
 * told or left behind. Other answers have to be set after start(), or it overwrites them.
 */
import { heldBack, refuse, service, settle } from '@/core/kit/testService'
import { ask } from '@/core/kit/onRequest'
import { resetState } from '@/core/session/actions'
import { selectToasts } from '@/core/toasts/selectors'
import { toastsReducer } from '@/core/toasts/slice'
import { blobs, keepBlob } from '@/platform/blobs'
import { showAlert } from '@/platform/dialogs'
import { openInViewer } from '@/platform/fileHandOver'
import { mimeTypeOf } from '@/platform/fileNames'
import { openAddress } from '@/platform/links'
import { transfer, transferBlob } from '@/platform/transfer'
import { createRecordStore } from '@/records/kit/testStore'
import { actionCreators } from './actions'
import { watchFilesFlow } from './flow'
import { filesOfSubjectSelectorFactory } from './selectors'
import { filesReducer } from './slice'

// With the Android look the alerts about several files have no help button, which the button lists
// below count on.
jest.mock('@/platform/device', () => ({ isAndroidLook: true }))
jest.mock('@/platform/dialogs', () => ({ showAlert: jest.fn() }))
jest.mock('@/platform/fileHandOver', () => ({ openInViewer: jest.fn() }))
jest.mock('@/platform/links', () => ({ openAddress: jest.fn(async () => {}) }))
jest.mock('@/platform/locale', () => ({ getDeviceLanguage: () => 'nl-BE' }))
jest.mock('@/platform/settings', () => ({ settings: { helpOrigin: 'https://help.test' } }))
jest.mock('@/platform/transfer', () => ({ transfer: jest.fn(), transferBlob: jest.fn() }))

const subject = { type: 'contact', id: '7' } as const
const LIMIT = 20 * 1024 * 1024

/**
 * The size is overwritten after the blob is kept, so a file can claim 20 MB with a few bytes in
 * it. The default is exactly the limit, which is still accepted.
 */
const pick = (name: string, size = LIMIT) => ({ ...keepBlob(new Blob([name]), { name, type: mimeTypeOf(name) }), size })

async function start() {
  jest.clearAllMocks()
  blobs.clear()
  // A name with "full" in it gets an address from the service and then fails with status 507 as
  // its bytes are sent, whereas refused.pdf gets no address at all.
  jest
    .mocked(transfer)
    .mockImplementation(async (address) => new Response('', { status: /full/.test(address) ? 507 : 200 }))
  service.answers['files.list'] = () => ({ data: [{ id: '1', name: 'taken.pdf' }] })
  service.answers['files.upload'] = ({ name }: { name: string }) =>
    name === 'refused.pdf' ? refuse() : { data: { location: `https://files.test/${name}` } }
  const store = createRecordStore({ files: filesReducer, toasts: toastsReducer })
  void store.run(watchFilesFlow)
  // This puts taken.pdf in the list, so each test starts with one name in use and one files.list
  // call made.
  store.dispatch(actionCreators.fetchFiles.request({ subject }))
  await settle()
  return {
    ...store,
    async upload(...files: ReturnType<typeof pick>[]) {
      // The subject gets a name on top, as a whole record would have, to show that just type and
      // id go out.
      store.dispatch(actionCreators.uploadFiles.request({ subject: { ...subject, ...{ name: 'Anna' } }, files }))
      await settle()
    },
    toasts: () => [...selectToasts(store.getState())].map(({ title }) => title),
  }
}

const lastAlert = () => jest.mocked(showAlert).mock.lastCall?.[0]
const sentNames = () => service.fieldsOf('files.upload').map((fields) => (fields as { name: string }).name)

async function press(text: string) {
  lastAlert()
    ?.buttons?.find((button) => button.text === text)
    ?.onPress?.()
  await settle()
}

test('a listed name loses the marks that would hide its real end', async () => {
  const app = await start()
  // The mark after "inv" turns the writing direction, so that "fdp.exe" reads as "exe.pdf" and the
  // program looks like a PDF named invexe.pdf.
  service.answers['files.list'] = () => ({ data: [{ id: '1', name: 'inv\u202efdp.exe' }] })
  app.dispatch(actionCreators.fetchFiles.request({ subject }))
  await settle()
  expect(filesOfSubjectSelectorFactory(subject).selectRows(app.getState())).toMatchObject([{ name: 'invfdp.exe' }])
})

describe('an upload', () => {
  test('sends only the reference of its subject, tells its result, reloads the list and leaves no file', async () => {
    const app = await start()
    await app.upload(pick('a.pdf'), pick('b.JPG'))
    expect(service.fieldsOf('files.upload')).toEqual([
      { subject, name: 'a.pdf' },
      { subject, name: 'b.JPG' },
    ])
    expect(app.toasts()).toEqual(['2 files uploaded'])
    expect(service.fieldsOf('files.list')).toHaveLength(2)
    expect(blobs.size).toBe(0)
  })

  test('counts a refused address and refused bytes as failures, with the reason that the service gave', async () => {
    const app = await start()
    await app.upload(pick('a.pdf'), pick('refused.pdf'), pick('full.pdf'))
    // Both failures count, but just the refusal brings a reason from the service; the 507 adds no
    // text.
    expect(app.toasts()).toEqual(['2 files failed to upload. Refused'])
    expect(blobs.size).toBe(0)
  })

  test('ends with the session: its transfer stops, and no file or list stays', async () => {
    const app = await start()
    jest.mocked(transfer).mockReturnValue(new Promise(() => {}))
    await app.upload(pick('a.pdf'))
    expect(app.toasts()).toEqual(['Uploading 1 file'])
    app.dispatch(resetState())
    // Nothing is settled after the reset, so the transfer, toasts, blobs and list must be gone
    // within the dispatch itself.
    expect(jest.mocked(transfer).mock.lastCall?.[1].signal?.aborted).toBe(true)
    expect([app.toasts(), blobs.size, app.getState().files.size]).toEqual([[], 0, 0])
  })

  test('takes its names until the list shows them, but for those that failed', async () => {
    const app = await start()
    let arrive = (_reply: Response) => {}
    jest.mocked(transfer).mockReturnValueOnce(new Promise((resolve) => (arrive = resolve)))
    // As long as the list can't be loaded, a.pdf stays taken even after its upload has succeeded.
    service.answers['files.list'] = () => refuse()
    await app.upload(pick('a.pdf'), pick('full.pdf'))
    // The first upload is still held back, so its a.pdf is already in use and the question comes.
    await app.upload(pick('a.pdf'))
    await press('Cancel upload')
    arrive(new Response(''))
    await settle()
    // Now a.pdf is uploaded but not listed, so it is asked about; full.pdf failed, so its name is
    // free and it is sent again.
    await app.upload(pick('a.pdf'), pick('full.pdf'))
    await press('Skip this file')
    expect(showAlert).toHaveBeenCalledTimes(2)
    expect(sentNames()).toEqual(['a.pdf', 'full.pdf', 'full.pdf'])

    // Somebody has deleted it since.
    service.answers['files.list'] = () => ({ data: [] })
    app.dispatch(actionCreators.fetchFiles.request({ subject }))
    await settle()
    await app.upload(pick('a.pdf'))
    expect(sentNames().at(-1)).toBe('a.pdf')
  })

  const tooLarge = LIMIT + 1
  // Each row has the picked names with their sizes, the text to be found in the alert, its buttons
  // in order, and the names sent once the first button is pressed. Types are counted once: two
  // .exe and one .mp4 make two types but three files. One type keeps the singular "Skip
  // unsupported file" even with two files of it.
  test.each([
    [{ 'taken.pdf': 1 }, /renaming 'taken.pdf'/, ['Cancel upload'], []],
    [{ 'a.exe': 1 }, /‘.exe’ isn’t supported/, ['Learn more', 'cancel'], []],
    [{ 'a.pdf': tooLarge }, /Your file is '20'mb/, ['cancel'], []],
    [{ 'a.exe': tooLarge }, /'.exe' is not supported and we only allow/, ['Learn more', 'cancel'], []],
    [{ 'taken.pdf': 1, 'a.pdf': 1 }, /renaming 'taken.pdf'/, ['Skip this file', 'Cancel upload'], ['a.pdf']],
    [
      { 'a.exe': 1, 'b.exe': 1, 'c.mp4': 1, 'd.png': 1 },
      /‘.exe, .mp4’ aren’t supported.* 3 files won't/,
      ['Skip unsupported files', 'Cancel upload'],
      ['d.png'],
    ],
    [
      { 'a.mp4': 1, 'b.mp4': 1, 'c.png': 1 },
      /‘.mp4’ isn’t supported.* a.mp4, b.mp4 won't/,
      ['Skip unsupported file', 'Cancel upload'],
      ['c.png'],
    ],
    [{ 'a.png': 1, 'b.png': 25.5 * 1024 * 1024 }, /'25.5'mb/, ['Skip unsupported file', 'Cancel upload'], ['a.png']],
    [{ 'a.exe': tooLarge, 'b.png': tooLarge }, / 2 files won’t/, ['Skip unsupported files', 'Cancel upload'], []],
  ])('of %j asks first', async (sizes, message, buttons, sentAfterFirstButton) => {
    const app = await start()
    await app.upload(...Object.entries(sizes).map(([name, size]) => pick(name, size)))
    expect(lastAlert()?.message).toMatch(message)
    expect(lastAlert()?.buttons?.map(({ text }) => text)).toEqual(buttons)
    expect(sentNames()).toEqual([])

    await press(buttons[0]!)
    expect(sentNames()).toEqual(sentAfterFirstButton)
    // No row sends more than one file, so the number of names is also the number of toasts: one
    // after an upload, none when nothing was sent.
    expect(app.toasts()).toHaveLength(sentAfterFirstButton.length)
    expect(blobs.size).toBe(0)
  })

  test('that is cancelled sends not even its good files', async () => {
    const app = await start()
    await app.upload(pick('a.exe'), pick('b.pdf'))
    await press('Cancel upload')
    expect([sentNames(), app.toasts(), blobs.size]).toEqual([[], [], 0])
  })

  test("offers help in the phone's language", async () => {
    await (await start()).upload(pick('a.exe'))
    await press('Learn more')
    expect(openAddress).toHaveBeenCalledWith(expect.stringMatching('^https://help.test/nl/support/'))
  })
})

test('a contact and a company with the same id have their own pages, in the order of the service', async () => {
  const app = await start()
  const company = { type: 'company', id: '7' } as const
  // The ids run from 200 down to 101, so sorting them would show. The second page repeats 101,
  // which must appear once, and its two rows are too few for another page to follow.
  const ids = Array.from({ length: 100 }, (_, place) => String(200 - place))
  service.answers['files.list'] = ({ page }: { page: { number: number } }) => ({
    data: (page.number === 1 ? ids : ['101', '3']).map((id) => ({ id, name: id })),
  })
  const list = filesOfSubjectSelectorFactory(company)
  for (const number of [1, 2]) {
    app.dispatch(actionCreators.fetchFiles.request({ subject: company, page: { number } }))
    await settle()
    expect(list.selectMayHaveMore(app.getState())).toBe(number === 1)
  }
  expect(list.selectRows(app.getState()).map(({ id }) => id)).toEqual([...ids, '3'])
  expect(filesOfSubjectSelectorFactory(subject).selectRows(app.getState())).toMatchObject([{ name: 'taken.pdf' }])
})

describe('nothing opens, and nothing stays on the device,', () => {
  const file = { id: '1', name: 'taken.pdf', mimeType: 'application/pdf', updatedAt: '' }
  const open = () => ask(actionCreators.openFile, { subject, file })

  // The second address would answer 200 with bytes, so its failure must come from the address and
  // not from the transfer.
  test.each([
    ['an error page', 'https://files.test/1', 403],
    ['an address on the phone itself', 'file:///data/tokens', 200],
  ])('for %s', async (_what, location, status) => {
    const app = await start()
    service.answers['files.download'] = () => ({ data: { location } })
    jest.mocked(transferBlob).mockResolvedValue(new Response('bytes', { status }))
    expect(await app.run(open)).toHaveProperty('error')
    expect(openInViewer).not.toHaveBeenCalled()
    expect(blobs.size).toBe(0)
  })

  test('when the file arrives after the user has left', async () => {
    const app = await start()
    const bytes = heldBack({})
    service.answers['files.download'] = () => ({ data: { location: 'https://files.test/1' } })
    jest.mocked(transferBlob).mockImplementation(() => bytes.answer().then(() => new Response('bytes')))
    void app.run(open)
    await settle()
    expect(transferBlob).toHaveBeenCalled()
    // The user leaves while the bytes are still held back; released first, the file would open.
    app.dispatch(actionCreators.stopOpening(subject))
    bytes.release()
    await settle()
    expect(openInViewer).not.toHaveBeenCalled()
    expect(blobs.size).toBe(0)
  })
})
