/*
 * Carries a custom field from the request to edit it to the change in the work order draft. An
 * edit opens the picker for the type, or the input modal where there is none, and a picker's
 * answer comes back as an update request; a deletion takes the same road with null. The update
 * builds the whole list of answers anew and hands it to changeDraft. Beside that, the watcher ends
 * edit mode for a custom card that has lost its last answer.
 */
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
import { answerTo, hasAnswer, isCustomSection, toContent, withAnswer } from '@/features/workorders/customFields/fields'
import { customFieldsByGroupSelectorFactory, selectCustomFields } from '@/features/workorders/customFields/selectors'
import { actionCreators as editor, type Change } from '@/features/workorders/draft/actions'
import { changeDraft } from '@/features/workorders/draft/changes'
import { selectEditingSection, selectValues } from '@/features/workorders/draft/selectors'
import type { DraftValues } from '@/features/workorders/draft/types'
import type { CustomFieldRow } from '@/records/kit/customFields'
import type { CustomFieldContent, CustomFieldDefinition } from '@/records/types/customFields'

export function* customFieldsFlowWatcher(): Flow {
  yield* onEvery(actionCreators.editCustomField, handleEditCustomField)
  // The card of a group goes with its last answer, whoever has taken that out.
  yield* onEvery([editor.setValues, editor.valuesRead], function* () {
    const section = yield* select(selectEditingSection)
    if (!section || !isCustomSection(section)) return
    // The selector gives answered fields only, so a group can be empty here while its definitions
    // still exist.
    if ((yield* select(customFieldsByGroupSelectorFactory(section))).length === 0)
      yield* put(editor.setEditingSection())
  })
  yield* onRequest(actionCreators.updateCustomField, handleUpdateCustomField)
  yield* onRequest(actionCreators.deleteCustomField, (field) =>
    handleUpdateCustomField({ customField: { ...field, value: null } }),
  )
}

/** Asks the service only when they aren't stored. */
export function* loadDefinitions(): Flow<Result<{ definitions: readonly CustomFieldDefinition[] }>> {
  const definitions = yield* getDefinitions('work_orders')
  // Nothing from getDefinitions means that the load failed; the reason is then taken from the
  // store.
  return definitions ? { definitions } : { error: yield* select(selectDefinitionsError, 'work_orders') }
}

function* handleEditCustomField({ payload: { customField, autoFocus } }: Payload<EditCustomField>): Flow {
  // The draft as it stood when the picker opened. The first answer is sent as a change from this
  // snapshot, so that only the edited field differs between the two.
  let from: DraftValues | undefined = yield* select(selectValues)
  const value = answerTo(from.custom_fields, customField.id)
  // A record that isn't loaded can still be cleared.
  const linked = isReference(value) ? { ...value, ...(yield* select(selectLinkedRecord, value)) } : undefined
  // The picker answers when this flow has long ended. Any further answer changes the first one.
  function onChange(answer: CustomFieldContent) {
    dispatch(actionCreators.updateCustomField.request({ customField: { ...customField, value: answer }, from }))
    // Later answers carry no snapshot and build on the draft of their moment: Red and then a
    // clearing leaves no entry.
    from = undefined
  }
  navigationService.open(
    pickerOf({ ...customField, value, onChange }, linked) ?? {
      routeName: ROUTES.MODALS_WORK_ORDERS_CUSTOM_FIELDS_EDIT,
      params: { customField: { ...customField, value }, autoFocus },
    },
  )
}

/**
 * The check for an empty answer looks at the draft as it is now, not at the snapshot. With Red in
 * the draft, the first null passes and removes the entry; the second finds none and stops before
 * anything is sent.
 */
function* handleUpdateCustomField({ customField, from }: Change<{ readonly customField: CustomFieldRow }>): Flow {
  const { id, label, type, value = null } = customField
  const answers = (from ?? (yield* select(selectValues))).custom_fields ?? []
  // Pickers report a clearing twice.
  if (!hasAnswer(value) && !hasAnswer(answerTo(yield* select(selectCustomFields), id))) return
  // Typed text becomes a number here for integer, number and money fields. The label names the
  // field if the service refuses, as in "count: Required".
  yield* changeDraft({ custom_fields: withAnswer(answers, id, toContent(type, value)) }, { from, label })
}
