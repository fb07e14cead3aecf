import type { Action } from 'redux'
import { api } from '@/core/api/api'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { attempt } from '@/core/kit/onRequest'
import type { Outcome, RequestActions } from '@/core/kit/requests'
import { type Failed, isFailed } from '@/core/kit/result'
import { asOneWrite } from '@/core/kit/writes'
import { navigationService } from '@/core/navigation/navigationService'
import { actionCreators as toasts } from '@/core/toasts/actions'
import { showError } from '@/core/toasts/showError'
import { translate } from '@/localisation/translate'
import { concatenateContactName, linkTo } from '@/records/contacts/helpers'
import { changeLink, link, readContact } from '@/records/contacts/links'
import { partlyAdded, sendChanges, writeRecord, type Written } from '@/records/kit/writeRecord'
import type { Contact } from '@/records/types/people'
import { progress } from './actions'
import { toMergedContact, toNewContact } from './card'
import { showSavedContact } from './navigation'
import { selectBusinessCardScanner, selectIsSaving } from './selectors'
import type { ScannerState } from './slice'

/** What the tries to save one card have made, also when the user went back a step between them. */
export interface Scan {
  readonly contact: Written
  readonly company: Written
  /** By the id of a contact that the card updates: also how it was before the first try, for what is cleared since. */
  readonly updates: Record<string, { before: Contact; made: Written }>
  /** The next card is being scanned, and the store is that one's. A save that is under way still runs to its end. */
  isOver: boolean
  readonly onSaved?: () => void
}

export const newScan = (onSaved?: () => void): Scan => ({
  contact: {},
  company: {},
  updates: {},
  isOver: false,
  onSaved,
})

/** Saves the card as the user has chosen: the company where it is new, the contact, and the link between them. */
export function* saveCard(scan: Scan, { withNewCompany = false } = {}): Flow {
  if (yield* select(selectIsSaving)) return
  const choices = yield* select(selectBusinessCardScanner)
  const askedOn = yield* call(navigationService.getCurrentRoute)

  const saved = yield* asOneWrite(choices, writeCard(scan, choices, withNewCompany))
  if ('error' in saved) {
    // Whoever has left the step meanwhile must not believe that the card is saved.
    if (scan.isOver || (yield* call(navigationService.getCurrentRoute)) !== askedOn)
      yield* call(showError, saved.error, translate('contact.add_business_card'))
    return
  }
  if (!scan.isOver) {
    scan.onSaved?.()
    yield* call(showSavedContact, saved.value)
  }
  const title = translate('card_scanner.add_message')
  yield* put(toasts.showToast({ title, isClearable: true, hideAfterTimeout: true, timeoutDuration: 3000 }))
}

function* writeCard(scan: Scan, choices: ScannerState, withNewCompany: boolean): Flow<Outcome<string>> {
  const company = withNewCompany
    ? yield* report(
        scan,
        progress.newCompany,
        writeRecord(api.companies, { name: choices.companyName ?? '' }, scan.company),
      )
    : { value: choices.companyId }
  return 'error' in company
    ? company
    : yield* report(scan, progress.submit, orTellWhatIsThere(scan, choices, submit(scan, choices, company.value)))
}

/** Whoever gives up after a failure must know what of the card is stored. */
function* orTellWhatIsThere(scan: Scan, choices: ScannerState, save: Flow<string>): Flow<string | Failed> {
  const saved = yield* attempt<string>(save)
  if (!isFailed(saved)) return saved.value
  const { companyName, contact } = choices
  const names = [scan.company.id && companyName, scan.contact.id && contact && concatenateContactName(contact)]
  const added = names.filter(Boolean).join(', ')
  return added ? partlyAdded(added, saved) : saved
}

/** Gives the contact's id. */
function* submit(scan: Scan, choices: ScannerState, companyId: string | null): Flow<string> {
  const { contact, jobPosition, companyIdsOfMergedContact } = choices
  if (!contact) throw new Error('No contact was chosen')
  const company = companyId ? { id: companyId, position: jobPosition || undefined } : undefined
  if (!contact.id) {
    const id = yield* writeRecord(api.contacts, toNewContact(contact), scan.contact)
    if (company) yield* link(id, company)
    return id
  }
  const stored = yield* readContact(contact.id)
  const { before, made } = (scan.updates[stored.id] ??= { before: stored, made: {} })
  yield* sendChanges(api.contacts, toMergedContact(before, contact), made, toMergedContact(before, { telephones: [] }))
  // A link that the user was shown with the contact stays as it is.
  const isSettled = company && companyIdsOfMergedContact.includes(company.id) && linkTo(company.id, stored)
  if (company && !isSettled) yield* changeLink(stored, company)
  return stored.id
}

/** Runs a step that gives a record's id, and keeps the store informed for as long as the store is this scan's. */
function* report(
  scan: Scan,
  actions: RequestActions<void, string>,
  step: Flow<string | Failed>,
): Flow<Outcome<string>> {
  function* tell(action: Action): Flow {
    if (!scan.isOver) yield* put(action)
  }
  yield* tell(actions.request())
  const outcome = yield* attempt<string>(step)
  yield* tell('error' in outcome ? actions.failure(outcome.error) : actions.success(outcome.value))
  return outcome
}
