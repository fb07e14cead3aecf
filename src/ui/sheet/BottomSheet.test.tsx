/*
 * Mounts the sheet with a real portal outlet and a faked hardware back button, then checks what
 * opening, leaving and closing do. The fake collects the registered handlers in an array, which
 * the tests call directly in place of a key press.
 */
import { PortalHost, PortalProvider } from '@gorhom/portal'
import { fireEvent, render, screen } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Text } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { onHardwareBack } from '@/platform/hardwareBack'
import { BottomSheet } from './BottomSheet'

/**
 * Holds the handlers registered at this moment, the latest one last. Unmounting must empty it
 * again, or the length checks fail.
 */
const backHandlers: (() => boolean)[] = []
jest.mock('@/platform/hardwareBack', () => ({
  onHardwareBack: jest.fn((handler: () => boolean) => {
    backHandlers.push(handler)
    return () => backHandlers.splice(backHandlers.indexOf(handler), 1)
  }),
}))
jest.mock('@/ui/layout/useTabletMode', () => ({ useTabletMode: () => false }))

const insets = { top: 0, right: 0, bottom: 0, left: 0 }
/**
 * The sheet draws into the outlet named "bottomSheet", so the host must be here for its content to
 * appear. The initial metrics let the provider render its children without waiting for a native
 * measurement.
 */
const app = (children: ReactNode) => (
  <SafeAreaProvider initialMetrics={{ frame: { x: 0, y: 0, width: 412, height: 915 }, insets }}>
    <PortalProvider shouldAddRootHost={false}>
      {children}
      <PortalHost name="bottomSheet" />
    </PortalProvider>
  </SafeAreaProvider>
)
const sheet = (isOpen: boolean, onCancel?: () => void) =>
  app(
    <BottomSheet isOpen={isOpen} title="Colleagues" onCancel={onCancel}>
      <Text>Els Peeters</Text>
    </BottomSheet>,
  )

test('shows while it is open, and the back button leaves it before the screen', () => {
  const onCancel = jest.fn()
  render(sheet(false, onCancel))
  expect(screen.queryByText('Els Peeters')).toBeNull()
  expect(backHandlers).toHaveLength(0)

  screen.rerender(sheet(true, onCancel))
  expect(screen.getByText('Els Peeters')).toBeTruthy()
  // True tells the system that the press has been dealt with.
  expect(backHandlers.at(-1)?.()).toBe(true)
  fireEvent.press(screen.getByText('Close'))
  // Once by the back button and once by "Close". The sheet stays open in between, because `isOpen`
  // is the caller's and the mock leaves it alone.
  expect(onCancel).toHaveBeenCalledTimes(2)

  screen.rerender(sheet(false, onCancel))
  expect(screen.queryByText('Els Peeters')).toBeNull()
  expect(backHandlers).toHaveLength(0)
})

test('a sheet that can not be closed lets the back button pass', () => {
  render(sheet(true))
  expect(screen.queryByText('Close')).toBeNull()
  expect(onHardwareBack).toHaveBeenCalled()
  // With neither `onCancel` nor `onPressOutside` there is nothing to run, so the handler is
  // registered but answers false.
  expect(backHandlers.at(-1)?.()).toBe(false)
})
