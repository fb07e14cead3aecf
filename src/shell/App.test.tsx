/*
 * Tries the outermost error handling: a mocked navigation throws, the failure view takes its
 * place, and "Retry" mounts the app again.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { runRootFlow } from '@/core/root/store'
import { reportError } from '@/platform/crashReports'
import { hideSplash } from '@/platform/splash'
import { App } from '@/shell/App'
import { Navigation } from '@/shell/Navigation'

jest.mock('@/core/root/store', () => ({ ...jest.requireActual<object>('@/core/root/store'), runRootFlow: jest.fn() }))
jest.mock('@/platform/crashReports')
jest.mock('@/platform/splash')
jest.mock('@/shell/Navigation', () => ({ Navigation: jest.fn() }))
jest.mock('@/shell/useAppFonts', () => ({ useAppFonts: () => true }))
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)

test('an error outside of every screen is shown and reported, and "Retry" starts the app', () => {
  // React writes an error that a boundary has caught to the console as well.
  jest.spyOn(console, 'error').mockImplementation(() => {})
  const error = new Error('broken')
  jest.mocked(Navigation).mockImplementation(() => {
    throw error
  })
  render(<App />)
  expect(screen.getByText('Something went wrong')).toBeTruthy()
  expect(reportError).toHaveBeenCalledWith(error)
  expect(hideSplash).toHaveBeenCalled()

  // This has to change before the press: "Retry" draws the children at once, and a second throw
  // would bring the failure view back.
  jest.mocked(Navigation).mockReturnValue(<></>)
  fireEvent.press(screen.getByText('Retry'))
  expect(screen.queryByText('Something went wrong')).toBeNull()
  // Once in all: the first drawing failed before it was mounted, so its effect never ran.
  expect(runRootFlow).toHaveBeenCalledTimes(1)
})
