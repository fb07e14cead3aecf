/*
 * Builds addresses that maps apps understand and lets the user pick the app in an action sheet.
 * There are two ways in: `navigateToLocation` takes one line of text, offers its apps unasked and
 * checks for the chosen one only after the tap; `showDirections` takes two records, checks all
 * apps first and offers just those found. Both hand the finished address to `openExternalApp`,
 * which reports a failed opening by itself.
 */
import { translate } from '@/localisation/translate'
import { isAndroidLook } from '@/platform/device'
import { showActionSheet } from '@/platform/dialogs'
import { canOpenAddress, type ExternalApp, isAppInstalled } from '@/platform/links'
import type { Address } from '@/records/types/common'
import { openExternalApp, showCannotOpen } from './openExternalApp'

interface MapsApp extends ExternalApp {
  title: string
  /** The system's own maps app has none: it can't be fetched from the store. */
  appStoreID?: string
}

const googleMaps: MapsApp = {
  title: 'Google Maps',
  applicationId: 'com.google.android.apps.maps',
  applicationScheme: 'comgooglemaps',
  appStoreID: '585027354',
}
const waze: MapsApp = { title: 'Waze', applicationId: 'com.waze', applicationScheme: 'waze', appStoreID: '323229106' }
const systemMaps: MapsApp = { title: 'Maps', applicationId: '', applicationScheme: 'maps' }
const SYSTEM_MAPS_PAGE = 'http://maps.apple.com/'

/** Lets the user choose a maps app for the address. One that the phone lacks is offered by its store. */
export function navigateToLocation(address: string): void {
  // Encoded once for all apps: a bare & in "Kerkstraat 1 & 2" would end the parameter.
  const destination = encodeURIComponent(address)
  const googleUrl = isAndroidLook
    ? `https://www.google.com/maps/search/?api=1&query=${destination}`
    : `comgooglemaps://?daddr=${destination}`
  // The order here is the order in the sheet.
  const options = [
    { app: googleMaps, url: googleUrl },
    { app: waze, url: `waze://?q=${destination}` },
    { app: systemMaps, url: `${SYSTEM_MAPS_PAGE}?daddr=${destination}` },
  ]
  showActionSheet({
    title: translate('addresses.navigate_with'),
    options: options
      .filter(({ app }) => !isAndroidLook || app !== systemMaps)
      .map(({ app, url }) => ({ text: app.title, onPress: () => void navigateWith(app, url) })),
    cancelText: isAndroidLook ? undefined : translate('alert.cancel'),
  })
}

async function navigateWith(app: MapsApp, url: string) {
  try {
    if (await isAppInstalled(app)) openExternalApp(url, true)
    else openExternalApp(storePage(app) ?? url)
  } catch {
    showCannotOpen(url)
  }
}

/**
 * Undefined for an app without a store number on iOS; the caller then tries the app's own address
 * after all.
 */
function storePage({ applicationId, appStoreID }: MapsApp) {
  if (isAndroidLook) return `http://play.google.com/store/apps/details?id=${applicationId}`
  return appStoreID && `https://itunes.apple.com/us/app/apple-store/id${appStoreID}?mt=8`
}

/**
 * Missing parts are left out, and a missing record gives an empty text, which the code below uses
 * to drop a whole parameter.
 */
const routeText = (address: Address | null | undefined) =>
  encodeURIComponent([address?.line_1, address?.postal_code, address?.city].filter(Boolean).join(' '))

/** Offers the way by car in the maps apps of the phone; without any it opens on the web. What is known is passed on. */
export async function showDirections(start: Address | null | undefined, destination: Address | null | undefined) {
  const [from, to] = [routeText(start), routeText(destination)]
  // The travel mode goes along only with a destination. With just "Gent" as destination this ends
  // in ?api=1&destination=Gent&travelmode=driving.
  const page = `https://www.google.com/maps/dir/?api=1${from && `&origin=${from}`}${to && `&destination=${to}&travelmode=driving`}`
  const route = (byCar: string) => `?${from && `saddr=${from}`}${to && `&daddr=${to}&${byCar}`}`
  const googleUrl = isAndroidLook ? page : `comgooglemaps://${route('directionsmode=driving')}`
  // The checks start while this list is built, so they run side by side.
  const options = [
    { app: googleMaps, url: googleUrl, check: isAppInstalled(googleMaps) },
    { app: waze, url: `waze://?q=${to}`, check: isAppInstalled(waze) },
    { app: systemMaps, url: SYSTEM_MAPS_PAGE + route('dirflg=d'), check: canOpenAddress(SYSTEM_MAPS_PAGE) },
  ]
  // Each check has its own catch, so one that fails hides one app instead of rejecting the whole.
  // The answers keep the order of the options, which lets the next line match them by place.
  const answers = await Promise.all(options.map(({ check }) => check.catch(() => false)))
  const installed = options.filter((_option, place) => answers[place])
  if (installed.length === 0) return openExternalApp(page)
  // The last choice has no handler: it only closes the sheet.
  showActionSheet({
    title: translate('work_orders.open_map_app'),
    options: [
      ...installed.map(({ app, url }) => ({ text: app.title, onPress: () => openExternalApp(url, true) })),
      { text: translate('alert.cancel') },
    ],
  })
}
