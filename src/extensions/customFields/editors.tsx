import { type ComponentProps, type ComponentType, useEffect } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { navigationService } from '@/core/navigation/navigationService'
import type { RootState } from '@/core/root/rootState'
import { linkedKinds } from '@/extensions/customFields/linked'
import { Chips, LinkedAvatar } from '@/extensions/customFields/parts'
import { pickerOf } from '@/extensions/customFields/pickers'
import { type LinkedRecord, nameOfLinked, optionsOf, recordOf, textOf } from '@/extensions/customFields/types'
import { DatePicker } from '@/forms/fields/DatePicker'
import { NumberField } from '@/forms/fields/NumberField'
import { SwitchField } from '@/forms/fields/SwitchField'
import { TextField } from '@/forms/fields/TextField'
import { markedLabel } from '@/forms/kit/FieldFrame'
import type { Binding, FieldProps } from '@/forms/kit/types'
import { SelectRow } from '@/forms/select/SelectRow'
import { validateEmailAddress, validateInteger, validatePhoneNumber } from '@/forms/validation/validators'
import { dateToAPIDate } from '@/localisation/dates'
import type { CustomFieldRow } from '@/records/kit/customFields'
import type {
  CustomFieldContent,
  CustomFieldDefinition,
  CustomFieldInput,
  CustomFieldType,
} from '@/records/types/customFields'
import { Metrics } from '@/ui/tokens/metrics'

/** What the editor of one type gets: the field's description, and its value alone. */
interface EditorProps
  extends
    Omit<FieldProps<CustomFieldContent>, 'label'>,
    Pick<CustomFieldDefinition, 'label' | 'type' | 'configuration'> {
  /** Opens the keyboard as soon as a typed field is shown. */
  autoFocus?: boolean
}

const TextEditor = ({ type, configuration: _configuration, value, ...field }: EditorProps) => (
  <TextField
    {...field}
    value={textOf(value)}
    multiline={type === 'multi_line'}
    boxHeight={Metrics.inputBoxHeight}
    keyboardType={type === 'email' ? 'email-address' : type === 'telephone' ? 'phone-pad' : 'default'}
    autoCapitalize={type === 'email' || type === 'url' ? 'none' : 'sentences'}
  />
)

function NumberEditor({ type: _type, configuration: _configuration, value, ...field }: EditorProps) {
  const text = textOf(value)
  // No minus sign can be typed. A number that came with one must still be open to changes.
  return <NumberField {...field} value={text} isNegativeAllowed={text.startsWith('-')} />
}

const DateEditor = ({ type: _type, configuration: _configuration, value, onChange, ...field }: EditorProps) => (
  <DatePicker {...field} clearable value={textOf(value)} onChange={(date) => onChange(dateToAPIDate(date) || null)} />
)

const BooleanEditor = ({ label, required, value, onChange, hideBottomBorder }: EditorProps) => (
  <SwitchField
    label={markedLabel(label, required)}
    value={Boolean(value)}
    onChange={onChange}
    hideBottomBorder={hideBottomBorder}
  />
)

type PickedProps = EditorProps & ComponentProps<typeof SelectRow> & { pinned?: LinkedRecord }

function PickedEditor({ pinned, ...props }: PickedProps) {
  const picker = pickerOf(props, pinned)
  return <SelectRow {...props} onPress={picker && (() => navigationService.open(picker))} />
}

const SingleSelectEditor = (props: EditorProps) => <PickedEditor {...props} text={optionsOf(props.value)[0]} />

function MultiSelectEditor(props: EditorProps) {
  const chosen = optionsOf(props.value)
  const drop = (option: string) => props.onChange(chosen.filter((other) => other !== option))
  return <PickedEditor {...props} below={chosen.length > 0 && <Chips options={chosen} onDelete={drop} />} />
}

function LinkedEditor(props: EditorProps) {
  const { type, value, onChange } = props
  const dispatch = useDispatch()
  const kind = linkedKinds[type]
  const id = recordOf(value)?.id
  const record = useSelector((state: RootState) => (id ? kind?.selectById(state).get(id) : undefined))
  useEffect(() => {
    if (kind && id) dispatch(kind.load(id))
  }, [dispatch, kind, id])
  return (
    <PickedEditor
      {...props}
      text={nameOfLinked(record)}
      avatar={id ? <LinkedAvatar type={type} record={record ?? { id }} /> : null}
      // A form's picker of customers sets none of them apart.
      pinned={type === 'user' || type === 'product' ? record : undefined}
      // Also without the record: the service refuses a save that still points to a deleted one.
      onRemove={Boolean(id) && (() => onChange(null))}
    />
  )
}

/** None for "auto_increment", which the service counts up. */
export const customFieldEditorsByType: Partial<Record<CustomFieldType, ComponentType<EditorProps>>> = {
  single_line: TextEditor,
  multi_line: TextEditor,
  url: TextEditor,
  telephone: TextEditor,
  email: TextEditor,
  integer: NumberEditor,
  number: NumberEditor,
  money: NumberEditor,
  single_select: SingleSelectEditor,
  multi_select: MultiSelectEditor,
  date: DateEditor,
  boolean: BooleanEditor,
  contact: LinkedEditor,
  company: LinkedEditor,
  user: LinkedEditor,
  product: LinkedEditor,
}

const validators: Partial<Record<CustomFieldType, (text: string) => string | null | undefined>> = {
  email: validateEmailAddress,
  telephone: validatePhoneNumber,
  integer: validateInteger,
}

/** An empty value passes, also in a required field: its star only asks. */
export const validatorFor = (type: CustomFieldType) => (input: CustomFieldInput | null | undefined) =>
  validators[type]?.(textOf(input?.value))

interface CustomFieldEditorProps
  extends Binding<CustomFieldInput>, Pick<EditorProps, 'autoFocus' | 'hideBottomBorder'> {
  /** The form holds only the value: the definition may be renewed while it is open. */
  field: CustomFieldRow
}

/**
 * Edits one custom field, whatever its type:
 *
 *     <Field name="custom_field" as={CustomFieldEditor} field={field} validate={validatorFor(field.type)} />
 */
export function CustomFieldEditor({ field, value: input, onChange, ...binding }: CustomFieldEditorProps) {
  const { id, label, type, required, configuration } = field
  const Editor = customFieldEditorsByType[type]
  return Editor ? (
    <Editor
      {...binding}
      {...{ label, type, required, configuration }}
      value={(input ?? field).value}
      onChange={(value) => onChange({ id, value })}
    />
  ) : null
}
