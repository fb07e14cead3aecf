import 'react-native-gesture-handler/jestSetup'
import type { PropsWithChildren } from 'react'

// Packages whose native side is missing under Jest.
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }))
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
)
jest.mock('@react-native-community/netinfo', () => require('@react-native-community/netinfo/jest/netinfo-mock'))
jest.mock('react-native-gesture-handler/ReanimatedSwipeable', () => ({
  __esModule: true,
  default: ({ children }: PropsWithChildren) => children,
}))
jest.mock('react-native/Libraries/Utilities/warnOnce')
