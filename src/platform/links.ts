import { Linking, Platform } from 'react-native'

export interface ExternalApp {
  /** Android's package name. */
  applicationId: string
  /** The address scheme that the app answers. */
  applicationScheme: string
}

/** Hands an address to the app that is made for it: dialer, messages, mail, maps, browser. */
export async function openAddress(address: string): Promise<void> {
  await Linking.openURL(address)
}

export const canOpenAddress = (address: string): Promise<boolean> => Linking.canOpenURL(address)

// Android answers only for schemes that the manifest names (see plugins/external-apps.js). The maps app has no scheme
// of its own name there.
const ANDROID_SCHEMES: Record<string, string> = { 'com.google.android.apps.maps': 'google.navigation' }

export const isAppInstalled = ({ applicationId, applicationScheme }: ExternalApp): Promise<boolean> =>
  Linking.canOpenURL(
    `${(Platform.OS === 'android' ? ANDROID_SCHEMES[applicationId] : undefined) ?? applicationScheme}://`,
  )
