import { holdCalls, makeWorkOrder, openEditor } from '@/features/workorders/testEditor'
import { call as mockCall } from '@/core/kit/flow'
import { refuse, service } from '@/core/kit/testService'
import { actionCreators as draft } from '@/features/workorders/draft/actions'
import { actionCreators } from '@/features/workorders/images/actions'
import { deleteFile } from '@/platform/temporaryFiles'
import { actionCreators as workOrders } from '@/records/workOrders/actions'

jest.mock('@/platform/temporaryFiles', () => ({ readAsBase64: async (uri: string) => uri, deleteFile: jest.fn() }))
jest.mock('@/core/transfers', () => ({
  downloadFile: (address: string) =>
    mockCall(async () => (address === 'broken' ? Promise.reject(new Error('404')) : { uri: address })),
}))

const add = (...uris: string[]) =>
  actionCreators.addImages(uris.map((uri) => ({ uri, name: uri, type: 'image/jpeg', size: 1 })))
const made = (id: string) => ({ data: { id } })
const stored = (...locations: string[]) => ({ images: locations.map((location) => ({ id: location, location })) })

test('batches queue, and what failed can be sent again', async () => {
  const editor = await openEditor()
  const attach = holdCalls('workOrders.attachImage')
  await editor.act(add('a', 'b'), add('c'))
  expect(editor.toasts()).toEqual(['Uploading picture 1 of 2'])
  await attach.refuse()
  expect(editor.toasts()).toEqual(['Uploading picture 2 of 2'])
  await attach.accept(made('B'))
  await attach.refuse()
  expect(editor.toasts()).toEqual(['1 picture failed to upload', '1 picture failed to upload'])
  await editor.retry()
  await attach.accept(made('C'))

  expect(service.fieldsOf('workOrders.attachImage')).toEqual(
    ['a', 'b', 'c', 'c'].map((bytes) => ({ id: 'w', image: `data:image/png;base64,${bytes}` })),
  )
  expect(editor.feed().images).toEqual([
    { id: 'B', uri: 'b' },
    { id: 'C', uri: 'c' },
  ])
  expect(editor.toasts().at(-1)).toBe('Picture successfully uploaded')
})

test('a late picture stays out of the draft that is open by then, and no file stays behind', async () => {
  const editor = await openEditor(stored('shown'))
  const attach = holdCalls('workOrders.attachImage')
  await editor.act(add('late'), draft.clearStore())
  await editor.open(makeWorkOrder('other'))
  await attach.accept(made('L'))
  expect(editor.feed().feedSections).toEqual([])
  expect(deleteFile).toHaveBeenCalledWith('shown')
  expect(deleteFile).toHaveBeenCalledWith('late')
})

test('a picture that cannot be downloaded, or removed, is told', async () => {
  const editor = await openEditor(stored('a', 'broken', 'b', 'c'))
  service.answers['workOrders.deleteImage'] = ({ file_id }: { file_id: string }) =>
    file_id === 'b' ? refuse('Locked') : {}
  await editor.act(actionCreators.removeImages(['a', 'b', 'c']), actionCreators.removeImages(['a']))
  expect(service.fieldsOf('workOrders.deleteImage')).toHaveLength(3)
  expect(editor.feed().images).toEqual([{ id: 'b', uri: 'b' }])
  expect(editor.toasts()).toEqual(['1 picture failed to download', 'Locked'])
  await editor.act(draft.clearStore())
  expect(editor.toasts()).toEqual(['Locked'])
})

test('trying to finalize again brings along the picture that failed, once', async () => {
  const editor = await openEditor()
  const attach = holdCalls('workOrders.attachImage')
  await editor.act(add('a'), workOrders.finalizeWorkOrder.request())
  await attach.refuse()
  await editor.act(workOrders.finalizeWorkOrder.request())
  expect(editor.toasts()).toEqual(['Uploading picture 1 of 1'])
  expect(service.fieldsOf('workOrders.finalize')).toEqual([])
  await attach.accept(made('A'))
  expect(service.fieldsOf('workOrders.finalize')).toHaveLength(1)
})

test.each(['done', 'failed'])('finalizing waits for a picture, and is %s with it', async (outcome) => {
  const editor = await openEditor()
  const attach = holdCalls('workOrders.attachImage')
  await editor.act(add('a'))
  const finalized = editor.ask(workOrders.finalizeWorkOrder, undefined)
  await editor.act()
  expect(service.fieldsOf('workOrders.finalize')).toEqual([])
  await (outcome === 'done' ? attach.accept(made('A')) : attach.refuse())
  expect(await finalized).toBe(outcome)
  expect(service.fieldsOf('workOrders.finalize')).toHaveLength(outcome === 'done' ? 1 : 0)
})
