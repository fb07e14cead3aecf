/*
 * Loads the custom field definitions of a context and the records that a record's fields point to,
 * and hands both to the reducer through actions. The details flow needs the definitions first,
 * since they tell of what kind each linked record is. It gets them from getDefinitions, which uses
 * what is stored or puts a request that the watcher here answers. The wait in between rests on the
 * reducer's loading marks, so each definitions request has to end in a success or a failure.
 */
import { api } from '@/core/api/api'
import { call, type Flow, put, race, select, take, takeWhen } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { PAGE_SIZE } from '@/core/kit/pages'
import type { Request } from '@/core/kit/result'
import { actionCreators as actions, type FetchDefinitions } from '@/extensions/customFields/actions'
import { selectDefinitions, selectIsLoading } from '@/extensions/customFields/selectors'
import {
  customFieldTypesWithExtraInfo,
  isReference,
  type LinkedRecord,
  type LinkedType,
} from '@/extensions/customFields/types'
import type { CustomFieldDetails } from '@/records/kit/customFields'
import type { CustomFieldContext, CustomFieldDefinition } from '@/records/types/customFields'

export function* watchCustomFields(): Flow {
  yield* onEvery(actions.fetchCustomFieldDefinitionsRequest, fetchCustomFieldDefinitionsFlow)
  yield* onEvery(actions.fetchCustomFieldDetails, function* (request) {
    const { entityId, context } = request.payload
    // The record has come again, and its fields may point elsewhere by now.
    const isSameRecord = ({ payload }: typeof request) => payload.entityId === entityId && payload.context === context
    // Whichever comes first ends the other: a newer request for the same record and context drops
    // this run, so its late answer can't overwrite newer links. Requests for other records don't
    // disturb it.
    yield* race({
      newer: takeWhen(actions.fetchCustomFieldDetails, isSameRecord),
      done: fetchCustomFieldDetails(request),
    })
  })
}

function* fetchCustomFieldDefinitionsFlow({ payload: { context, page } }: Request<FetchDefinitions>): Flow {
  try {
    const fields = { page: page ?? { size: PAGE_SIZE }, filter: { context } }
    const { data } = yield* call(api.customFieldDefinitions.list, fields)
    // Copied here, so that an answer without a list is a failure, and not a context that waits for ever.
    yield* put(actions.fetchCustomFieldDefinitionsSuccess({ customFieldDefinitions: [...data], context }))
  } catch (error) {
    // The context goes along so that the reducer can take away the right loading mark; without
    // that, those who wait for it would go on waiting.
    yield* put(actions.fetchCustomFieldDefinitionsFailure(error, { context }))
  }
}

/** Those that are stored, or else those that come. Nothing when they can't be had. */
export function* getDefinitions(context: CustomFieldContext): Flow<readonly CustomFieldDefinition[] | undefined> {
  // An empty list counts as stored, so a context without custom fields is not asked for again.
  const stored = (yield* select(selectDefinitions))[context]
  if (stored) return stored
  // A load that is already running is shared.
  if (!(yield* select(selectIsLoading, context))) yield* put(actions.fetchCustomFieldDefinitionsRequest({ context }))
  // The outcome of another context ends the take as well, so the mark of this one is looked at
  // again each time.
  while (yield* select(selectIsLoading, context))
    yield* take([actions.fetchCustomFieldDefinitionsSuccess, actions.fetchCustomFieldDefinitionsFailure])
  // After a first load that failed this is still undefined, which tells the caller that there is
  // nothing to work with.
  return (yield* select(selectDefinitions))[context]
}

type ListByIds = (fields: { filter: { ids: string[] } }) => Promise<{ data: readonly LinkedRecord[] }>

/**
 * The record type demands an entry for each linked type, so a type added to the list without a
 * call here does not compile.
 */
const lists: Record<LinkedType, ListByIds> = {
  contact: (fields) => api.contacts.list(fields),
  company: (fields) => api.companies.list(fields),
  user: (fields) => api.users.list(fields),
  product: (fields) => api.products.list(fields),
}

/** Loads the records that a record's custom fields point to, with one call for each kind. */
function* fetchCustomFieldDetails({ payload: { fields, entityId, context } }: Request<CustomFieldDetails>): Flow {
  try {
    const definitions = yield* getDefinitions(context)
    // The cause is kept with the context; this marks the failure for the record as well.
    if (!definitions) return yield* put(actions.fetchCustomFieldDetailsFailure('error', { entityId }))

    const typeOf = new Map(definitions.map(({ id, type }) => [id, type]))
    const linked: Record<string, LinkedRecord | undefined> = {}
    // The kinds are asked one after another and stored together at the end. When one call fails,
    // nothing of the others is stored either.
    for (const type of customFieldTypesWithExtraInfo) {
      const links = (fields ?? []).flatMap(({ definition, value }) =>
        typeOf.get(definition.id) === type && isReference(value) ? { field: definition.id, id: value.id } : [],
      )
      if (links.length === 0) continue
      // Two fields that point to "ann" put her id into the filter once.
      const { data } = yield* call(lists[type], { filter: { ids: [...new Set(links.map(({ id }) => id))] } })
      // Each field gets its record by id, whatever the order of the answer. One that is missing is
      // held as undefined, and its field goes on showing the reference.
      for (const { field, id } of links) linked[field] = data.find((record) => record.id === id)
    }
    // This replaces all that was held for the record, so links of fields that have since been
    // emptied go too.
    yield* put(actions.fetchCustomFieldDetailsSuccess({ [entityId]: linked }))
  } catch (error) {
    yield* put(actions.fetchCustomFieldDetailsFailure(error, { entityId }))
  }
}
