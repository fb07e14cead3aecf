/*
 * Both editors show the current choice in a row and open a picker on a press. The picker gets
 * `onChange` in its params, so its result goes straight to the form.
 */
import { navigationService } from '@/core/navigation/navigationService'
import { ROUTES } from '@/core/navigation/routes'
import type { EditorProps } from '@/extensions/customFields/editors/types'
import { Chips } from '@/extensions/customFields/parts'
import { optionsOf, textOf } from '@/extensions/customFields/types'
import { SelectRow } from '@/forms/select/SelectRow'
import type { MultiSelectProps, SingleSelectProps } from '@/pickers/types'

// The editors that choose from the options of the field's definition.

export function SingleSelectEditor(props: EditorProps) {
  const { label, options, value, onChange } = props
  const chosen = textOf(value)
  // The chosen option is left out of the list: with "Flat" chosen from Flat, Tiles and Slate, the
  // list holds Tiles and Slate. Empty text becomes null, meaning no selection.
  const params: SingleSelectProps<string> = {
    title: label,
    selectedItem: chosen || null,
    tabs: { singleTab: { data: options?.filter((option) => option !== chosen) } },
    onSelect: onChange,
  }
  const open = () => navigationService.open({ routeName: ROUTES.MODALS_SINGLE_SELECT, params })
  return <SelectRow {...props} text={chosen} onPress={open} />
}

export function MultiSelectEditor(props: EditorProps) {
  const { label, options, value, onChange } = props
  const chosen = optionsOf(value)
  // Here the chosen options stay in the list, and `onSave` replaces the whole selection.
  const params: MultiSelectProps<string> = {
    title: label,
    selectedItems: chosen,
    tabs: { customFieldMultiSelect: { listType: 'FLAT_LIST', data: options ?? [] } },
    onSave: onChange,
  }
  const open = () => navigationService.open({ routeName: ROUTES.MODALS_MULTI_SELECT, params })
  const drop = (option: string) => onChange(chosen.filter((other) => other !== option))
  return <SelectRow {...props} onPress={open} below={chosen.length > 0 && <Chips options={chosen} onDelete={drop} />} />
}
