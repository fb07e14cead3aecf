/*
 * Defines the Redux actions of the card scanner in two groups: what the user asks for, and what
 * became of it. Screens dispatch from the first, for example linkBusinessCardToExistingCompany
 * with the chosen id. The second reports results: a side that was read arrives as a CardSide, one
 * that wasn't as an ErrorType, and saving ends with the id of the contact. The payload types here
 * are what binds the senders to the receivers.
 */
import { creator } from '@/core/kit/actions'
import { requestActions } from '@/core/kit/requests'
import type { Company } from '@/records/types/people'
import type { CardFlags, CardSide, CardValues, ErrorType, MergeTarget, ScannedContact, SimilarContact } from './types'

/**
 * FETCH_SIMILAR_CONTACTS, FETCH_SIMILAR_COMPANIES and SAVE_BUSINESS_CARD_AS_NEW_COMPANY pass
 * through here twice: once for the user's action and once as the base given to requestActions.
 * Rename them in both places.
 */
const type = (name: string) => `brevano/Contacts/${name}`

/** What the user does. */
export const actionCreators = {
  scanFrontSideRequest: creator<{ uri: string; onSaved?: () => void }>(type('SCAN_FRONT_SIDE_REQUEST')),
  cancelScanFrontSide: creator(type('CANCEL_SCAN_FRONT_SIDE')),
  scanBackSide: creator<{ uri: string }>(type('SCAN_BACK_SIDE')),
  cancelScanBackSide: creator(type('CANCEL_SCAN_BACK_SIDE')),
  submitVerifiedContact: creator<{ contact: CardValues }>(type('SUBMIT_VERIFIED_CONTACT')),
  trackEditedFields: creator<CardFlags>(type('TRACK_EDITED_FIELDS')),
  fetchSimilarContacts: creator<ScannedContact | null>(type('FETCH_SIMILAR_CONTACTS')),
  saveBusinessCardAsNewContact: creator(type('SAVE_BUSINESS_CARD_AS_NEW_CONTACT')),
  mergeBusinessCardWithExistingContact: creator<{ contact: MergeTarget }>(
    type('MERGE_BUSINESS_CARD_WITH_EXISTING_CONTACT'),
  ),
  /** Takes the company's name. */
  fetchSimilarCompanies: creator<string | null>(type('FETCH_SIMILAR_COMPANIES')),
  saveBusinessCardAsNewCompany: creator(type('SAVE_BUSINESS_CARD_AS_NEW_COMPANY')),
  linkBusinessCardToExistingCompany: creator<{ companyId: string }>(type('LINK_BUSINESS_CARD_TO_EXISTING_COMPANY')),
  saveBusinessCardWithoutCompany: creator(type('SAVE_BUSINESS_CARD_WITHOUT_COMPANY')),
}

/** How far the flows have come with it. */
export const progress = {
  frontSide: {
    success: creator<CardSide>(type('SCAN_FRONT_SIDE_SUCCESS')),
    failure: creator<ErrorType>(type('SCAN_FRONT_SIDE_FAILURE')),
  },
  backSide: {
    request: creator(type('SCAN_BACK_SIDE_REQUEST')),
    success: creator<CardSide>(type('SCAN_BACK_SIDE_SUCCESS')),
    failure: creator<ErrorType>(type('SCAN_BACK_SIDE_FAILURE')),
  },
  similarContacts: requestActions<void, readonly SimilarContact[]>(type('FETCH_SIMILAR_CONTACTS')),
  similarCompanies: requestActions<void, readonly Company[]>(type('FETCH_SIMILAR_COMPANIES')),
  /** Its success takes the company's id. */
  newCompany: requestActions<void, string>(type('SAVE_BUSINESS_CARD_AS_NEW_COMPANY')),
  /** Its success takes the contact's id. */
  submit: requestActions<void, string>(type('SUBMIT_BUSINESS_CARD')),
}
