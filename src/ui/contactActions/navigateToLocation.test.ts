/*
 * Checks which maps apps `showDirections` offers and which address each gets, with the phone's
 * answers mocked. `openExternalApp` is mocked too, so its arguments are the result.
 */
import { showDirections } from './navigateToLocation'
import { showActionSheet } from '@/platform/dialogs'
import { canOpenAddress, isAppInstalled } from '@/platform/links'
import { openExternalApp } from './openExternalApp'

// A fixed value: these tests cover the Android look only.
jest.mock('@/platform/device', () => ({ isAndroidLook: true }))
jest.mock('@/platform/dialogs', () => ({ showActionSheet: jest.fn() }))
jest.mock('@/platform/links', () => ({ canOpenAddress: jest.fn(), isAppInstalled: jest.fn() }))
jest.mock('./openExternalApp', () => ({ openExternalApp: jest.fn() }))

const site = { line_1: 'Quay 1 & 2', city: 'Liège' }
const encoded = 'Quay%201%20%26%202%20Li%C3%A8ge'

// This removes implementations too, so a test has to give both checks an answer: without one they
// return undefined, on which `.catch` would throw.
beforeEach(() => jest.resetAllMocks())

test('only installed apps are offered, and they get the address encoded', async () => {
  jest.mocked(isAppInstalled).mockImplementation(async ({ applicationScheme }) => applicationScheme === 'waze')
  jest.mocked(canOpenAddress).mockResolvedValue(false)
  await showDirections({ city: 'Gent' }, site)
  const options = jest.mocked(showActionSheet).mock.lastCall?.[0].options
  expect(options?.map(({ text }) => text)).toEqual(['Waze', 'Cancel'])
  options?.[0]?.onPress?.()
  expect(openExternalApp).toHaveBeenCalledWith(`waze://?q=${encoded}`, true)
})

// A rejected check counts as "not installed". The unknown start leaves out `origin` altogether
// rather than sending it empty.
test('when no app is found the web page opens, with the one address that is known', async () => {
  jest.mocked(isAppInstalled).mockRejectedValue(new Error('Not allowed to ask'))
  jest.mocked(canOpenAddress).mockResolvedValue(false)
  await showDirections(null, site)
  expect(openExternalApp).toHaveBeenCalledWith(
    `https://www.google.com/maps/dir/?api=1&destination=${encoded}&travelmode=driving`,
  )
})
