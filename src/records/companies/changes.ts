/*
 * Carries out adding, changing and deleting a company. A save writes the company first and then
 * its links, which are changed from the contact's side and need the company's id. The analytics
 * event comes last, so a save whose links failed isn't counted.
 */
import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { api } from '@/core/api/api'
import { call, type Flow, put } from '@/core/kit/flow'
import { onRequest } from '@/core/kit/onRequest'
import type { Failed, Result } from '@/core/kit/result'
import { actionCreators, type SaveCompany, type UpdateCompany } from '@/records/companies/actions'
import { handleFetchCompany } from '@/records/companies/flow'
import { mapCompanyValues } from '@/records/companies/helpers'
import type { CompanyFormValues } from '@/records/companies/types'
import { changeLinks, sideBySide } from '@/records/contacts/links'
import { partlyAdded, sendChanges, writeRecord, type Written } from '@/records/kit/writeRecord'

export function* watchCompanyFlow(): Flow {
  yield* onRequest(actionCreators.addCompany, handleAddCompanyFlow)
  yield* onRequest(actionCreators.updateCompany, updateCompanyFlow)
  yield* onRequest(actionCreators.deleteCompany, function* ({ id }) {
    yield* call(api.companies.delete, { id })
    return id
  })
}

function* handleAddCompanyFlow({ company }: SaveCompany, made: Written): Flow<Result<{ id: string }>> {
  const id = yield* writeRecord(api.companies, mapCompanyValues(company), made)
  const failure = yield* changeLinkedContacts(id, company)
  // The company exists by now, so this failure is reported as a partial one.
  if (failure) return partlyAdded(company.name, failure)
  yield* put(track(EVENTS.COMPANY.ADDED, SOURCES.COMPANY.FORM))
  return { id }
}

function* updateCompanyFlow({ company, before }: UpdateCompany, made: Written): Flow<Failed | void> {
  const fields = { ...mapCompanyValues(company), id: company.id }
  // Both sides go through the same mapping, so that only real changes differ.
  yield* sendChanges(api.companies, fields, made, mapCompanyValues(before))
  const failure = yield* changeLinkedContacts(company.id, company)
  if (failure) return failure
  // Waited for, so that the form doesn't close onto the values that it has just changed.
  yield* handleFetchCompany({ payload: company.id })
  yield* put(track(EVENTS.COMPANY.EDITED, SOURCES.COMPANY.FORM))
}

/**
 * A link { id: '7', position: 'Sales' } on company 3 becomes a change to contact 7 with id 3,
 * position Sales and decision_maker false. The spread comes after the default, so a given value
 * wins, and the company's id comes last.
 */
const changeLinkedContacts = (id: string, { links = [] }: CompanyFormValues) =>
  sideBySide(
    links.map(({ id: contactId, ...change }) => changeLinks(contactId, [{ decision_maker: false, ...change, id }])),
  )
