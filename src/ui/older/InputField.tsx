/*
 * Text inputs set in the frame of `FieldBlock`, which shows the error and, for single lines, the
 * label. `InputField` is the single line, and `fieldFor` turns it into fields with a fixed label
 * and keyboard; `InputBox` is the taller box. Neither keeps the text: `value` and the change
 * handlers pass straight through to the platform's input. In both, what stands before the spread
 * of `input` can be overridden by a caller, and what stands after it can't.
 */
import type { Ref } from 'react'
import { StyleSheet, TextInput, type TextInputProps } from 'react-native'
import type { TranslationKey } from '@/localisation/catalogue'
import { translate } from '@/localisation/translate'
import { FontStyles } from '@/ui/tokens/fonts'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { isInvoicing } from './emailTypes'
import { FieldBlock, type FieldBlockProps } from './FieldBlock'

/**
 * The input's own `style` is left out because `style` here goes to the frame around it.
 */
type InputProps = Omit<TextInputProps, 'style'> &
  Pick<FieldBlockProps, 'required' | 'error' | 'style'> & { inputRef?: Ref<TextInput> }

/** A labelled line of text. What is not listed goes to the platform's own field. */
export const InputField = ({ label, required, error, inputRef, style, ...input }: InputProps & { label: string }) => (
  <FieldBlock label={label} required={required} error={error} style={style}>
    <TextInput
      accessibilityLabel={label}
      returnKeyType="next"
      {...input}
      ref={inputRef}
      autoCorrect={false}
      clearButtonMode="while-editing"
      underlineColorAndroid={Tints.transparent}
      style={[FontStyles.body, styles.line]}
    />
  </FieldBlock>
)

/**
 * Call this at module level only. Called while drawing, it would give a new component type each
 * time, and React would mount the input anew and lose its focus.
 */
const fieldFor = (label: TranslationKey, keyboard: Pick<TextInputProps, 'keyboardType' | 'autoCapitalize'> = {}) =>
  function LabelledInputField(props: InputProps) {
    // The fixed keyboard settings come after the props and win over the caller's. Where `fieldFor`
    // got none, the caller's `keyboardType` still counts.
    return <InputField {...props} {...keyboard} label={translate(label)} />
  }

const phone = { keyboardType: 'phone-pad' } as const
const email = { keyboardType: 'email-address' } as const
/**
 * Chooses the keyboard only; pasted text isn't filtered, so the owner has to parse what comes in.
 */
const numeric = { keyboardType: 'numeric' } as const

export const InputFieldName = fieldFor('company.name')
export const InputFieldDescription = fieldFor('timetracking.description')
export const InputFieldFirstName = fieldFor('communication.first_name')
export const InputFieldLastName = fieldFor('communication.last_name')
export const InputFieldMobile = fieldFor('communication.mobile', phone)
export const InputFieldPhone = fieldFor('communication.phone', phone)
export const InputFieldFax = fieldFor('communication.fax', phone)
export const InputFieldSecondEmail = fieldFor('communication.second_email', email)
export const InputFieldAddressLine1 = fieldFor('communication.address_line_1')
export const InputFieldAddressLine2 = fieldFor('communication.address_line_2')
export const InputFieldStreet = fieldFor('communication.street')
/**
 * Has no numeric keyboard, so a number such as '12A' can be typed.
 */
export const InputFieldNumber = fieldFor('communication.number')
export const InputFieldZipCode = fieldFor('communication.zip_code', { keyboardType: 'numbers-and-punctuation' })
export const InputFieldCity = fieldFor('communication.city')
export const InputFieldLocalBusinessNumber = fieldFor('communication.business_number')
export const InputFieldWebsite = fieldFor('communication.website')
export const InputFieldVAT = fieldFor('communication.vat')
export const InputFieldIBAN = fieldFor('communication.iban')
export const InputFieldBIC = fieldFor('communication.bic')
export const InputFieldTitle = fieldFor('meeting.title')
export const InputFieldAmount = fieldFor('deal.amount', numeric)
export const InputFieldProbability = fieldFor('communication.probability', numeric)

/**
 * Without 'none' the platform's default is to start a sentence with a capital.
 */
const InputFieldPrimaryEmail = fieldFor('communication.email', { ...email, autoCapitalize: 'none' })
const InputFieldInvoicingEmail = fieldFor('communication.invoice_mail', { ...email, autoCapitalize: 'none' })

/**
 * `type` only picks the label and isn't passed on. The two are different components, so a change
 * of `type` from one kind to the other mounts a new input, which drops the focus.
 */
export const InputFieldEmail = ({ type, ...field }: InputProps & { type: string }) =>
  isInvoicing(type) ? <InputFieldInvoicingEmail {...field} /> : <InputFieldPrimaryEmail {...field} />

/** A box for a longer text, without a label of its own. */
export const InputBox = ({ error, inputRef, style, ...input }: Omit<InputProps, 'required'>) => (
  <FieldBlock hideDivider error={error} style={style}>
    <TextInput
      {...input}
      ref={inputRef}
      multiline
      submitBehavior="newline"
      autoCorrect={false}
      clearButtonMode="while-editing"
      underlineColorAndroid={Tints.transparent}
      style={[FontStyles.body, styles.box]}
    />
  </FieldBlock>
)

/**
 * One component under several names: a change to `InputBox` reaches all of them.
 */
export { InputBox as InputBoxAddress, InputBox as InputBoxDescription, InputBox as InputBoxRemarks }

/**
 * `line` can grow with larger text, while `box` has a fixed height. `padding: 0` takes away the
 * padding Android gives an input by itself, and `textAlignVertical` starts the text at the top
 * there instead of in the middle.
 */
const styles = StyleSheet.create({
  line: { minHeight: Metrics.inputFieldHeight, padding: 0, color: Tints.black },
  box: { height: Metrics.inputBoxHeight, padding: 0, fontSize: 17, textAlignVertical: 'top', color: Tints.black },
})
