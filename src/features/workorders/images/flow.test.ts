/*
 * Drives the editor by actions and checks how pictures are uploaded, downloaded and removed
 * against a test service. `holdCalls` leaves calls open, so that a test decides when and how each
 * is answered; `hold` and `service.answers` set what the service gives from then on. The outcome
 * is read from the calls that the service got, the toasts and the editor's feed. Downloads and
 * files are mocked, and share the variables at the top.
 */
import { baseRoute, hold, holdCalls, makeWorkOrder, openEditor } from '@/features/workorders/testEditor'
import { call as mockCall } from '@/core/kit/flow'
import { refuse, service } from '@/core/kit/testService'
import { isRenewalAwaited, leaveWritesBehind } from '@/core/kit/writes'
import { selectToasts } from '@/core/toasts/selectors'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { actionCreators as header } from '@/features/workorders/header/actions'
import { actionCreators } from '@/features/workorders/images/actions'
import { deleteFile } from '@/platform/temporaryFiles'
import { actionCreators as workOrders } from '@/records/workOrders/actions'

// The bytes of a file are its own uri here, so two files hold the same picture exactly when their
// uris are equal: an upload of 'a' matches a stored picture at location 'a'.
jest.mock('@/platform/temporaryFiles', () => ({ readAsBase64: async (uri: string) => uri, deleteFile: jest.fn() }))
/**
 * Every download waits for this promise. A test that swaps it for an open one must resolve it
 * before it ends, or later downloads would hang. The prefix 'mock' lets the hoisted factories of
 * jest.mock refer to it.
 */
let mockLine = Promise.resolve()
const mockDownloads: string[] = []
// Emptied in place, since the mock keeps writing to this same array.
beforeEach(() => void mockDownloads.splice(0))
jest.mock('@/core/transfers', () => ({
  downloadFile: (address: string) =>
    mockCall(async () => {
      mockDownloads.push(address)
      await mockLine
      return address === 'broken' ? Promise.reject(new Error('404')) : { uri: address }
    }),
}))

const add = (...uris: string[]) =>
  actionCreators.addImages(uris.map((uri) => ({ uri, name: uri, type: 'image/jpeg', size: 1 })))
const made = (id: string) => ({ data: { id } })
const stored = (...locations: string[]) => ({ images: locations.map((location) => ({ id: location, location })) })

// 'a' fails, 'b' succeeds and the second batch with 'c' fails, so the retry sends only 'a' and
// 'c': five uploads for three pictures.
test('batches queue, and what failed can be sent again', async () => {
  const editor = await openEditor()
  const attach = holdCalls('workOrders.attachImage')
  await editor.act(add('a', 'b'), add('c'))
  expect(editor.toasts()).toEqual(['Uploading picture 1 of 2'])
  await attach.refuse()
  expect(editor.toasts()).toEqual(['Uploading picture 2 of 2'])
  await attach.accept(made('B'))
  await attach.refuse()
  expect(editor.toasts()).toEqual(['2 pictures failed to upload'])
  await editor.retry()
  await attach.accept(made('A'))
  await attach.accept(made('C'))

  expect(service.fieldsOf('workOrders.attachImage')).toEqual(
    ['a', 'b', 'c', 'a', 'c'].map((bytes) => ({ id: 'w', image: `data:image/png;base64,${bytes}` })),
  )
  expect(editor.feed().images?.map(({ uri }) => uri)).toEqual(['a', 'b', 'c'])
  expect(editor.toasts().at(-1)).toBe('Pictures successfully uploaded')
})

test('no other screen waits for the pictures, also while their work order is being finalized', async () => {
  const editor = await openEditor()
  const attach = holdCalls('workOrders.attachImage')
  await editor.act(add('a'), workOrders.finalizeWorkOrder.request({ id: 'w' }))
  leaveWritesBehind()
  expect(isRenewalAwaited()).toBe(false)
  await attach.accept(made('A'))
  expect(service.fieldsOf('workOrders.finalize')).toHaveLength(1)
})

test('a late picture stays out of the draft that is open by then, and no file stays behind', async () => {
  const editor = await openEditor(stored('shown'))
  const attach = holdCalls('workOrders.attachImage')
  // Leaves the draft while its upload is still open. The file of 'late' has to outlast this, as
  // the service doesn't have it yet.
  await editor.act(add('late'), draft.clearStore())
  await editor.open(makeWorkOrder('other'))
  await attach.accept(made('L'))
  expect(editor.feed().feedSections).toEqual([])
  // Leaving 'other' clears the files of every draft, also that of 'late' in 'w', which has its
  // answer by now.
  await editor.act(draft.clearStore())
  expect(deleteFile).toHaveBeenCalledWith('shown')
  expect(deleteFile).toHaveBeenCalledWith('late')
})

test('a picture that cannot be downloaded, or removed, is told', async () => {
  const editor = await openEditor(stored('a', 'broken', 'b', 'c'))
  service.answers['workOrders.deleteImage'] = ({ file_id }: { file_id: string }) =>
    file_id === 'b' ? refuse('Locked') : {}
  // The second request for 'a' waits its turn, finds the picture removed already and makes no
  // call: three calls for four ids.
  await editor.act(actionCreators.removeImages(['a', 'b', 'c']), actionCreators.removeImages(['a']))
  expect(service.fieldsOf('workOrders.deleteImage')).toHaveLength(3)
  expect(editor.toasts()).toEqual(['1 picture failed to download', 'Locked'])
  await editor.act(draft.clearStore())
  expect(editor.toasts()).toEqual([expect.stringMatching(/Locked$/)])
})

test('a picture that somebody else removes while it is being downloaded stays away', async () => {
  let arrive = () => {}
  mockLine = new Promise((resolve) => (arrive = resolve))
  const editor = await openEditor(stored('old'))
  // From here the service has 'w' without the picture, and the change of the title makes the
  // editor notice it while the download is still open.
  hold(makeWorkOrder('w'))
  await editor.act(header.setTitle.request({ title: 'A' }))
  arrive()
  await editor.act()
  expect(editor.feed().images).toEqual([])
  expect(deleteFile).toHaveBeenCalledWith('old')
})

test('a picture that arrives while its draft is read again is in the editor', async () => {
  const editor = await openEditor()
  const [attach, info] = [holdCalls('workOrders.attachImage'), holdCalls('workOrders.info')]
  await editor.act(add('late'), draft.clearStore(), workOrders.showDraftWorkOrderRequest({ id: 'w', baseRoute }))
  await attach.accept(made('L'))
  // Two versions of 'w' are in play: the open read is answered below as the order was before the
  // upload, while any later read lists 'L'. The older answer must not lose the picture.
  service.answers['workOrders.info'] = () => ({ data: makeWorkOrder('w', { images: [{ id: 'L', location: 'late' }] }) })
  await info.accept({ data: makeWorkOrder('w') })
  expect(editor.feed()).toMatchObject({ images: [{ uri: 'late' }], feedSections: ['images'] })
})

test('while an upload has no answer, a colleague’s picture is still shown when the draft is opened', async () => {
  const editor = await openEditor()
  service.answers['workOrders.attachImage'] = () => new Response('', { status: 504 })
  await editor.act(add('a'), draft.clearStore())
  service.answers['workOrders.attachImage'] = () => made('A')
  await editor.open(makeWorkOrder('w', stored('theirs')))
  // At first 'theirs' could be the unanswered upload, so it is held back until its bytes turn out
  // to differ from those of 'a'.
  expect(editor.feed().images?.map(({ uri }) => uri)).toEqual(['a', 'theirs'])
})

test('a change elsewhere downloads no picture twice', async () => {
  let arrive = () => {}
  mockLine = new Promise((resolve) => (arrive = resolve))
  const editor = await openEditor(stored('a', 'b'))
  await editor.act(draft.downloadImages({ id: 'w' }))
  arrive()
  await editor.act()
  expect(mockDownloads).toEqual(['a', 'b'])
})

// With 'a' on the service the bytes match, and the first upload counts as arrived. With other
// bytes 'a' is uploaded a second time, and the colleague's picture keeps the draft from being
// finalized.
test.each([
  { onService: ['a'], uploads: 1, outcome: 'done' },
  // Nobody has seen that one yet.
  { onService: ['a colleague’s'], uploads: 2, outcome: 'failed' },
])(
  'after a lost answer, with $onService on the service, it takes $uploads upload(s)',
  async ({ onService, uploads, outcome }) => {
    const editor = await openEditor()
    service.answers['workOrders.attachImage'] = () => new Response('', { status: 504 })
    await editor.act(add('a'))
    service.answers['workOrders.attachImage'] = () => made('A')
    hold(makeWorkOrder('w', stored(...onService)))
    expect(await editor.ask(workOrders.finalizeWorkOrder, { id: 'w' })).toBe(outcome)
    expect(service.fieldsOf('workOrders.attachImage')).toHaveLength(uploads)
  },
)

test('a picture that somebody else removes is not sent again, though its upload had no answer', async () => {
  const editor = await openEditor()
  service.answers['workOrders.attachImage'] = () => new Response('', { status: 504 })
  await editor.act(add('a'))
  // The service has our upload after all. Reading this pairs the file with the picture, so that
  // its absence afterwards means a removal and not a lost upload.
  hold(makeWorkOrder('w', { ...stored('a'), description: 'Theirs' }))
  await editor.act(header.setTitle.request({ title: 'Ours' }))
  hold(makeWorkOrder('w'))
  await editor.act(draft.sendAgain('w'))
  expect(service.fieldsOf('workOrders.attachImage')).toHaveLength(1)
})

test('whoever adds pictures to a work order that somebody else has made final hears of it each time, once', async () => {
  const editor = await openEditor()
  service.answers['workOrders.attachImage'] = () => refuse()
  hold(makeWorkOrder('w', { state: 'finalized' }))
  // Two pictures are refused in each round but only one toast is added, and the second round is
  // told although the draft has ended by then.
  for (const times of [1, 2]) {
    await editor.act(add('a', 'b'))
    expect(editor.toasts()).toEqual(Array(times).fill('The work order was already finalised.'))
  }
})

test('finalizing waits for a picture, and tries once more when that fails', async () => {
  const editor = await openEditor()
  const attach = holdCalls('workOrders.attachImage')
  await editor.act(add('a'), workOrders.finalizeWorkOrder.request({ id: 'w' }))
  await attach.refuse()
  expect(editor.toasts()).toEqual(['Uploading picture 1 of 1'])
  expect(service.fieldsOf('workOrders.finalize')).toEqual([])
  await attach.accept(made('A'))
  expect(service.fieldsOf('workOrders.finalize')).toHaveLength(1)
})

test('a picture that is refused every time stops finalizing, but costs no signature', async () => {
  const editor = await openEditor({ title: 'Boiler' })
  service.answers['workOrders.attachImage'] = () => refuse()
  const signed = { id: 'w', signature: 'signed' }
  await editor.act(add('a'), workOrders.finalizeWorkOrder.request(signed))
  await editor.act(draft.clearStore())
  // Presses the button of the toast, once its text is as expected: the same offer changes from
  // 'Retry' to 'Finalise anyway' after another refusal.
  const press = (text: string) => {
    const offer = selectToasts(editor.getState()).find(({ title }) => title?.includes('not finalised'))
    expect(offer).toMatchObject({ title: expect.stringMatching(/1 picture failed to upload$/), customActionText: text })
    offer?.customAction?.()
    return editor.act()
  }
  await press('Retry')
  expect(service.fieldsOf('workOrders.finalize')).toEqual([])
  await press('Finalise anyway')
  expect(service.fieldsOf('workOrders.finalize')).toEqual([signed])
  expect(editor.toasts()).toEqual(['Work order ‘Boiler’ is finalised'])
})
