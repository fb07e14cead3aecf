/*
 * Opens the screen in which a custom field gets its value, chosen by the field's type. It reads
 * the current value from the store, prepares what the screen shows as selected, and opens a picker
 * whose callback dispatches an update. Types without a picker go to the input modal, which saves
 * by itself. The flow ends once the screen is open, so nothing here waits for an answer.
 */
import type { Payload } from '@/core/kit/actions'
import { type Flow, select } from '@/core/kit/flow'
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import { dispatch } from '@/core/store'
import { isReference, type LinkedType, optionsOf } from '@/extensions/customFields/types'
import { actionCreators, type EditCustomField } from '@/features/workorders/customFields/actions'
import { selectCustomFieldContent, selectLinkedRecord } from '@/features/workorders/customFields/selectors'
import type { SingleSelectProps } from '@/pickers/types'
import type { Identified } from '@/records/types/common'
import type { CustomFieldContent } from '@/records/types/customFields'

export function* handleEditCustomField({ payload: { customField, autoFocus } }: Payload<EditCustomField>): Flow {
  const { id, type, label: title, configuration } = customField
  const value = yield* select(selectCustomFieldContent, id)
  // A record that isn't loaded can still be cleared.
  const linked = isReference(value) ? { ...value, ...(yield* select(selectLinkedRecord, value)) } : undefined
  // Without a configuration the select pickers open with an empty list.
  const options = configuration?.options ?? []
  const chosen = optionsOf(value)

  // Pickers answer when this flow has long ended.
  const save = (answer: CustomFieldContent) =>
    void dispatch(actionCreators.updateCustomField.request({ customField: { ...customField, value: answer } }))
  // Only the id and kind of a picked record are saved: a company { id: '1', name: 'Acme' } becomes
  // { id: '1', type: 'company' }. A null passes through and clears the field.
  const link = (kind: LinkedType) => (record: Identified | null) => save(record && { id: record.id, type: kind })

  switch (type) {
    // Both kinds share a picker; customerType carries the kind, and link writes the same one into
    // the reference.
    case 'contact':
    case 'company':
      return navigationService.open({
        routeName: ROUTES.MODALS_CUSTOMERS_SELECT,
        params: {
          title,
          customerType: type,
          onSelectCustomer: link(type),
          selectedCustomer: linked,
          clearable: true,
        },
      })
    case 'user':
      return navigationService.open({
        routeName: ROUTES.MODALS_USER_SELECT,
        params: {
          title,
          onSelectUser: link(type),
          selectedUser: linked,
          isClearable: true,
        },
      })
    case 'product':
      return navigationService.open({
        routeName: ROUTES.MODALS_PRODUCT_SELECT,
        params: {
          title,
          onSelectProduct: link(type),
          selectedProduct: linked,
        },
      })
    case 'multi_select':
      return navigationService.open({
        routeName: ROUTES.MODALS_MULTI_SELECT,
        params: {
          title,
          closeModalOnSave: true,
          selectedItems: chosen,
          onSave: (items: unknown[]) => save(optionsOf(items)),
          tabs: { items: { listType: 'FLAT_LIST', data: options } },
        },
      })
    // The chosen option goes in as selectedItem and is left out of the list: of Red and Blue with
    // Red chosen, the list holds Blue.
    case 'single_select':
      return navigationService.open({
        routeName: ROUTES.MODALS_SINGLE_SELECT,
        params: {
          title,
          selectedItem: chosen[0],
          onSelect: save,
          tabs: { items: { listType: 'FLAT_LIST', data: options.filter((option) => option !== chosen[0]) } },
        } satisfies SingleSelectProps<string>,
      })
    default:
      // The value just read overrides whatever the action's field carried.
      return navigationService.open({
        routeName: ROUTES.MODALS_WORK_ORDERS_CUSTOM_FIELDS_EDIT,
        params: {
          customField: { ...customField, value },
          autoFocus,
        },
      })
  }
}
