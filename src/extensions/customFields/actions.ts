import type { Page } from '@/core/api/fields'
import { creator } from '@/core/kit/actions'
import type { LinkedRecords } from '@/extensions/customFields/types'
import { fetchCustomFieldDetails } from '@/records/kit/customFields'
import type { CustomFieldContext, CustomFieldDefinition } from '@/records/types/customFields'

export interface FetchDefinitions {
  readonly context: CustomFieldContext
  readonly page?: Page
}

interface Definitions {
  readonly context: CustomFieldContext
  readonly customFieldDefinitions: readonly CustomFieldDefinition[]
}

const named = (name: string) => `brevano/CustomFields/${name}`

/** Whose failure it is travels with the error: other screens have nothing to do with it. */
function failureOf<Owner>(name: string) {
  const failure = creator<unknown>(named(name))
  return Object.assign((error: unknown, owner: Owner) => ({ ...failure(error), meta: owner }), { type: failure.type })
}

export const actionCreators = {
  fetchCustomFieldDefinitionsRequest: creator<FetchDefinitions>(named('FETCH_CUSTOM_FIELD_DEFINITIONS_REQUEST')),
  fetchCustomFieldDefinitionsSuccess: creator<Definitions>(named('FETCH_CUSTOM_FIELD_DEFINITIONS_SUCCESS')),
  fetchCustomFieldDefinitionsFailure: failureOf<{ context: CustomFieldContext }>(
    'FETCH_CUSTOM_FIELD_DEFINITIONS_FAILURE',
  ),
  fetchCustomFieldDetails,
  /** Takes the linked records under the id of the record that points to them. */
  fetchCustomFieldDetailsSuccess: creator<Record<string, LinkedRecords>>(named('FETCH_CUSTOM_FIELD_DETAILS_SUCCESS')),
  fetchCustomFieldDetailsFailure: failureOf<{ entityId: string }>('FETCH_CUSTOM_FIELD_DETAILS_FAILURE'),
}
