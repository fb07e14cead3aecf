/** The text input of a typed field. */
export interface Input {
  focus: () => void
  blur: () => void
  isFocused?: () => boolean
}

/** What a field gets from its form. `Field` supplies all of it; outside a form, `value` and `onChange` are enough. */
export interface Binding<Shown, Reported = Shown> {
  value?: Shown | null
  onChange: (value: Reported) => void
  onFocus?: () => void
  onBlur?: () => void
  /** The keyboard's "next" was pressed. */
  onNext?: () => void
  /** A translated message. A field shows what it is given and checks nothing itself. */
  error?: string | null
  /** Receives the text input of a typed field. */
  passRef?: (input: Input | null) => void
}

/** What every field takes, under the same names. */
export interface FieldProps<Shown, Reported = Shown> extends Binding<Shown, Reported> {
  label?: string
  /** Adds the mark to the caption. */
  required?: boolean
  /** The last row of a `FormSection` needs none: the section hides its line. */
  hideBottomBorder?: boolean
}

/** A translated message for a wrong value. */
export type Validator<Value, Values = object> = (value: Value, values: Values) => string | null | undefined

type Slot<Name extends string, Value> = { name: Name; value: Value }

type OwnSlots<Prefix extends string, Holder> = {
  [Key in keyof Holder & string]-?: Slot<`${Prefix}${Key}`, Holder[Key]>
}[keyof Holder & string]

type InnerSlots<Name extends string, Value> = Value extends Date
  ? never
  : Value extends readonly (infer Item)[]
    ? Slot<`${Name}[${number}]`, Item> | (Item extends object ? OwnSlots<`${Name}[${number}].`, Item> : never)
    : Value extends object
      ? OwnSlots<`${Name}.`, Value>
      : never

/** Every place of a form's values that a field can stand for: "title", "address.city", "emails[0].email". */
type Slots<Values> =
  | OwnSlots<'', Values>
  | { [Key in keyof Values & string]-?: InnerSlots<Key, Values[Key]> }[keyof Values & string]

export type ShownBy<Props> = Props extends { value?: infer Shown } ? Shown | null | undefined : never
export type ReportedBy<Props> = Props extends { onChange: (value: infer Reported) => void } ? Reported : never

type Fitting<Candidate, Props> =
  Candidate extends Slot<infer Name, infer Value>
    ? [Value, ReportedBy<Props>] extends [ShownBy<Props>, Value]
      ? Name
      : never
    : never

/** The names whose values a field can show, and which can hold all that it reports (mind `null` for a cleared one). */
export type NameFor<Values, Props> = Fitting<Slots<Values>, Props>
