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

/** Those of a stored record, for the values that its form starts from. */
export const customFieldsInForm = (entries: readonly CustomFieldValue[] | null | undefined): CustomFieldsInForm =>
  Object.fromEntries((entries ?? []).map(({ definition: { id }, value }) => [nameOfCustomField(id), { id, value }]))

/** To spread into the body of a save. A new record whose definitions haven't come has none. */
export const customFieldsBody = (inForm: CustomFieldsInForm | undefined): { custom_fields?: CustomFieldInput[] } =>
  inForm ? { custom_fields: Object.values(inForm) } : {}

export interface CustomFieldDetails {
  fields: readonly CustomFieldValue[] | null | undefined
  entityId: string
  context: CustomFieldContext
}

/** What the service still takes of a stored value: it refuses an option that its field has lost since. */
export function selectStillOffered({ customFields }: RootState, { definition, value }: CustomFieldValue) {
  const definitions = Object.values(customFields.definitions).flat()
  const { type, configuration } = definitions.find(({ id }) => id === definition.id) ?? {}
  const isOffered = (one: unknown) => configuration?.options?.some((option) => option === one) ?? true
  if (type === 'multi_select' && Array.isArray(value)) return value.filter(isOffered)
  return type === 'single_select' && !isOffered(value) ? null : value
}

/** Tells that a record came with custom fields, so that the records which their values point to are loaded as well. */
export const fetchCustomFieldDetails = creator<CustomFieldDetails>('brevano/CustomFields/FETCH_CUSTOM_FIELD_DETAILS')
