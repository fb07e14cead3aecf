import { StyleSheet, View } from 'react-native'
import { useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { openNewRecord } from '@/core/navigation/openRecord'
import { selectCurrentUserISO6391 } from '@/core/users/selectors'
import { ContactForm } from '@/features/contacts/form/ContactForm'
import { scanCard } from '@/features/contacts/scanner/navigation'
import { FormScreen } from '@/forms/FormScreen'
import { translate } from '@/localisation/translate'
import { actionCreators } from '@/records/contacts/actions'
import { genderTypes } from '@/records/contacts/gender'
import type { ContactFormValues } from '@/records/contacts/types'
import { ActionButton } from '@/ui/buttons/ActionButton'
import { useRequest } from '@/ui/kit/useRequest'
import { centred } from '@/ui/layout/centred'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'

export function AddScreen() {
  const language = useSelector(selectCurrentUserISO6391)
  const save = useRequest(actionCreators.addContact, ({ id }) => openNewRecord({ type: 'contact', id }))
  return (
    <FormScreen<ContactFormValues>
      title={translate('general.add_contact')}
      initialValues={{ gender: genderTypes.UNKNOWN, language }}
      status={save}
      onSubmit={(contact) => save.send({ contact })}
      top={<ScannerButton />}
    >
      <ContactForm />
    </FormScreen>
  )
}

function ScannerButton() {
  const text = translate('card_scanner.with_card_scanner')
  return (
    <View style={styles.bar}>
      <View style={centred}>
        <ActionButton
          icon={icons.cardScanner}
          color={Tints.teal}
          title={text}
          accessibilityLabel={text}
          onPress={scanCard}
          style={styles.button}
          textStyle={styles.text}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    padding: Metrics.gridSize,
    borderBottomWidth: Metrics.lineWidth,
    borderColor: Tints.neutral,
    backgroundColor: Tints.neutralLightest,
  },
  button: { width: 'auto', height: 44, borderRadius: 22 },
  text: { color: Tints.teal },
})
