/*
 * Keeps the state of a business card scan as it passes from the photos, through the user's check,
 * to the save. Starting a front-side scan wipes everything from the card before, and a back side
 * is then merged into what the front gave. The verified values replace the scanned ones, after
 * which the user's choices fill in the contact, the kind of save and the company. Each
 * asynchronous step has a flag that its request raises and its success or failure lowers, and a
 * failure leaves the card's data in place.
 */
import { combineReducers } from 'redux'
import { createReducer, on } from '@/core/kit/reducer'
import type { Company } from '@/records/types/people'
import { actionCreators, progress } from './actions'
import { mergeSides, toVerifiedContact } from './card'
import {
  type CardSide,
  type Doubts,
  type ErrorType,
  type ScannedContact,
  type SimilarContact,
  type SubmitType,
  submitTypes,
} from './types'

/** One scan, from the first photo to the saved contact. */
export interface ScannerState {
  /** What the card brings to the save; with an id when it updates a contact. */
  readonly contact: (ScannedContact & { readonly id?: string }) | null
  /** As read, and later as verified. So are the company's name and the position. */
  readonly scannedContact: ScannedContact | null
  /**
   * Null until a side has been read. Verification stores trimmed text, so from then on a missing
   * name is an empty string.
   */
  readonly companyName: string | null
  readonly jobPosition: string | null
  /**
   * Replaced along with the card when a side is read. Verification leaves them as they are.
   */
  readonly suspiciousFields: Doubts | null
  /**
   * Covers both sides: up from the request until success, failure or cancelling.
   */
  readonly isSending: boolean
  /** Of the last save. Each search has its own, so that no step shows the failure of another. */
  readonly error: unknown
  readonly isFetchingSimilarContacts: boolean
  /**
   * Emptied when a search starts, so the matches of an earlier search don't stand under a new one.
   */
  readonly similarContacts: readonly SimilarContact[]
  readonly similarContactsError: unknown
  readonly isSubmitting: boolean
  readonly isFetchingSimilarCompanies: boolean
  readonly similarCompanies: readonly Company[]
  readonly similarCompaniesError: unknown
  /**
   * Set by the same action that fills `contact`, so the two agree: a merge has an id in `contact`,
   * a new contact has none.
   */
  readonly submitType: SubmitType | null
  readonly isSavingAsNewCompany: boolean
  /**
   * Comes from linking to an existing company or from the company just created. Null means both
   * that nothing is chosen yet and that the card is saved without a company.
   */
  readonly companyId: string | null
  /**
   * Why the last scan failed. The next request for either side clears it.
   */
  readonly errorType: ErrorType | null
  /**
   * Drops back to false when a back-side scan starts, and only the success of that scan raises it.
   */
  readonly isBackSideScanned: boolean
  /**
   * Links that the contact chosen for a merge already has. Empty for a new contact, and for a
   * merge target that comes without its companies.
   */
  readonly companyIdsOfMergedContact: readonly string[]
}

/**
 * Both the starting point and what a front-side scan or its cancelling goes back to, so a field
 * added here is reset with the rest.
 */
const initialState: ScannerState = {
  contact: null,
  scannedContact: null,
  companyName: null,
  jobPosition: null,
  suspiciousFields: null,
  isSending: false,
  error: null,
  isFetchingSimilarContacts: false,
  similarContacts: [],
  similarContactsError: null,
  isSubmitting: false,
  isFetchingSimilarCompanies: false,
  similarCompanies: [],
  similarCompaniesError: null,
  submitType: null,
  isSavingAsNewCompany: false,
  companyId: null,
  errorType: null,
  isBackSideScanned: false,
  companyIdsOfMergedContact: [],
}

/**
 * Stands in while nothing has been read. The telephones are the one field a scanned contact can't
 * lack.
 */
const noContact: ScannedContact = { telephones: [] }

/**
 * Gives the state the shape of one side, so that what is already known can be merged with a newly
 * read back side.
 */
export const cardOf = ({ scannedContact, companyName, jobPosition, suspiciousFields }: ScannerState): CardSide => ({
  contact: scannedContact ?? noContact,
  companyName,
  jobPosition,
  suspiciousFields,
})

/**
 * Stores a side as the current card. Its `contact` is renamed to `scannedContact`, because the
 * state's own `contact` is what goes to the save and is filled later, by the user's choice.
 */
const withCard = (state: ScannerState, { contact, ...others }: CardSide): ScannerState => ({
  ...state,
  ...others,
  scannedContact: contact,
  isSending: false,
})

/**
 * Cancelling the front side drops everything, while cancelling the back side only lowers the flag
 * and keeps the front. The choice of save copies the scanned contact, so `submitVerifiedContact`
 * has to come before it for the corrections to be included. Merging into contact 7, linked to
 * companies a and b, gives the card's fields with id 7 and the company ids [a, b].
 */
const businessCardScanner = createReducer(
  initialState,
  on(actionCreators.scanFrontSideRequest, (): ScannerState => ({ ...initialState, isSending: true })),
  on(actionCreators.cancelScanFrontSide, () => initialState),
  on(progress.frontSide.success, withCard),
  on(progress.backSide.request, (state) => ({ ...state, isSending: true, errorType: null, isBackSideScanned: false })),
  on(actionCreators.cancelScanBackSide, (state) => ({ ...state, isSending: false })),
  on(progress.backSide.success, (state, back) => ({
    ...withCard(state, mergeSides(cardOf(state), back)),
    isBackSideScanned: true,
  })),
  on([progress.frontSide.failure, progress.backSide.failure], (state, errorType) => ({
    ...state,
    isSending: false,
    errorType,
  })),

  on(actionCreators.submitVerifiedContact, (state, { contact }) => ({
    ...state,
    scannedContact: toVerifiedContact(contact),
    companyName: contact.companyName.trim(),
    jobPosition: contact.jobPosition.trim(),
  })),

  on(progress.similarContacts.request, (state) => ({
    ...state,
    isFetchingSimilarContacts: true,
    similarContacts: [],
    similarContactsError: null,
    error: null,
  })),
  on(progress.similarContacts.success, (state, similarContacts) => ({
    ...state,
    isFetchingSimilarContacts: false,
    similarContacts,
  })),
  on(progress.similarContacts.failure, (state, similarContactsError) => ({
    ...state,
    isFetchingSimilarContacts: false,
    similarContactsError,
  })),
  on(actionCreators.saveBusinessCardAsNewContact, (state): ScannerState => ({
    ...state,
    contact: state.scannedContact,
    submitType: submitTypes.SAVE_AS_NEW_CONTACT,
    companyIdsOfMergedContact: [],
  })),
  on(actionCreators.mergeBusinessCardWithExistingContact, (state, { contact }): ScannerState => ({
    ...state,
    contact: { ...cardOf(state).contact, id: contact.id },
    submitType: submitTypes.MERGE_WITH_EXISTING_CONTACT,
    companyIdsOfMergedContact: (contact.companies ?? []).map(({ company }) => company.id),
  })),

  on(progress.similarCompanies.request, (state) => ({
    ...state,
    isFetchingSimilarCompanies: true,
    similarCompanies: [],
    similarCompaniesError: null,
    error: null,
  })),
  on(progress.similarCompanies.success, (state, similarCompanies) => ({
    ...state,
    isFetchingSimilarCompanies: false,
    similarCompanies,
  })),
  on(progress.similarCompanies.failure, (state, similarCompaniesError) => ({
    ...state,
    isFetchingSimilarCompanies: false,
    similarCompaniesError,
  })),
  on(actionCreators.linkBusinessCardToExistingCompany, (state, { companyId }) => ({ ...state, companyId })),
  on(actionCreators.saveBusinessCardWithoutCompany, (state) => ({ ...state, companyId: null })),
  on(progress.newCompany.request, (state) => ({ ...state, isSavingAsNewCompany: true, error: null })),
  on(progress.newCompany.success, (state, companyId) => ({ ...state, isSavingAsNewCompany: false, companyId })),
  on(progress.newCompany.failure, (state, error) => ({ ...state, isSavingAsNewCompany: false, error })),

  on(progress.submit.request, (state) => ({ ...state, isSubmitting: true, error: null })),
  on(progress.submit.success, (state) => ({ ...state, isSubmitting: false })),
  on(progress.submit.failure, (state, error) => ({ ...state, isSubmitting: false, error })),
)

export const contactReducer = combineReducers({ businessCardScanner })
