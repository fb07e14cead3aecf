/*
 * Shows a list of addresses as rows, each of which can be opened in the editor or removed after a
 * question. It keeps no state: editing, adding and deleting all end in `onChange` with a complete
 * new list, and the rows change once the new `value` comes back.
 */
import { useSelector } from 'react-redux'
import { translate } from '@/localisation/translate'
import { showAlert } from '@/platform/dialogs'
import { selectAreaLevelTwosById } from '@/records/areas/selectors'
import { addressTypes } from '@/records/customers/customerTypes'
import { areaIdOf } from '@/records/kit/addresses'
import type { AddressEntry } from '@/records/types/common'
import { addressTitleBasedOnType, getFullAddressText } from '@/ui/addresses/addressTexts'
import { FormSection } from '../FormSection'
import type { Binding } from '../kit/types'
import { AddRow, SelectRow } from '../select/SelectRow'
import type { AddressEditorParams } from './editing'
import { openAddressEditor } from './openAddressEditor'

/**
 * The value may hold nulls, but what is written back is a list without them.
 */
type Props = Binding<readonly (AddressEntry | null)[], AddressEntry[]> & Pick<AddressEditorParams, 'forType'>

/** A section of its own, "linkedAddresses": the addresses of a contact or a company, one of each type at most. */
export function LinkedAddresses({ value, onChange, forType }: Props) {
  // From here on the nulls are gone, so the first edit or removal also drops them from the stored
  // value: removing the delivery address from `[primary, null, delivery]` gives `[primary]`.
  const linkedAddresses = (value ?? []).filter((entry) => entry !== null)
  const areas = useSelector(selectAreaLevelTwosById)

  // Null stands for a new address. The editor answers with the full list, which is why `onChange`
  // can serve as its callback unwrapped.
  const open = (address: AddressEntry | null) =>
    openAddressEditor({ edit: address !== null, address, linkedAddresses, forType, onUpdateAddress: onChange })

  const askToDelete = (entry: AddressEntry) =>
    showAlert({
      title: translate('contact.delete_address_title', { type: entry.type }),
      message: translate('contact.delete_address_subtitle'),
      buttons: [
        { text: translate('alert.cancel'), style: 'cancel' },
        {
          text: translate('alert.delete'),
          style: 'destructive',
          // Compares by identity, which works because the filter above keeps the same entry
          // objects. Two entries with equal contents remain two, and only the chosen one goes.
          onPress: () => onChange(linkedAddresses.filter((other) => other !== entry)),
        },
      ],
    })

  // The index is part of a row's key because two entries could share a type. "Add" disappears once
  // there are as many entries as address types.
  return (
    <FormSection name="linkedAddresses" title={translate('contact.addresses')}>
      {linkedAddresses.map((entry, index) => (
        <SelectRow
          key={`${index} ${entry.type}`}
          label={addressTitleBasedOnType(entry.type)}
          text={getFullAddressText(entry.address, areas.get(areaIdOf(entry.address) ?? ''))}
          numberOfLines={5}
          icon={null}
          onPress={() => open(entry)}
          onRemove={() => askToDelete(entry)}
        />
      ))}
      {linkedAddresses.length < Object.keys(addressTypes).length && (
        <AddRow text={translate('contact.add_address')} onPress={() => open(null)} />
      )}
    </FormSection>
  )
}
