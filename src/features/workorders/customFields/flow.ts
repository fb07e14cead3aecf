import { type Flow, put, select } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { onRequest } from '@/core/kit/onRequest'
import type { Result } from '@/core/kit/result'
import { getDefinitions } from '@/extensions/customFields/flow'
import { selectDefinitionsError } from '@/extensions/customFields/selectors'
import { actionCreators, type CustomFieldWithValue } from '@/features/workorders/customFields/actions'
import { CUSTOM_FIELD_CONTEXT_NAME, hasAnswer } from '@/features/workorders/customFields/answers'
import { handleEditCustomField } from '@/features/workorders/customFields/editors'
import { customFieldsByGroupSelectorFactory } from '@/features/workorders/customFields/selectors'
import { actionCreators as editor } from '@/features/workorders/draft/actions'
import { changeDraft } from '@/features/workorders/draft/changes'
import { sectionOfField } from '@/features/workorders/draft/sections'
import type { CustomFieldDefinition } from '@/records/types/customFields'

export function* customFieldsFlowWatcher(): Flow {
  yield* onEvery(actionCreators.editCustomField, handleEditCustomField)
  yield* onRequest(actionCreators.updateCustomField, handleUpdateCustomField)
  yield* onRequest(actionCreators.deleteCustomField, handleDeleteCustomField)
}

/** Asks the service only when they aren't stored. */
export function* loadDefinitions(): Flow<Result<{ definitions: readonly CustomFieldDefinition[] }>> {
  const definitions = yield* getDefinitions(CUSTOM_FIELD_CONTEXT_NAME)
  return definitions ? { definitions } : { error: yield* select(selectDefinitionsError, CUSTOM_FIELD_CONTEXT_NAME) }
}

function* handleUpdateCustomField({ customField }: { customField: CustomFieldWithValue }): Flow {
  if (!hasAnswer(customField.value)) return yield* handleDeleteCustomField(customField)
  yield* changeDraft({
    label: customField.label,
    section: sectionOfField(customField),
    values: { custom_fields: [{ id: customField.id, value: customField.value ?? null }] },
  })
}

function* handleDeleteCustomField(field: CustomFieldDefinition): Flow {
  const section = sectionOfField(field)
  const onCard = yield* select(customFieldsByGroupSelectorFactory(section))
  // Pickers report a clearing twice.
  if (!onCard.some(({ id }) => id === field.id)) return
  if (onCard.length === 1) yield* put(editor.removeSection(section))
  yield* changeDraft({ label: field.label, values: { custom_fields: [{ id: field.id, value: null }] } })
}
