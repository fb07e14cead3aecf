/*
 * Lists companies and adds, changes and deletes them. Adding and updating both send their input
 * through stored, which turns request fields into record fields and stamps the time of the change.
 * An update also hands over the record as it was, so that custom fields can be worked out against
 * the earlier ones.
 */
import { ids, listOf, term } from '../kit/list'
import { info, made, method, type Group } from '../kit/method'
import { remove } from '../kit/remove'
import { dateTimeText, filled, idOf, linked, maybe, object, optional, text, type Values } from '../kit/schema'
import { customerFields, customFieldRows, learnTags, newId, storedAddresses, storedCustomFields } from '../kit/written'
import { blank, type RecordOf } from '../records/kinds'
import type { Store } from '../store'

const fields = {
  ...customerFields,
  vat_number: optional(maybe(text)),
  responsible_user_id: optional(maybe(idOf('user'))),
  custom_fields: optional(customFieldRows),
}

/**
 * Gives the changed part of a record, not a whole one; add fills the rest from blank. Without
 * before there are no earlier custom fields to take into account.
 */
function stored(
  { custom_fields, addresses, ...input }: Values<typeof fields> & { name?: string },
  store: Store,
  before?: RecordOf<'companies'>,
) {
  learnTags(input.tags, store)
  // The single address is set to null when addresses are sent, and comes after storedAddresses so
  // that null wins. A request without addresses leaves that key out.
  return {
    ...linked(input),
    ...storedAddresses(addresses),
    ...(addresses && { address: null }),
    custom_fields: storedCustomFields('company', custom_fields, store, before?.custom_fields),
    updated_at: dateTimeText(Date.now()),
  }
}

export const companies: Group = {
  list: listOf('companies', { filters: { ids, term: term() } }),
  info: info('companies', { responsible_user: (company) => [company.responsible_user] }),
  add: method(object({ name: filled, ...fields }), (input, { store, me }) => {
    // A language that is missing or null falls back to that of the signed-in user. added_at copies
    // updated_at, so both times of a new company are equal.
    const company = { ...stored(input, store), language: input.language ?? me.language }
    return made(store.companies.put(blank('companies', { ...company, id: newId(), added_at: company.updated_at })))
  }),
  update: method(object({ id: text, name: optional(filled), ...fields }), ({ id, ...input }, { store }) => {
    store.companies.change(id, stored(input, store, store.companies.need(id)))
  }),
  delete: method(object({ id: text }), ({ id }, { store }) => remove(store, 'company', id)),
}
