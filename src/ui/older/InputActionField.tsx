/*
 * Shows a chosen value in a `FieldBlock` and leaves the choosing to the caller through `onPress`.
 * `InputActionField` does the drawing; `fieldFor` and `InputActionFieldAddressType` only settle
 * its label, its text for an empty value or its line count. No value is held here: after a choice
 * or a clear, the field changes once the caller passes a new `value`.
 */
import type { Ref } from 'react'
import { Image, type ImageSourcePropType, StyleSheet, type Text, View } from 'react-native'
import { icons } from '@/common/assets/images'
import type { TranslationKey } from '@/localisation/catalogue'
import { translate } from '@/localisation/translate'
import { addressTitleBasedOnType } from '@/ui/addresses/addressTexts'
import { PressArea } from '@/ui/controls/PressArea'
import { Body } from '@/ui/text/typography'
import { Metrics } from '@/ui/tokens/metrics'
import { Tints } from '@/ui/tokens/tints'
import { FieldBlock, type FieldBlockProps } from './FieldBlock'

interface ChoiceProps extends Pick<FieldBlockProps, 'required' | 'error' | 'style'> {
  value?: string | null
  /** Stands there like a value while there is none. */
  defaultValue?: string | null
  onPress?: (() => void) | null
  icon?: ImageSourcePropType | null
  /** The icon becomes a cross that takes the value away. */
  clearable?: boolean
  /**
   * Called by the cross only; the field itself empties nothing.
   */
  onPressClear?: (() => void) | null
  multiline?: boolean
  inputRef?: Ref<Text>
}

/** A field whose value is chosen elsewhere: all of it is a button that opens the choice. */
export function InputActionField(props: ChoiceProps & { label: string }) {
  const { label, value, defaultValue, onPress, icon, clearable, onPressClear, multiline, inputRef, ...block } = props
  // Only a real value can be cleared, not the default text. With `clearable` and the value 'Dutch'
  // the cross takes the icon's place; with null the icon stays.
  const canClear = Boolean(clearable && value)
  // Only null and undefined fall through to the default. An empty string counts as a value here,
  // so the field then shows blank instead of `defaultValue`.
  const text = value ?? defaultValue ?? ''
  return (
    <FieldBlock label={label} required={block.required} error={block.error} style={block.style}>
      <View style={styles.row}>
        <PressArea accessibilityLabel={text ? `${label}: ${text}` : label} onPress={onPress} style={styles.choice}>
          <Body passRef={inputRef} numberOfLines={multiline ? 0 : 1} style={styles.text}>
            {text}
          </Body>
          {icon && !canClear && <Image source={icon} style={styles.icon} />}
        </PressArea>
        {canClear && (
          <PressArea accessibilityLabel={translate('communication.clear')} onPress={onPressClear} style={styles.clear}>
            <Image source={icons.close} style={styles.icon} />
          </PressArea>
        )}
      </View>
    </FieldBlock>
  )
}

/**
 * Makes a field with a fixed label. It runs once for each export, when the module loads, so each
 * component keeps its identity between drawings.
 */
const fieldFor = (label: TranslationKey, emptyText?: TranslationKey) =>
  function LabelledActionField(props: ChoiceProps) {
    // Translated while drawing, not at load, so the text follows the language in use then. A given
    // `emptyText` wins over the caller's `defaultValue`.
    const defaultValue = emptyText ? translate(emptyText) : props.defaultValue
    return <InputActionField {...props} label={translate(label)} defaultValue={defaultValue} />
  }

export const InputActionFieldCountry = fieldFor('communication.country', 'communication.choose_country')
export const InputActionFieldLanguage = fieldFor('communication.language', 'communication.choose_language')
export const InputActionFieldGender = fieldFor('communication.gender', 'gender.unknown')
export const InputActionFieldLocation = fieldFor('meeting.location', 'location.company')
/**
 * Without an `emptyText` this field, like the four after it, shows the caller's `defaultValue`, or
 * nothing.
 */
export const InputActionFieldContact = fieldFor('location.contact')
export const InputActionFieldCompany = fieldFor('location.company')
export const InputActionFieldAssignedTo = fieldFor('calendarevent.assigned_to')
export const InputActionFieldDealStatus = fieldFor('deal.status.status')
export const InputActionFieldResponsible = fieldFor('deal.responsible')
export const InputActionFieldAddress = fieldFor('addresses.type', 'addresses.primary')

/**
 * A caller's label wins over the title derived from `type`. `multiline` stands after the spread,
 * so it can't be switched off here.
 */
export const InputActionFieldAddressType = ({
  label,
  type,
  ...props
}: ChoiceProps & { label?: string; type?: string }) => (
  <InputActionField {...props} multiline label={label ?? addressTitleBasedOnType(type)} />
)

/**
 * `row` has a minimum height rather than a fixed one, so that a multiline value can make the field
 * grow.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', minHeight: Metrics.inputFieldHeight },
  choice: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1 },
  clear: { justifyContent: 'center' },
  icon: { marginHorizontal: Metrics.gridSize, tintColor: Tints.neutralDark },
})
