import { creator } from '@/core/kit/actions'
import type { RootState } from '@/core/root/rootState'
import type {
  CustomFieldContext,
  CustomFieldDefinition,
  CustomFieldInput,
  CustomFieldValue,
} from '@/records/types/customFields'

/** A custom field with its value, or with the one that it starts from. */
export type CustomFieldRow = CustomFieldDefinition & Pick<CustomFieldInput, 'value'>

/**
 * The custom fields of a form, each under the name of its definition: their order changes while the form is open. A form
 * takes a name that is a number for a place in a list, and ids may be numbers.
 */
export type CustomFieldsInForm = Readonly<Record<CustomFieldName, CustomFieldInput>>
export type CustomFieldName = `id ${string}`

export const nameOfCustomField = (id: string): CustomFieldName => `id ${id}`

export const byName = (fields: readonly CustomFieldInput[]): CustomFieldsInForm =>
  Object.fromEntries(fields.map((field) => [nameOfCustomField(field.id), field]))

/** Those of a stored record, for the values that its form starts from. */
export const customFieldsInForm = (entries: readonly CustomFieldValue[] | null | undefined) =>
  byName((entries ?? []).map(({ definition, value }) => ({ id: definition.id, value })))

/** As a save sends them. A new record whose definitions haven't come has none. */
export const customFieldsBody = (inForm: CustomFieldsInForm | undefined): readonly CustomFieldInput[] | undefined =>
  inForm && Object.values(inForm)

export interface CustomFieldDetails {
  fields: readonly CustomFieldValue[] | null | undefined
  entityId: string
  context: CustomFieldContext
}

/** Takes from a stored field what its definition has lost since: the service refuses an option that is gone. */
export const selectStillOffered =
  ({ customFields }: RootState) =>
  ({ id, value }: CustomFieldInput): CustomFieldInput => {
    const definition = Object.values(customFields.definitions)
      .flat()
      .find((one) => one.id === id)
    const options = definition?.type.endsWith('_select') && definition.configuration?.options
    const isOffered = (chosen: unknown) => !options || options.some((option) => option === chosen)
    return { id, value: Array.isArray(value) ? value.filter(isOffered) : isOffered(value) ? value : null }
  }

/** Tells that a record came with custom fields, so that the records which their values point to are loaded as well. */
export const fetchCustomFieldDetails = creator<CustomFieldDetails>('brevano/CustomFields/FETCH_CUSTOM_FIELD_DETAILS')
