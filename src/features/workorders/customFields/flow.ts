import type { Payload } from '@/core/kit/actions'
import { type Flow, put, select } from '@/core/kit/flow'
import { onEvery } from '@/core/kit/listen'
import { onRequest } from '@/core/kit/onRequest'
import type { Result } from '@/core/kit/result'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { dispatch } from '@/core/store'
import { getDefinitions } from '@/extensions/customFields/flow'
import { selectLinkedRecord } from '@/extensions/customFields/linked'
import { pickerOf } from '@/extensions/customFields/pickers'
import { selectDefinitionsError } from '@/extensions/customFields/selectors'
import { isReference } from '@/extensions/customFields/types'
import { actionCreators, type EditCustomField } from '@/features/workorders/customFields/actions'
import {
  answerTo,
  CUSTOM_FIELD_CONTEXT_NAME,
  hasAnswer,
  sectionOfField,
  withAnswer,
} from '@/features/workorders/customFields/fields'
import { customFieldsByGroupSelectorFactory, selectCustomFields } from '@/features/workorders/customFields/selectors'
import { actionCreators as editor } from '@/features/workorders/draft/actions'
import { changeDraft } from '@/features/workorders/draft/changes'
import { selectEditingSection } from '@/features/workorders/draft/selectors'
import type { CustomFieldRow } from '@/records/kit/customFields'
import type { CustomFieldContent, CustomFieldDefinition } from '@/records/types/customFields'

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

function* handleEditCustomField({ payload: { customField, autoFocus } }: Payload<EditCustomField>): Flow {
  const value = answerTo(yield* select(selectCustomFields), customField.id)
  // A record that isn't loaded can still be cleared.
  const linked = isReference(value) ? { ...value, ...(yield* select(selectLinkedRecord, value)) } : undefined
  // The picker answers when this flow has long ended.
  const onChange = (answer: CustomFieldContent) =>
    void dispatch(actionCreators.updateCustomField.request({ customField: { ...customField, value: answer } }))
  navigationService.open(
    pickerOf({ ...customField, value, onChange }, linked) ?? {
      routeName: ROUTES.MODALS_WORK_ORDERS_CUSTOM_FIELDS_EDIT,
      params: { customField: { ...customField, value }, autoFocus },
    },
  )
}

function* handleUpdateCustomField({ customField }: { customField: CustomFieldRow }): Flow {
  if (!hasAnswer(customField.value)) return yield* handleDeleteCustomField(customField)
  yield* changeAnswer(customField, customField.value ?? null)
}

function* handleDeleteCustomField(field: CustomFieldDefinition): Flow {
  const section = sectionOfField(field)
  const onCard = yield* select(customFieldsByGroupSelectorFactory(section))
  // Pickers report a clearing twice.
  if (!onCard.some(({ id }) => id === field.id)) return
  if (onCard.length === 1 && (yield* select(selectEditingSection)) === section) yield* put(editor.setEditingSection())
  yield* changeAnswer(field, null)
}

function* changeAnswer({ id, label }: CustomFieldDefinition, value: CustomFieldContent): Flow {
  yield* changeDraft({ custom_fields: withAnswer(yield* select(selectCustomFields), id, value) }, label)
}
