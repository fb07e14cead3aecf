import { isFilled } from '@/extensions/customFields/selectors'
import type { CustomFieldContent, CustomFieldDefinition, CustomFieldInput } from '@/records/types/customFields'

export const CUSTOM_FIELD_CONTEXT_NAME = 'work_orders'

/** "No" and 0 are answers. */
export const hasAnswer = (value: CustomFieldContent | undefined): boolean => isFilled(value) && value !== ''

/** The required fields that are still open, in the order of their definitions. */
export const findUnanswered = (definitions: readonly CustomFieldDefinition[], entries: readonly CustomFieldInput[]) =>
  definitions.filter(({ id, required }) => required && !hasAnswer(entries.find((entry) => entry.id === id)?.value))
