/*
 * Shows alerts that name what a draft lacks and offer to add it. The exported functions choose the
 * texts and hand them to one shared builder, which adds a cancel button. What the other button
 * does comes from the caller, except that nothing here opens a screen itself.
 */
import type { TranslationKey } from '@/localisation/catalogue'
import { translate } from '@/localisation/translate'
import { showAlert } from '@/platform/dialogs'

function showMissing(title: TranslationKey, message: string, action: string, onPress: () => void) {
  showAlert({
    title: translate(title),
    message,
    buttons: [
      { text: translate('work_orders.cancel'), style: 'cancel' },
      { text: action, onPress },
    ],
  })
}

export const showMissingCustomerModal = (onAdd: () => void) =>
  showMissing(
    'work_orders.missing_customer_title',
    translate('work_orders.missing_customer_message'),
    translate('work_orders.missing_customer_add_customer'),
    onAdd,
  )

export const showMissingWorkHoursModal = (onAdd: () => void) =>
  showMissing(
    'work_orders.missing_work_hours_title',
    translate('work_orders.missing_work_hours_body'),
    translate('work_orders.add_hours'),
    onAdd,
  )

export const showMissingItemsModal = (onAdd: () => void, names: readonly string[]) =>
  showMissing(
    'work_orders.missing_items_title',
    describeMissing(names),
    translate('work_orders.add_items', { count: names.length }),
    onAdd,
  )

/**
 * The amount leaves out the named item: three names give the first and an amount of 2, while the
 * button's count above is 3. Two names are both written out.
 */
function describeMissing([first = '', ...others]: readonly string[]) {
  const [second] = others
  if (second === undefined) return translate('work_orders.missing_item_body', { item: first })
  return others.length === 1
    ? translate('work_orders.missing_two_items_body', { first, second })
    : translate('work_orders.missing_multiple_items_body', { first, amount: others.length })
}
