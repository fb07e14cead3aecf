/*
 * Shows what was read from the card as a form, to be checked and corrected before it is saved. The
 * values and the reader's doubts come from the store, while edits live in the form until it is
 * submitted. Each field gets a mark worked out from its value, the doubts and whether the user has
 * been there, and the face above the name changes once all fields count as verified. From here the
 * user can also photograph the back side, or leave.
 */
import { Image, StyleSheet, type TextInputProps, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { icons } from '@/common/assets/images'
import { track } from '@/core/analytics/actions'
import { type AnalyticsEvent, EVENTS } from '@/core/analytics/events'
import { SOURCES } from '@/core/analytics/sources'
import { getEntityName } from '@/core/users/entityName'
import { TextField } from '@/forms/fields/TextField'
import { formOf } from '@/forms/formOf'
import { FormScreen } from '@/forms/FormScreen'
import { FormSection } from '@/forms/FormSection'
import { KeyboardType, ReturnKeyType } from '@/forms/keyboard'
import type { FieldProps } from '@/forms/kit/types'
import { translate } from '@/localisation/translate'
import { isAndroidLook } from '@/platform/device'
import { PrimaryButton } from '@/ui/buttons/PrimaryButton'
import { useIsKeyboardUp } from '@/ui/kit/useIsKeyboardUp'
import { useTabletMode } from '@/ui/layout/useTabletMode'
import { useBackInFront } from '@/ui/navigation/useBackInFront'
import { Title } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { actionCreators } from './actions'
import { pills } from './buttons'
import { leaveScanner, openCamera } from './navigation'
import { selectBusinessCardScanner, selectFormContact, selectIsSaving, selectSuspiciousFields } from './selectors'
import { Message } from './Step'
import { type CardField, type CardValues, scanTypes } from './types'
import { allFieldsAreVerified, editedFields, markOf, orderFormFields, validators } from './verification'

/**
 * Typed to CardValues, so field names and the values read by the hooks below are checked against
 * the card's own fields.
 */
const { Field, useValue, useFormState } = formOf<CardValues>()

/** The user checks what was read. When the back side adds to it, the form keeps what they have changed. */
export function Verify() {
  const dispatch = useDispatch()
  // Both the form's starting point and what save compares with, so it has to be the card as read,
  // without the user's edits.
  const values = useSelector(selectFormContact)
  const { isBackSideScanned } = useSelector(selectBusinessCardScanner)
  const isSaving = useSelector(selectIsSaving)
  const isKeyboardUp = useIsKeyboardUp()
  const isTabletMode = useTabletMode()
  const count = (event: AnalyticsEvent) => dispatch(track(event, SOURCES.BCS.VERIFICATION_SCREEN))
  useBackInFront(leaveScanner)

  function save(contact: CardValues) {
    dispatch(actionCreators.submitVerifiedContact({ contact }))
    // Compares with the values of this render, so it still sees what the reader delivered,
    // whatever the submit before it does to the store.
    dispatch(actionCreators.trackEditedFields(editedFields(values, contact)))
    count(EVENTS.BCS.SAVE_CONTACT_INFO)
  }

  function cancel() {
    leaveScanner()
    count(EVENTS.BCS.CLOSED_SCANNER)
  }

  function scanBackSide() {
    // No onSaved is passed here; the side alone tells the camera's opener what the picture is for.
    openCamera(scanTypes.BACK)
    count(EVENTS.BCS.START_BACK_SCAN)
  }

  // The button for the back side goes away once that side was scanned, and also while the keyboard
  // is up. The fields follow orderFormFields, keyed by name, so a field keeps its identity when
  // the order changes.
  return (
    <FormScreen
      title={translate('contact.add_business_card')}
      initialValues={values}
      // The user may come back from the step that saves.
      status={{ isPending: isSaving }}
      onSubmit={save}
      onCancel={cancel}
      topMargin={0}
      bottom={
        isBackSideScanned || isKeyboardUp ? null : (
          <View style={styles.bottom}>
            <PrimaryButton text={translate('contact.scan_back')} onPress={scanBackSide} style={pills.wide} />
          </View>
        )
      }
    >
      <Message text={translate('card_scanner.verify_message')} style={!isTabletMode && styles.aboveBand} />
      <FormSection>
        <Person />
        {orderFormFields(values).map((name) => (
          <Field key={name} name={name} as={MarkedField} field={name} validate={validators[name]} />
        ))}
      </FormSection>
    </FormScreen>
  )
}

function Person() {
  const doubts = useSelector(selectSuspiciousFields)
  // Worked out from the live form, so the face can change while the user goes through the fields.
  // The name beside it follows the typing in the same way.
  const isVerified = useFormState((form) => allFieldsAreVerified(form, doubts))
  return (
    <View style={styles.person}>
      <Image source={isVerified ? icons.statusHappyHover : icons.statusHappy} style={styles.face} />
      <Title style={styles.name}>{useValue(getEntityName)}</Title>
    </View>
  )
}

const forNumbers = { keyboardType: KeyboardType.PHONE, returnKeyType: ReturnKeyType.DONE }
/**
 * Capitals and corrections would spoil an email or web address. The const assertion keeps 'none' a
 * literal, which the type of autoCapitalize asks for.
 */
const asTyped = { autoCapitalize: 'none', autoCorrect: false } as const

/**
 * Partial, because names, company and position have no entry: spreading undefined adds nothing,
 * and TextField keeps its own defaults.
 */
const keyboards: Partial<
  Record<CardField, Pick<TextInputProps, 'keyboardType' | 'returnKeyType' | keyof typeof asTyped>>
> = {
  email: { ...asTyped, keyboardType: KeyboardType.EMAIL },
  phone: forNumbers,
  mobile: forNumbers,
  fax: forNumbers,
  website: { ...asTyped, keyboardType: isAndroidLook ? KeyboardType.DEFAULT : 'url' },
}

/** A bar at its edge says that the value is wrong, that the reader was unsure of it, or that the user has seen it since. */
function MarkedField({ field, ...binding }: FieldProps<string> & { field: CardField }) {
  const doubts = useSelector(selectSuspiciousFields)
  // Gives the name of a style below, or undefined for no bar. A doubtful number turns from
  // "doubtful" to "seen" after a visit, but one that isn't valid stays "wrong".
  const mark = useFormState((form) => markOf(field, form, doubts))
  return (
    <View>
      <TextField
        {...binding}
        {...keyboards[field]}
        label={translate(`communication.${field}`)}
        // "Done" of the number pad leads on too.
        onSubmitEditing={() => binding.onNext?.()}
        submitBehavior="submit"
      />
      {mark ? <View style={[styles.mark, styles[mark]]} /> : null}
    </View>
  )
}

/**
 * The mark is laid over the field's right edge, so its coming and going moves nothing. Its three
 * colour styles must keep the names that markOf returns.
 */
const styles = StyleSheet.create({
  bottom: { alignSelf: 'center', width: '100%', maxWidth: Metrics.tabBarMaxWidth, padding: 2 * Metrics.gridSize },
  aboveBand: { marginBottom: 0 },
  person: { alignItems: 'center', gap: Metrics.gridSize, padding: 2 * Metrics.gridSize },
  face: { width: 48, height: 48 },
  name: { minHeight: 3 * Metrics.gridSize },
  mark: { position: 'absolute', top: 0, right: 0, width: Metrics.gridSize, height: 64, borderLeftWidth: 1 },
  wrong: { backgroundColor: Tints.ruby, borderColor: Tints.rubyDark },
  doubtful: { backgroundColor: Tints.goldLight, borderColor: Tints.goldDark },
  seen: { backgroundColor: Tints.mintLight, borderColor: Tints.mintDark },
})
