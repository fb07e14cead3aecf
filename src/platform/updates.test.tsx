/*
 * Checks two sides of over-the-air updates: which environment values make the app config switch
 * them on, and which channel header the sync sets. Settings and the update client are mocked, and
 * no update is ever available, so fetching one is never reached.
 */
import * as Updates from 'expo-updates'
import { syncUpdates } from './updates'

jest.mock('@/platform/settings', () => ({ settings: { updatesStagingChannel: 'trial' } }))
jest.mock('expo-updates', () => ({
  isEnabled: true,
  setUpdateRequestHeadersOverride: jest.fn(),
  checkForUpdateAsync: async () => ({ isAvailable: false }),
}))

test.each([
  [
    'https://updates.example',
    'certificate.pem',
    { url: 'https://updates.example', codeSigningCertificate: 'certificate.pem' },
  ],
  ['https://updates.example', '', { enabled: false }],
  ['http://updates.example', 'certificate.pem', { enabled: false }],
])('a build with updates from %s and the certificate "%s"', (url, certificate, updates) => {
  jest.replaceProperty(process, 'env', {
    ...process.env,
    BREVANO_UPDATES_URL: url,
    BREVANO_UPDATES_CERTIFICATE: certificate,
  })
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  // The config reads the environment as it loads, so each row needs a fresh copy of the module.
  jest.isolateModules(() => {
    expect(jest.requireActual<typeof import('../../app.config')>('../../app.config').default.updates).toMatchObject(
      updates,
    )
  })
})

test('the staging flag picks the staging channel, and takes it back', () => {
  syncUpdates({ staging: true })
  syncUpdates({ staging: false })
  // The header is set before the first await, so both calls are already recorded here.
  expect(jest.mocked(Updates.setUpdateRequestHeadersOverride).mock.calls).toEqual([
    [{ 'expo-channel-name': 'trial' }],
    [null],
  ])
})
