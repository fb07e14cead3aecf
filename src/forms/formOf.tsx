import type { FormApi, FormState } from 'final-form'
import { type ComponentType, type ReactElement, useCallback, useSyncExternalStore } from 'react'
import { View } from 'react-native'
import { useForm } from './kit/formContext'
import { RefusalContext } from './kit/refusal'
import type { Binding, NameFor, ReportedBy, ShownBy, Validator } from './kit/types'
import { type ShowError, useBinding } from './kit/useBinding'
import { fieldIsRequired } from './validation/validators'

interface Rules<Values, Shown, Reported> {
  /** Marks the caption, and refuses an empty value. */
  required?: boolean
  validate?: Validator<Shown, Values>
  showError?: ShowError
  /** Runs when the user has changed this value, to change others with it. */
  afterChange?: (value: Reported, form: FormApi<Values>, previous: Shown) => void
}

type OwnProps<Props> = Omit<Props, keyof Binding<never>>

interface FormKit<Values> {
  /** Draws one value of the form with a field: any component that takes `value` and `onChange` (see `FieldProps`). */
  Field: <Props extends object>(
    props: { name: NameFor<Values, NoInfer<Props>>; as: ComponentType<Props> } & NoInfer<
      Rules<Values, ShownBy<Props>, ReportedBy<Props>> & OwnProps<Props>
    >,
  ) => ReactElement
  /** Follows a part of the values. `read` gives a value of the form or a plain one, never a new object. */
  useValue: <Part>(read: (values: Values) => Part) => Part
  /** The same for what also depends on which fields the user has been in. */
  useFormState: <Part>(read: (state: FormState<Values>) => Part) => Part
  useForm: () => FormApi<Values>
}

interface BoundFieldProps extends Rules<object, unknown, unknown> {
  name: string
  as: ComponentType<Binding<unknown> & { required?: boolean }>
}

function BoundField({ name, as: Drawn, validate, showError = 'touched', afterChange, ...own }: BoundFieldProps) {
  const form = useForm<object>()
  const { view, refuse, binding } = useBinding(name, {
    showError,
    validate: (value, values) => validate?.(value, values) || (own.required && fieldIsRequired(value)) || undefined,
    afterChange: (value, previous) => afterChange?.(value, form, previous),
  })
  return (
    <View ref={view} collapsable={false}>
      <RefusalContext value={refuse}>
        <Drawn {...own} {...binding} />
      </RefusalContext>
    </View>
  )
}

function useFormState<Values, Part>(read: (state: FormState<Values>) => Part) {
  const form = useForm<Values>()
  const subscribe = useCallback(
    (onChange: () => void) => form.subscribe(onChange, { values: true, touched: true }),
    [form],
  )
  return useSyncExternalStore(subscribe, () => read(form.getState()))
}

function useValue<Values, Part>(read: (values: Values) => Part) {
  return useFormState<Values, Part>(({ values }) => read(values))
}

/**
 * The tools for a form with these values. A name that the values lack, or a field of another type, doesn't compile.
 *
 *     const { Field, useValue } = formOf<ContactValues>()
 *     <Field name="last_name" as={TextField} label={translate('contact.last_name')} required />
 */
export const formOf = <Values extends object>(): FormKit<Values> => ({
  // One component serves all forms: names and values are matched by the compiler, where a field is written.
  Field: BoundField as FormKit<Values>['Field'],
  useValue,
  useFormState,
  useForm,
})
