import Constants from 'expo-constants'
import { Platform } from 'react-native'

/**
 * Deployment settings, read from the build's configuration. An origin that is left empty means the sample service:
 * the page's own origin in the browser, the host machine as an emulator or simulator sees it on a phone.
 */
const extra = (Constants.expoConfig?.extra ?? {}) as Record<string, string | undefined>

const sampleService = Platform.select({
  web: globalThis.location?.origin,
  ios: 'http://localhost:8100',
  default: 'http://10.0.2.2:8100',
})

const origin = (name: string) => (extra[name] || sampleService || '').replace(/\/+$/, '')

export const settings = {
  serviceOrigin: origin('serviceOrigin'),
  webApplicationOrigin: origin('webApplicationOrigin'),
  mobileBackendOrigin: origin('mobileBackendOrigin'),
  flagServiceOrigin: origin('flagServiceOrigin'),
  cardReaderOrigin: origin('cardReaderOrigin'),
  signUpOrigin: origin('signUpOrigin'),
  helpOrigin: origin('helpOrigin'),
  oauthClientId: extra.oauthClientId ?? '',
  flagServiceKey: extra.flagServiceKey ?? '',
  crashReportAddress: extra.crashReportAddress ?? '',
  analyticsAddress: extra.analyticsAddress ?? '',
  analyticsKey: extra.analyticsKey ?? '',
  updatesStagingChannel: extra.updatesStagingChannel ?? '',
  applicationId: 'com.brevano',
  iosStoreHost: extra.iosStoreHost ?? '',
  iosStoreId: extra.iosStoreId ?? '',
  version: Constants.expoConfig?.version ?? '0.0.0',
  versionCode: Number(extra.versionCode ?? 0),
  releaseTag: extra.releaseTag ?? '',
}
