import type { Page } from '@/core/api/fields'
import { creator } from '@/core/kit/actions'
import { createDomainActionString, createRequestActionStrings } from '@/core/kit/actionStrings'
import { answerCreator } from '@/core/kit/pagedList'
import type { Collection } from '@/core/kit/records'
import type { CompanyEntry, ContactFormValues } from '@/records/contacts/types'
import type { Contact } from '@/records/types/people'

export interface ContactsQuery {
  readonly filter?: { readonly term?: string; readonly ids?: readonly string[]; readonly company_id?: string }
  readonly page?: Partial<Page>
}

export interface SaveContact {
  readonly contact: ContactFormValues
  /** Gets the id of a new contact. */
  readonly onAddSuccessful?: (id: string) => void
}

interface LinkedContacts {
  readonly contacts: readonly Contact[]
  readonly companyId: string
  /** The page that was asked for. The first one, also meant without a page, starts the list anew. */
  readonly page?: Page
}

interface Links {
  readonly companyIds: readonly string[]
  readonly contactId: string
}

const triple = (action: string) => createRequestActionStrings({ domain: 'contacts', action })

const [contactRequest, contactSuccess, contactFailure] = triple('contacts-info')
const [contactsRequest, contactsSuccess, contactsFailure] = triple('contacts-list')
const [updateRequest, updateSuccess, updateFailure] = triple('contact-update')
const [deleteRequest, deleteSuccess, deleteFailure] = triple('contact-delete')
const [addRequest, addSuccess, addFailure] = triple('contact-add')
const [linkedRequest, linkedSuccess, linkedFailure] = triple('linked-contacts')
const [linkRequest, linkSuccess, linkFailure] = triple('link-to-company')
const [unlinkRequest, unlinkSuccess, unlinkFailure] = triple('unlink-from-company')

export const actionCreators = {
  /** Takes the contact's id. */
  fetchContactRequest: creator<string>(contactRequest),
  fetchContactSuccess: creator<Contact>(contactSuccess),
  fetchContactFailure: creator<unknown>(contactFailure),
  fetchContactsRequest: creator<ContactsQuery | void>(contactsRequest),
  /** Without a request these came with a reply for something else: they only fill the store. */
  fetchContactsSuccess: answerCreator<Collection<Contact>>(contactsSuccess),
  fetchContactsFailure: creator<unknown>(contactsFailure),
  updateContactRequest: creator<SaveContact>(updateRequest),
  updateContactSuccess: creator(updateSuccess),
  updateContactFailure: creator<unknown>(updateFailure),
  deleteContactRequest: creator<{ id: string }>(deleteRequest),
  /** Takes the id of the deleted contact. */
  deleteContactSuccess: creator<string>(deleteSuccess),
  deleteContactFailure: creator<unknown>(deleteFailure),
  addContactRequest: creator<SaveContact>(addRequest),
  addContactSuccess: creator(addSuccess),
  addContactFailure: creator<unknown>(addFailure),
  fetchLinkedContactsRequest: creator<{ companyId: string; page?: Page }>(linkedRequest),
  fetchLinkedContactsSuccess: creator<LinkedContacts>(linkedSuccess),
  fetchLinkedContactsFailure: creator<unknown>(linkedFailure),
  linkContactToCompanyRequest: creator<{ newLinkedCompanies: readonly CompanyEntry[]; contactId: string }>(linkRequest),
  linkContactToCompanySuccess: creator<Links>(linkSuccess),
  linkContactToCompanyFailure: creator<unknown>(linkFailure),
  unlinkContactFromCompanyRequest: creator<{ unlinkedCompanies: readonly CompanyEntry[]; contactId: string }>(
    unlinkRequest,
  ),
  unlinkContactFromCompanySuccess: creator<Links>(unlinkSuccess),
  unlinkContactFromCompanyFailure: creator<unknown>(unlinkFailure),
  clearSearchTerm: creator(createDomainActionString({ domain: 'Domains/Contacts', action: 'CLEAR-SEARCH-TERM' })),
}
