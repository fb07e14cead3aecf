import { navigationService } from '@/core/navigation/navigationService'
import { openRecord } from '@/core/navigation/openRecord'
import { ROUTES } from '@/core/navigation/routes'
import { dispatch } from '@/core/store'
import { translate } from '@/localisation/translate'
import { actionCreators } from './actions'
import { type ScanType, scanTypes } from './types'

/** `onSaved` is for who starts a scan, and hears that a contact has come of it. */
export function openCamera(side: ScanType, onSaved?: () => void) {
  navigationService.open({
    routeName: ROUTES.MODALS_CONTACTS_SCANNER,
    params: {
      title: translate('card_scanner.scan_a_business_card'),
      onTakePicture: (uri) =>
        dispatch(
          side === scanTypes.FRONT
            ? actionCreators.scanFrontSideRequest({ uri, onSaved })
            : actionCreators.scanBackSide({ uri }),
        ),
    },
  })
}

/** Starts a scan. */
export const scanCard = (onSaved?: () => void) => openCamera(scanTypes.FRONT, onSaved)

/** The back side is scanned on top of the form, which thereby keeps what the user has typed. */
export const showScanning = (type: ScanType, onSaved?: () => void) =>
  navigationService.openStep(ROUTES.BUSINESS_CARD_SCANNER, {
    routeName: ROUTES.MENU_CONTACTS_SCANNER_SCANNING,
    params: { type, onSaved },
  })

/** In place of the scanning screen, which hid the form while the back side was read. */
export function showVerify(type: ScanType) {
  const scanning = navigationService.keyOf(ROUTES.MENU_CONTACTS_SCANNER_SCANNING)
  if (!scanning) return
  if (type === scanTypes.BACK) navigationService.close(scanning)
  else navigationService.replace({ routeName: ROUTES.MENU_CONTACTS_SCANNER_VERIFY }, scanning)
}

function finishScan(showNext: () => void) {
  const scanner = navigationService.keyOf(ROUTES.BUSINESS_CARD_SCANNER)
  if (scanner) navigationService.finish(scanner, showNext)
}

export const showSavedContact = (id: string) => finishScan(() => openRecord({ type: 'contact', id }))

export const leaveScanner = () =>
  finishScan(() =>
    navigationService.navigate(ROUTES.TABS_MENU, {
      screen: ROUTES.MENU_CONTACTS,
      params: { screen: ROUTES.MENU_CONTACTS_OVERVIEW },
    }),
  )
