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

const definitionsFailure = creator<unknown>(named('FETCH_CUSTOM_FIELD_DEFINITIONS_FAILURE'))

export const actionCreators = {
  fetchCustomFieldDefinitionsRequest: creator<FetchDefinitions>(named('FETCH_CUSTOM_FIELD_DEFINITIONS_REQUEST')),
  fetchCustomFieldDefinitionsSuccess: creator<Definitions>(named('FETCH_CUSTOM_FIELD_DEFINITIONS_SUCCESS')),
  /** The context travels with the error: the screens of the other contexts have nothing to do with it. */
  fetchCustomFieldDefinitionsFailure: Object.assign(
    (error: unknown, context: CustomFieldContext) => ({ ...definitionsFailure(error), meta: { context } }),
    { type: definitionsFailure.type },
  ),
  fetchCustomFieldDetails,
  /** Takes the linked records under the id of the record that points to them. */
  fetchCustomFieldDetailsSuccess: creator<Record<string, LinkedRecords>>(named('FETCH_CUSTOM_FIELD_DETAILS_SUCCESS')),
  fetchCustomFieldDetailsFailure: creator<unknown>(named('FETCH_CUSTOM_FIELD_DETAILS_FAILURE')),
}
