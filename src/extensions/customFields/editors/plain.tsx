/*
 * Adapts a custom field's value, whose shape is not certain, to the text, number, date and switch
 * inputs of the form kit. Text, number and date editors read it through textOf, so a list or a
 * reference opens as an empty input instead of breaking it.
 */
import type { EditorProps } from '@/extensions/customFields/editors/types'
import { textOf } from '@/extensions/customFields/types'
import { DatePicker } from '@/forms/fields/DatePicker'
import { NumberField } from '@/forms/fields/NumberField'
import { SwitchField } from '@/forms/fields/SwitchField'
import { TextField } from '@/forms/fields/TextField'
import { markedLabel } from '@/forms/kit/FieldFrame'
import { dateToAPIDate } from '@/localisation/dates'
import { Metrics } from '@/ui/tokens/metrics'

// The editors that are fields of the form kit.

export const TextEditor = ({ type, options: _options, value, ...field }: EditorProps) => (
  <TextField
    {...field}
    value={textOf(value)}
    multiline={type === 'multi_line'}
    boxHeight={Metrics.inputBoxHeight}
    keyboardType={type === 'email' ? 'email-address' : type === 'telephone' ? 'phone-pad' : 'default'}
    autoCapitalize={type === 'email' || type === 'url' ? 'none' : 'sentences'}
  />
)

export function NumberEditor({ type: _type, options: _options, value, ...field }: EditorProps) {
  // Worked out anew for each value: "-5" allows the sign, and once the field holds "5" it is no
  // longer allowed.
  const text = textOf(value)
  // No minus sign can be typed. A number that came with one must still be open to changes.
  return <NumberField {...field} value={text} isNegativeAllowed={text.startsWith('-')} />
}

/**
 * An empty API date is reported as null, so a cleared date counts as no value and not as an empty
 * text.
 */
export const DateEditor = ({ type: _type, options: _options, value, onChange, ...field }: EditorProps) => (
  <DatePicker {...field} clearable value={textOf(value)} onChange={(date) => onChange(dateToAPIDate(date) || null)} />
)

/**
 * Null is shown as off, but this editor does not itself report false for it.
 */
export const BooleanEditor = ({ label, required, value, onChange, hideBottomBorder }: EditorProps) => (
  <SwitchField
    label={markedLabel(label, required)}
    value={Boolean(value)}
    onChange={onChange}
    hideBottomBorder={hideBottomBorder}
  />
)
