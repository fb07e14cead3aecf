import 'react-native-gesture-handler/jestSetup'
// Not from the library's entry, which would load React Native before a test can replace parts of it.
import { configure } from '@testing-library/react-native/build/config'

// The usual second is too short on a machine that does other work too.
configure({ asyncUtilTimeout: 20_000 })

// Packages whose native side is missing under Jest.
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }))
jest.mock('react-native-blob-util', () => ({}))
jest.mock('react-native-pdf', () => 'Pdf')
jest.mock('expo-intent-launcher', () => ({}))
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
)
jest.mock('@react-native-community/netinfo', () => require('@react-native-community/netinfo/jest/netinfo-mock'))
jest.mock('react-native/Libraries/Utilities/warnOnce')
