import { navigationService, openScreens } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { dispatch } from '@/core/store'
import { translate } from '@/localisation/translate'
import { actionCreators } from './actions'
import { type ScanType, scanTypes } from './types'

export function openCamera(side: ScanType) {
  const scan = side === scanTypes.FRONT ? actionCreators.scanFrontSideRequest : actionCreators.scanBackSide
  navigationService.DEPRECATED_navigate({
    routeName: ROUTES.MODALS_CONTACTS_SCANNER,
    params: {
      title: translate('card_scanner.scan_a_business_card'),
      onTakePicture: (uri) => dispatch(scan({ uri })),
    },
  })
}

/** Starts a scan: from the overview, and from the add screen. */
export const scanCard = () => openCamera(scanTypes.FRONT)

/** The back side is scanned on top of the form, which thereby keeps what the user has typed. */
export function showScanning(type: ScanType) {
  navigationService.back()
  const screen = ROUTES.MENU_CONTACTS_SCANNER_SCANNING
  if (type === scanTypes.FRONT) navigationService.navigate(ROUTES.BUSINESS_CARD_SCANNER, { screen, params: { type } })
  else navigationService.DEPRECATED_navigate({ routeName: screen, params: { type } })
}

/** The scanning screen is gone afterwards: there is nothing to come back to. */
export function showVerify(type: ScanType) {
  const verify = { routeName: ROUTES.MENU_CONTACTS_SCANNER_VERIFY }
  if (type === scanTypes.BACK) return navigationService.DEPRECATED_navigate(verify)
  // Only the screen in front can be replaced, and a notice may have come over this one.
  navigationService.DEPRECATED_navigate({ routeName: ROUTES.MENU_CONTACTS_SCANNER_SCANNING, params: { type } })
  navigationService.replace(verify)
}

export const isScannerOpen = () => openScreens().modals.some(({ name }) => name === ROUTES.BUSINESS_CARD_SCANNER)

const wayIn: readonly string[] = [ROUTES.MODALS_ADD, ROUTES.MODALS_CONTACTS_ADD, ROUTES.BUSINESS_CARD_SCANNER]

/** To the contacts, unless the scan began inside another form: what the user has typed there must stay. */
export function leaveScanner() {
  if (!isScannerOpen()) return
  const { modals } = openScreens()
  if (modals.some(({ name }) => !wayIn.includes(name))) return navigationService.closeModals(1)
  navigationService.closeModals(modals.length)
  navigationService.navigate(ROUTES.TABS_MENU, {
    screen: ROUTES.MENU_CONTACTS,
    params: { screen: ROUTES.MENU_CONTACTS_OVERVIEW },
  })
}
