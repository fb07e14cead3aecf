/*
 * Turns two addresses into driving directions and opens them in a maps app that the user picks.
 * The links are built first, then the phone is asked which apps it has, and only those are
 * offered.
 */
import { translate } from '@/localisation/translate'
import { isAndroidLook } from '@/platform/device'
import { showActionSheet } from '@/platform/dialogs'
import { canOpenAddress, isAppInstalled } from '@/platform/links'
import type { Address } from '@/records/types/common'
import { GOOGLE_MAPS, WAZE } from '@/ui/contactActions/navigateToLocation'
import { openExternalApp } from '@/ui/contactActions/openExternalApp'

const SYSTEM_MAPS = 'http://maps.apple.com/'

/**
 * Parts that are missing leave no double space, and an address of null gives an empty text. The
 * links below test for that to leave a parameter out.
 */
const routeText = (address: Address | null | undefined) =>
  encodeURIComponent([address?.line_1, address?.postal_code, address?.city].filter(Boolean).join(' '))

/** Offers the way by car in the maps apps of the phone; without any it opens on the web. What is known is passed on. */
export async function showDirections(start: Address | null | undefined, destination: Address | null | undefined) {
  const [from, to] = [routeText(start), routeText(destination)]
  const page = `https://www.google.com/maps/dir/?api=1${from && `&origin=${from}`}${to && `&destination=${to}&travelmode=driving`}`
  // The way of travelling goes along only with a destination.
  const route = (byCar: string) => `?${from && `saddr=${from}`}${to && `&daddr=${to}&${byCar}`}`
  const apps = [
    {
      text: 'Google Maps',
      url: isAndroidLook ? page : `comgooglemaps://${route('directionsmode=driving')}`,
      check: isAppInstalled(GOOGLE_MAPS),
    },
    { text: 'Waze', url: `waze://?q=${to}`, check: isAppInstalled(WAZE) },
    { text: 'Maps', url: SYSTEM_MAPS + route('dirflg=d'), check: canOpenAddress(SYSTEM_MAPS) },
  ]
  // The checks already run side by side. One that fails counts as "not installed" and leaves the
  // others alone.
  const answers = await Promise.all(apps.map(({ check }) => check.catch(() => false)))
  // The answers stand in the order of the apps, so the index joins them.
  const installed = apps.filter((_app, place) => answers[place])
  if (installed.length === 0) return openExternalApp(page)
  showActionSheet({
    title: translate('work_orders.open_map_app'),
    options: installed.map(({ text, url }) => ({ text, onPress: () => openExternalApp(url, true) })),
    cancelText: translate('alert.cancel'),
  })
}
