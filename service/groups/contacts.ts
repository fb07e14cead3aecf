/*
 * Lists contacts, adds, changes and deletes them, and ties them to companies. Adding and updating
 * check that a name remains and then build the record's fields with stored. Links to companies are
 * kept in a list on the contact itself; linking and unlinking both write a new list made from the
 * one linksBeside returns.
 */
import { ids, listOf, term, where } from '../kit/list'
import { info, made, method, type Group } from '../kit/method'
import { Refusal } from '../kit/refusal'
import { remove } from '../kit/remove'
import { dateTimeText, day, flag, idOf, maybe, object, oneOf, optional, text, type Values } from '../kit/schema'
import { customerFields, customFieldRows, learnTags, newId, storedAddresses, storedCustomFields } from '../kit/written'
import { blank, type RecordOf } from '../records/kinds'
import type { Store } from '../store'

type Contact = RecordOf<'contacts'>

const fields = {
  ...customerFields,
  first_name: optional(maybe(text)),
  last_name: optional(maybe(text)),
  gender: optional(maybe(oneOf('male', 'female', 'unknown'))),
  birthdate: optional(maybe(day)),
  custom_fields: optional(customFieldRows),
}

/**
 * Builds the fields that add and update share. A gender of null keeps a stored "unknown", so
 * saving a form unchanged does not lose it; with "male" stored, null goes through and clears it.
 * The gender line must follow the input it overrides.
 */
function stored({ custom_fields, addresses, ...input }: Values<typeof fields>, store: Store, before?: Contact) {
  learnTags(input.tags, store)
  return {
    ...input,
    // Null is how "unknown" is written.
    ...(input.gender === null && before?.gender === 'unknown' && { gender: before.gender }),
    ...storedAddresses(addresses),
    custom_fields: storedCustomFields('contact', custom_fields, store, before?.custom_fields),
    updated_at: dateTimeText(Date.now()),
  }
}

/**
 * One of the two names is enough. Null, missing and blank text such as "  " all count as no name.
 */
const requireName = ({ first_name, last_name }: Partial<Pick<Contact, 'first_name' | 'last_name'>>) => {
  if (!first_name?.trim() && !last_name?.trim()) throw new Refusal(422, 'Last name is required')
}

/**
 * Returns a new list and leaves the contact's own untouched, so a caller can still compare the
 * two.
 */
const linksBeside = (contact: Contact, companyId: string) =>
  contact.companies.filter(({ company }) => company.id !== companyId)

/**
 * Unlinking accepts position and decision_maker as well but makes no use of them.
 */
const linkFields = { id: text, position: optional(maybe(text)), decision_maker: optional(maybe(flag)) }

export const contacts: Group = {
  list: listOf('contacts', {
    filters: {
      ids,
      term: term(),
      company_id: where(text, (id) => (contact: Contact) => contact.companies.some(({ company }) => company.id === id)),
    },
  }),
  info: info('contacts'),
  add: method(object(fields), (input, { store, me }) => {
    requireName(input)
    // A customer without a language could be sent no work order.
    const contact = { ...stored(input, store), language: input.language ?? me.language }
    return made(store.contacts.put(blank('contacts', { ...contact, id: newId(), added_at: contact.updated_at })))
  }),
  update: method(object({ id: text, ...fields }), ({ id, ...input }, { store }) => {
    const before = store.contacts.need(id)
    // An update may carry just some fields, so the check runs on the stored contact with the input
    // laid over it. Clearing the last name of a contact without a first name is refused, and
    // nothing is stored then.
    requireName({ ...before, ...input })
    store.contacts.change(id, stored(input, store, before))
  }),
  delete: method(object({ id: text }), ({ id }, { store }) => remove(store, 'contact', id)),
  linkToCompany: method(
    object({ ...linkFields, company_id: idOf('company') }),
    ({ id, company_id: company, position = null, decision_maker }, { store }) => {
      const link = { company, position, decision_maker: decision_maker ?? false }
      // The old link to the same company is left out before the new one is added, so linking twice
      // replaces the link and does not double it. The new link goes to the end, and a position
      // that was not sent becomes null, whatever it was before.
      store.contacts.change(id, { companies: [...linksBeside(store.contacts.need(id), company.id), link] })
    },
  ),
  unlinkFromCompany: method(object({ ...linkFields, company_id: text }), ({ id, company_id }, { store }) => {
    const contact = store.contacts.need(id)
    const companies = linksBeside(contact, company_id)
    // An equal length means that no link was filtered out, so there was nothing to unlink.
    if (companies.length === contact.companies.length)
      throw new Refusal(422, 'The contact is not linked to this company')
    store.contacts.change(id, { companies })
  }),
}
