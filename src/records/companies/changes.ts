import { track } from '@/core/analytics/actions'
import { EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { api } from '@/core/api/api'
import { call, type Flow, put, select } from '@/core/kit/flow'
import { onRequest } from '@/core/kit/onRequest'
import type { Failed, Result } from '@/core/kit/result'
import { actionCreators, type SaveCompany, type UpdateCompany } from '@/records/companies/actions'
import { handleFetchCompany } from '@/records/companies/flow'
import { mapCompanyValues } from '@/records/companies/helpers'
import type { CompanyFormValues } from '@/records/companies/types'
import { link, linkOrKeep, sideBySide, unlink } from '@/records/contacts/links'
import { selectIsLinked } from '@/records/contacts/selectors'
import { partlyAdded, sendChanges, writeRecord, type Written } from '@/records/kit/writeRecord'

export function* watchCompanyFlow(): Flow {
  yield* onRequest(actionCreators.addCompany, handleAddCompanyFlow)
  yield* onRequest(actionCreators.updateCompany, updateCompanyFlow)
  yield* onRequest(actionCreators.deleteCompany, function* ({ id }) {
    yield* call(api.companies.delete, { id })
    return id
  })
}

function* handleAddCompanyFlow({ company }: SaveCompany, made: Made): Flow<Result<{ id: string }>> {
  const id = yield* writeRecord(api.companies, mapCompanyValues(company), made)
  const failure = yield* manageLinkedContacts(id, company, made, link)
  if (failure) return partlyAdded(company.name, failure)
  yield* put(track(EVENTS.COMPANY.ADDED, SOURCES.COMPANY.FORM))
  return { id }
}

function* updateCompanyFlow({ company, before }: UpdateCompany, made: Made): Flow<Failed | void> {
  const fields = { ...mapCompanyValues(company), id: company.id }
  yield* sendChanges(api.companies, fields, made, mapCompanyValues(before))
  const failure = yield* manageLinkedContacts(company.id, company, made, linkOrKeep)
  if (failure) return failure
  // Waited for, so that the form doesn't close onto the values that it has just changed.
  yield* handleFetchCompany({ payload: company.id })
  yield* put(track(EVENTS.COMPANY.EDITED, SOURCES.COMPANY.FORM))
}

interface Made extends Written {
  /** The contacts that the tries of this save have linked. */
  linked?: Set<string>
}

function* manageLinkedContacts(
  id: string,
  { addedContactIds = [], removedContactIds = [] }: CompanyFormValues,
  made: Made,
  makeLink: typeof link,
): Flow<Failed | undefined> {
  const linked = (made.linked ??= new Set())
  const failure = yield* sideBySide(
    addedContactIds
      .filter((contactId) => !linked.has(contactId))
      .map(function* (contactId) {
        yield* makeLink(contactId, { id, decision_maker: false })
        linked.add(contactId)
      }),
  )
  if (failure) return failure
  // The store learns of each link that is undone, so a further try does only what is left.
  const isLinked = yield* select(selectIsLinked, id)
  return yield* sideBySide(removedContactIds.filter(isLinked).map((contactId) => unlink(contactId, { id })))
}
