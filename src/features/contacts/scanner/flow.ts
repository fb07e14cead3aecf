/*
 * Listens to the scanner's actions and takes a card from photo to saved contact. A photo is read
 * and leads to the form, the submitted form to a search for similar contacts, and the chosen
 * contact to the choice of a company, or straight to saving for a user who may not see companies.
 * The screens get their data through the store, by the progress actions. What the saves of one
 * card have made is kept outside it, in a Scan that each try is handed.
 */
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { api } from '@/core/api/api'
import { all, call, type Flow, put, race, select, take } from '@/core/kit/flow'
import { onEvery, onLatest } from '@/core/kit/listen'
import { perform } from '@/core/kit/onRequest'
import type { Failed, Request } from '@/core/kit/result'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { PERMISSION_MODULES } from '@/core/users/permissionModules'
import { hasPermissionToModuleSelectorFactory } from '@/core/users/selectors'
import { actionCreators as companies } from '@/records/companies/actions'
import type { Company } from '@/records/types/people'
import { actionCreators, progress } from './actions'
import { showScanning, showVerify } from './navigation'
import { readCard } from './reader'
import { newScan, type Scan, saveCard } from './save'
import { selectBusinessCardScanner, selectIsSaving } from './selectors'
import { type CardField, cardFields, type CardFlags, type ScanType, scanTypes, type SimilarContact } from './types'

const selectMaySeeCompanies = hasPermissionToModuleSelectorFactory(PERMISSION_MODULES.COMPANIES)

export function* watchBusinessCardScanner(): Flow {
  // Lives as long as the watcher and is shared by the listeners below. Saves fill it in place, so
  // a retry finds the ids that an earlier try got and doesn't add the same record twice.
  let scan = newScan()
  yield* onLatest(actionCreators.scanFrontSideRequest, ({ payload: { uri, onSaved } }) => {
    // The old scan is marked before the variable moves on. A save under way holds that same object
    // and sees from it that the store now belongs to another card.
    scan.isOver = true
    scan = newScan(onSaved)
    return scanSide(scanTypes.FRONT, uri, onSaved)
  })
  // The back belongs to the same card, so the scan is kept, with all that was made for it.
  yield* onLatest(actionCreators.scanBackSide, function* ({ payload: { uri } }) {
    yield* put(progress.backSide.request())
    yield* scanSide(scanTypes.BACK, uri)
  })
  yield* onLatest(actionCreators.submitVerifiedContact, submitVerifiedContact)
  yield* onLatest(actionCreators.trackEditedFields, trackEditedFields)
  yield* onLatest(actionCreators.fetchSimilarContacts, function* ({ payload }) {
    yield* put(progress.similarContacts.request())
    yield* perform(progress.similarContacts, undefined, findSimilarContacts(payload?.last_name))
  })
  yield* onLatest(actionCreators.fetchSimilarCompanies, function* ({ payload }) {
    yield* put(progress.similarCompanies.request())
    yield* perform(progress.similarCompanies, undefined, findSimilarCompanies(payload))
  })
  // Saves run under onEvery, so that a second tap doesn't replace one under way; selectIsSaving
  // makes the second do nothing. The scan is read when the action comes, not when the listener is
  // set up.
  yield* onEvery(
    [actionCreators.saveBusinessCardAsNewContact, actionCreators.mergeBusinessCardWithExistingContact],
    () => saveContact(scan),
  )
  yield* onEvery(
    [actionCreators.linkBusinessCardToExistingCompany, actionCreators.saveBusinessCardWithoutCompany],
    () => saveCard(scan),
  )
  yield* onEvery(actionCreators.saveBusinessCardAsNewCompany, () => saveCard(scan, { withNewCompany: true }))
}

const sides = {
  [scanTypes.FRONT]: { ...progress.frontSide, cancel: actionCreators.cancelScanFrontSide },
  [scanTypes.BACK]: { ...progress.backSide, cancel: actionCreators.cancelScanBackSide },
}

/**
 * Reads one side and shows the form, unless the user cancels or the reading fails. A failure goes
 * to the store and leaves the scanning screen where it is.
 */
function* scanSide(type: ScanType, uri: string, onSaved?: () => void): Flow {
  const { success, failure, cancel } = sides[type]
  yield* call(showScanning, type, onSaved)
  // A cancel that comes first leaves read undefined. The reading is then dropped, and the finally
  // in readCard still deletes the photo.
  const { read } = yield* race({ read: readCard(uri), cancelled: take(cancel) })
  if (!read) return
  if ('error' in read) return yield* put(failure(read.error))
  // The store gets the values before the form is shown, so that the form opens filled in.
  yield* put(success(read))
  yield* call(showVerify, type)
}

function* submitVerifiedContact(): Flow {
  const { scannedContact } = yield* select(selectBusinessCardScanner)
  yield* put(actionCreators.fetchSimilarContacts(scannedContact))
  yield* call(navigationService.open, { routeName: ROUTES.MENU_CONTACTS_SCANNER_SIMILAR_CONTACTS })
}

/**
 * The satisfies clause makes a card field without an event a type error.
 */
const editEvents = {
  first_name: EVENTS.CONTACT.EDITED_FIRST_NAME,
  last_name: EVENTS.CONTACT.EDITED_LAST_NAME,
  companyName: EVENTS.CONTACT.EDITED_COMPANYNAME,
  jobPosition: EVENTS.CONTACT.EDITED_JOBPOSITION,
  email: EVENTS.CONTACT.EDITED_EMAIL,
  phone: EVENTS.CONTACT.EDITED_PHONE,
  mobile: EVENTS.CONTACT.EDITED_MOBILE,
  fax: EVENTS.CONTACT.EDITED_FAX,
  website: EVENTS.CONTACT.EDITED_WEBSITE,
} satisfies Record<CardField, unknown>

/**
 * Sends an event for each field whose flag is set: { email: true, fax: false } gives EDITED_EMAIL
 * alone.
 */
function* trackEditedFields({ payload: edited }: Request<CardFlags>): Flow {
  for (const name of cardFields) if (edited[name]) yield* put(track(editEvents[name], SOURCES.BCS.VERIFICATION_SCREEN))
}

/**
 * The list serves for the ids alone, and each hit is then asked for in full. Lacking companies
 * become an empty list, which the code below relies on.
 */
function* findSimilarContacts(term: string | undefined): Flow<readonly SimilarContact[]> {
  const { data: hits } = yield* call(api.contacts.list, { filter: { term } })
  const replies = yield* all(hits.map(({ id }) => call(api.contacts.info, { id })))
  const contacts = replies.map(({ data }) => ({ ...data, companies: data.companies ?? [] }))
  if (!(yield* select(selectMaySeeCompanies))) return contacts

  // The companies of all contacts go into one request. An id may occur twice: contacts linked to
  // mill and to mill and lane give mill, mill, lane.
  const ids = contacts.flatMap((contact) => contact.companies.map(({ company }) => company.id))
  const { data: linked } = yield* call(api.companies.list, { filter: { ids } })
  const names = new Map(linked.map(({ id, name }) => [id, name]))
  // A company that the reply lacks only leaves a name out: the contact is still worth offering.
  return contacts.map((contact) => ({
    ...contact,
    companies: contact.companies.map((link) => ({ ...link, name: names.get(link.company.id) })),
  }))
}

/**
 * Without a name nothing is asked: the failure is returned, not thrown, and goes to the store
 * through perform.
 */
function* findSimilarCompanies(term: string | null): Flow<readonly Company[] | Failed> {
  if (!term) return { error: 'no company name in store' }
  return (yield* call(api.companies.list, { filter: { term } })).data
}

/**
 * Saves at once only for a user who may not see companies. For others it opens the company step,
 * whose actions do the saving.
 */
function* saveContact(scan: Scan): Flow {
  if (!(yield* select(selectMaySeeCompanies))) return yield* saveCard(scan)
  if (yield* select(selectIsSaving)) return
  const { companyName } = yield* select(selectBusinessCardScanner)
  // Fetches companies for the picker that links an existing one; the next line searches for those
  // that resemble the card's.
  yield* put(companies.fetchCompanies.request({}))
  yield* put(actionCreators.fetchSimilarCompanies(companyName))
  yield* call(navigationService.open, { routeName: ROUTES.MENU_CONTACTS_SCANNER_SIMILAR_COMPANIES })
}
