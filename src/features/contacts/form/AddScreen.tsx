/*
 * Creates a contact, either typed in or by way of the card scanner offered above the fields. A
 * component inside the form reports to the screen whether anything was changed, and that decides
 * what the scanner is given. Submitting sends the values through one add request, whose status
 * goes to the form screen.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { selectCurrentUserISO6391 } from '@/core/users/selectors'
import { ContactForm } from '@/features/contacts/form/ContactForm'
import { scanCard } from '@/features/contacts/scanner/navigation'
import { formOf } from '@/forms/formOf'
import { FormScreen } from '@/forms/FormScreen'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/contacts/actions'
import { genderTypes } from '@/records/contacts/gender'
import type { ContactFormValues } from '@/records/contacts/types'
import { ActionButton } from '@/ui/buttons/ActionButton'
import { centred } from '@/ui/layout/centred'
import { useAddRequest } from '@/ui/navigation/useAddRequest'
import { useCloseScreen } from '@/ui/navigation/useCloseScreen'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

const { useFormState } = formOf<ContactFormValues>()

export function AddScreen() {
  const close = useCloseScreen()
  // A copy of what the form knows. The scanner button is put together here, outside the form, so
  // `WatchChanges` has to carry the answer up.
  const [hasChanges, setHasChanges] = useState(false)
  // A new contact starts with the language of the current user.
  const language = useSelector(selectCurrentUserISO6391)
  const save = useAddRequest(actionCreators.addContact, 'contact')
  return (
    <FormScreen<ContactFormValues>
      title={translate('general.add_contact')}
      initialValues={{ gender: genderTypes.UNKNOWN, language }}
      status={save}
      onSubmit={(contact) => save.send({ contact })}
      // A card that becomes a contact makes the empty form pointless. What has been typed stays.
      top={<ScannerButton onPress={() => scanCard(hasChanges ? undefined : close)} />}
    >
      <ContactForm />
      <WatchChanges onChange={setHasChanges} />
    </FormScreen>
  )
}

/**
 * Draws nothing and exists to read the form's state from within the form. One modified field is
 * enough: `{ first_name: true, last_name: false }` gives true, and a missing `modified` gives
 * false.
 */
function WatchChanges({ onChange }: { onChange: (hasChanges: boolean) => void }) {
  const hasChanges = useFormState(({ modified = {} }) => Object.values(modified).includes(true))
  // The parent's state may not be set while this component renders, hence the effect. It runs on
  // mount and when the answer changes, as long as `onChange` stays the same function, which a
  // state setter does.
  useEffect(() => onChange(hasChanges), [hasChanges, onChange])
  return null
}

function ScannerButton({ onPress }: { onPress: () => void }) {
  const text = translate('card_scanner.with_card_scanner')
  return (
    <View style={styles.bar}>
      <View style={centred}>
        <ActionButton
          icon={icons.cardScanner}
          color={Tints.teal}
          title={text}
          accessibilityLabel={text}
          onPress={onPress}
          style={styles.button}
          textStyle={styles.text}
        />
      </View>
    </View>
  )
}

/**
 * The radius is half the height, 22 of 44, which makes the ends of the button fully round.
 */
const styles = StyleSheet.create({
  bar: { paddingHorizontal: Metrics.gridSize, paddingBottom: 2 * Metrics.gridSize },
  button: { width: 'auto', height: 44, borderRadius: 22, backgroundColor: Tints.neutralLightest },
  text: { color: Tints.teal },
})
