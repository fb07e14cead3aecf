import { resetState } from '@/core/session/actions'
import { actionCreators, newToastTimestamp } from '@/core/toasts/actions'
import { toastsReducer } from '@/core/toasts/slice'

const { showToast, hideToast, updateToast } = actionCreators

const titlesAfter = (...actions: Parameters<typeof toastsReducer>[1][]) =>
  actions
    .reduce<ReturnType<typeof toastsReducer> | undefined>(toastsReducer, undefined)!
    .get('toasts')
    .map(({ title }) => title)

const three = [1, 2, 3].map((timestamp) => showToast({ timestamp, title: `toast ${timestamp}` }))

test('toasts keep their order, and their timestamp names them', () => {
  expect(titlesAfter(...three, hideToast(2))).toEqual(['toast 1', 'toast 3'])
  expect(titlesAfter(...three, updateToast({ timestamp: 3, title: 'done' }))).toEqual(['toast 1', 'toast 2', 'done'])
  expect(titlesAfter(...three, hideToast(9), updateToast({ timestamp: 9, title: 'nobody' }))).toHaveLength(3)
})

test('toasts of one moment are told apart, whoever gave them their timestamp', () => {
  const now = Date.now()
  jest.spyOn(Date, 'now').mockReturnValue(now)
  const saved = showToast({ title: 'saved' })
  const uploading = { timestamp: newToastTimestamp(), title: 'uploading' }
  expect(titlesAfter(saved, saved, showToast(uploading), hideToast(uploading.timestamp))).toEqual(['saved', 'saved'])
  const [toast] = toastsReducer(undefined, saved).get('toasts')
  expect(toast!.timestamp - now).toBeLessThan(10)
})

test('the next user sees none of the last one', () => {
  expect(titlesAfter(...three, resetState())).toEqual([])
})
