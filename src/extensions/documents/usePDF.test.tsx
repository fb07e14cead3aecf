/*
 * Runs the hook against the real download flow in a bare store, with the service's answer, the
 * transfer and the deletion mocked. Each transfer waits until a test lets it arrive by number, so
 * a test decides whether a file comes before or after its screen closes. startApp has to run
 * first, since it empties the shared arrivals and the mocks' calls.
 */
import { service, settle } from '@/core/kit/testService'
import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'
import { applyMiddleware, legacy_createStore } from 'redux'
import createSagaMiddleware from 'redux-saga'
import { getFile } from '@/platform/fileTransfers'
import { deleteFile } from '@/platform/temporaryFiles'
import { watchDocuments } from './flow'
import { usePDF } from './usePDF'

jest.mock('@/platform/fileTransfers', () => ({ getFile: jest.fn() }))
jest.mock('@/platform/temporaryFiles', () => ({ deleteFile: jest.fn() }))

/** One for each download, in order: lets it arrive as "file 0", "file 1" … */
let arrivals: (() => void)[]
/**
 * A number without a download does nothing but settle. Settling inside act lets the flow and the
 * state change finish before the test looks.
 */
const arrive = (number: number) => act(() => (arrivals[number]?.(), settle()))

function startApp() {
  jest.clearAllMocks()
  arrivals = []
  service.answers['invoices.download'] = () => ({ data: { location: 'https://files.test/1' } })
  jest.mocked(getFile).mockImplementation((_address, label) => {
    // Read before the push below, so the first download is file 0 and the second file 1.
    const uri = `file ${arrivals.length}`
    return new Promise((resolve) => arrivals.push(() => resolve({ ...label, uri, size: 1 })))
  })
  const flows = createSagaMiddleware()
  const store = legacy_createStore(() => ({}), applyMiddleware(flows))
  flows.run(watchDocuments)
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>
  return async function open(id: string, filename?: string) {
    const screen = renderHook((shown: string) => usePDF('invoices', shown, filename), { wrapper, initialProps: id })
    await act(settle)
    return screen
  }
}

test('each opening has its own file, and one that comes after its screen has closed is deleted', async () => {
  const open = startApp()
  const closed = await open('1')
  // The same id, but a request object of its own, so closing the first screen cancels just the
  // first download.
  const shown = await open('1', '2026-14.PDF')
  closed.unmount()
  await arrive(0)
  expect(shown.result.current.file).toBeUndefined()

  await arrive(1)
  expect(shown.result.current.file).toMatchObject({ uri: 'file 1', name: '2026-14.pdf' })
  expect(jest.mocked(deleteFile).mock.calls).toEqual([['file 0']])
  shown.unmount()
  expect(deleteFile).toHaveBeenLastCalledWith('file 1')
})

test('the former document is gone as soon as another is asked for', async () => {
  const screen = await startApp()('1')
  await arrive(0)
  screen.rerender('2')
  expect(screen.result.current.file).toBeUndefined()
  expect(deleteFile).toHaveBeenCalledWith('file 0')
})

test('what turns out to be no PDF is not offered for sharing, and can be asked for again', async () => {
  const { result } = await startApp()('1')
  await arrive(0)
  act(() => result.current.reject(new Error('No PDF')))
  expect(result.current).toMatchObject({ file: undefined, error: expect.any(Error) })

  // A higher count of tries makes a new request object, which starts a second download: file 1.
  act(() => result.current.retry())
  await act(settle)
  await arrive(1)
  expect(result.current).toMatchObject({ file: { uri: 'file 1', name: 'pdf_1.pdf' }, error: undefined })
})
