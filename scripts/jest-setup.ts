import 'react-native-gesture-handler/jestSetup'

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
