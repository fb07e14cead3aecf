/*
 * Offers a language field and the searchable modal behind it. The field passes its own `onChange`
 * as a route parameter, so a choice in the modal goes straight into the form, without the modal
 * knowing about forms.
 */
import { useState } from 'react'
import { icons } from '@/common/assets/images'
import { navigationService } from '@/core/navigation/navigationService'
import type { ScreenProps } from '@/core/navigation/params'
import { ROUTES } from '@/core/navigation/routes'
import { LANGUAGE_CODES, languageName } from '@/features/contacts/languages'
import type { FieldProps } from '@/forms/kit/types'
import { SelectRow } from '@/forms/select/SelectRow'
import { translate } from '@/localisation/translate'
import { PickerRow, PinnedRow } from '@/pickers/generic/rows'
import { SingleSelect } from '@/pickers/generic/SingleSelect'

export function LanguageSelection({ label, value, onChange }: FieldProps<string>) {
  const open = () =>
    navigationService.open({
      routeName: ROUTES.MODALS_SELECT_LANGUAGE,
      params: { value, onSelect: onChange },
    })
  return <SelectRow label={label} text={value && languageName(value)} icon={icons.chevronDown} onPress={open} />
}

export function LanguageSelectionModal({ value, onSelect }: ScreenProps<typeof ROUTES.MODALS_SELECT_LANGUAGE>) {
  const [searchText, setSearchText] = useState('')
  // The current language is left out because it is shown separately as the selected item. The
  // search looks anywhere in the displayed name, ignoring case, and not in the code; with no
  // search text all the others remain.
  const data = LANGUAGE_CODES.filter(
    (code) => code !== value && languageName(code).toLowerCase().includes(searchText.toLowerCase()),
  )
  // A call without a code is ignored, so the language cannot be cleared here.
  return (
    <SingleSelect<string>
      title={translate('general.languages')}
      tabs={{ languagesTab: { data, renderItem: renderLanguage, onSearch: setSearchText } }}
      onSelect={(code) => code && onSelect(code)}
      selectedItem={value}
      renderSelectedItem={(code) => <PinnedRow title={languageName(code)} />}
    />
  )
}

/**
 * Needs nothing from the component, so it stays the same function between renders.
 */
const renderLanguage = (code: string) => <PickerRow title={languageName(code)} />
