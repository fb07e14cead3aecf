import { translate } from '@/localisation/translate'
import { isAndroidLook } from '@/platform/device'
import { showActionSheet } from '@/platform/dialogs'
import { type ExternalApp, isAppInstalled } from '@/platform/links'
import { openExternalApp, showCannotOpen } from './openExternalApp'

interface NavigationOption extends ExternalApp {
  title: string
  url: string
  /** The system's own maps app has none: it can't be fetched from the store. */
  appStoreID?: string
}

export const GOOGLE_MAPS: ExternalApp = {
  applicationId: 'com.google.android.apps.maps',
  applicationScheme: 'comgooglemaps',
}
export const WAZE: ExternalApp = { applicationId: 'com.waze', applicationScheme: 'waze' }

/** Lets the user choose a maps app for the address. */
export function navigateToLocation(address: string): void {
  showActionSheet({
    title: translate('addresses.navigate_with'),
    options: getNavigationOptions(address).map((option) => ({
      text: option.title,
      onPress: () => void navigateWith(option),
    })),
    cancelText: isAndroidLook ? undefined : translate('alert.cancel'),
  })
}

function getNavigationOptions(address: string): NavigationOption[] {
  const destination = encodeURIComponent(address)
  const googleMaps: NavigationOption = {
    title: 'Google Maps',
    url: isAndroidLook
      ? `https://www.google.com/maps/search/?api=1&query=${destination}`
      : `comgooglemaps://?daddr=${destination}`,
    ...GOOGLE_MAPS,
    appStoreID: '585027354',
  }
  const waze: NavigationOption = {
    title: 'Waze',
    url: `waze://?q=${destination}`,
    ...WAZE,
    appStoreID: '323229106',
  }
  const systemMaps: NavigationOption = {
    title: 'Maps',
    url: `http://maps.apple.com/?daddr=${destination}`,
    applicationId: '',
    applicationScheme: 'maps',
  }
  return isAndroidLook ? [googleMaps, waze] : [googleMaps, waze, systemMaps]
}

async function navigateWith(option: NavigationOption) {
  try {
    if (await isAppInstalled(option)) openExternalApp(option.url, true)
    else openExternalApp(storePage(option))
  } catch {
    showCannotOpen(option.url)
  }
}

function storePage({ applicationId, appStoreID, url }: NavigationOption) {
  if (isAndroidLook) return `http://play.google.com/store/apps/details?id=${applicationId}`
  return appStoreID ? `https://itunes.apple.com/us/app/apple-store/id${appStoreID}?mt=8` : url
}
