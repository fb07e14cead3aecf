import type { Page } from '@/core/api/fields'
import { creator } from '@/core/kit/actions'
import { createDomainActionString } from '@/core/kit/actionStrings'
import type { Collection } from '@/core/kit/records'
import { requestActions } from '@/core/kit/requests'
import type { CompanyEntry, ContactFormValues } from '@/records/contacts/types'
import type { Identified } from '@/records/types/common'
import type { Contact } from '@/records/types/people'

export interface ContactsQuery {
  readonly filter?: { readonly term?: string; readonly ids?: readonly string[]; readonly company_id?: string }
  readonly page?: Partial<Page>
}

export interface SaveContact {
  readonly contact: ContactFormValues
}

export interface UpdateContact {
  readonly contact: ContactFormValues & Identified
  /** What the form started from. Only what the user has changed is sent. */
  readonly before: ContactFormValues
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

const domain = 'contacts'

export const actionCreators = {
  /** Takes the contact's id. */
  fetchContact: requestActions<string, Contact>({ domain, action: 'contacts-info' }),
  /** Its success: without a request these came with a reply for something else: they only fill the store. */
  fetchContacts: requestActions<ContactsQuery, Collection<Contact>>({ domain, action: 'contacts-list' }),
  updateContact: requestActions<UpdateContact>({ domain, action: 'contact-update' }),
  /** Its success: takes the id of the deleted contact. */
  deleteContact: requestActions<{ id: string }, string>({ domain, action: 'contact-delete' }),
  addContact: requestActions<SaveContact, { id: string }>({ domain, action: 'contact-add' }),
  fetchLinkedContacts: requestActions<{ companyId: string; page?: Page }, LinkedContacts>({
    domain,
    action: 'linked-contacts',
  }),
  linkContactToCompany: requestActions<{ newLinkedCompanies: readonly CompanyEntry[]; contactId: string }, Links>({
    domain,
    action: 'link-to-company',
  }),
  unlinkContactFromCompany: requestActions<{ unlinkedCompanies: readonly CompanyEntry[]; contactId: string }, Links>({
    domain,
    action: 'unlink-from-company',
  }),
  clearSearchTerm: creator(createDomainActionString({ domain: 'Domains/Contacts', action: 'CLEAR-SEARCH-TERM' })),
}
