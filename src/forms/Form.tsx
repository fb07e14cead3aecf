import type { Decorator, FormApi } from 'final-form'
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useState } from 'react'
import { Form as FinalForm, useForm } from 'react-final-form'
import { flushLateReports } from './kit/lateReports'
import { findInput, getInputs, type Place, type Places, PlacesContext } from './kit/places'
import { renewValues } from './kit/renewValues'

export interface FormHandle {
  /** Calls `onSubmit` if all is right; else the first wrong field comes back. */
  submit: () => Place | undefined
  findSection: (name: string) => Place | undefined
}

export interface FormProps<Values> {
  /** Compared by content. When they change, the form takes them over and keeps what the user has changed. */
  initialValues: Values
  onSubmit: (values: Values) => void
  /** Rules that tie values together. The first ones hold for the form's life. */
  decorators?: readonly Decorator<Values>[]
  children?: ReactNode
  ref?: Ref<FormHandle>
}

/** The form itself listens to nothing, so that a key draws only the field that it was typed in. */
const NOTHING = {}

/** Holds the values of the fields in it. A screen with "Cancel" and "Save" is a `FormScreen`. */
export function Form<Values extends object>({ initialValues, onSubmit, decorators, children, ref }: FormProps<Values>) {
  const [first] = useState({ initialValues, decorators: [...(decorators ?? [])] })
  const [places] = useState<Places>(() => new Set())
  return (
    <FinalForm<Values>
      {...first}
      subscription={NOTHING}
      onSubmit={(values) => {
        onSubmit(values)
      }}
    >
      {() => (
        <PlacesContext value={places}>
          <Control values={initialValues} places={places} ref={ref} />
          {children}
        </PlacesContext>
      )}
    </FinalForm>
  )
}

function Control<Values extends object>(props: { values: Values; places: Places; ref?: Ref<FormHandle> }) {
  const { values, places, ref } = props
  const form = useForm<Values>()
  useEffect(() => renewValues(form, values), [form, values])
  useImperativeHandle(ref, () => ({
    submit: () => submit(form, places),
    findSection: (section) => [...places].find(({ name }) => name === section),
  }))
  return null
}

function submit<Values>(form: FormApi<Values>, places: Places) {
  flushLateReports()
  // Runs the checks again: one may depend on more than the values, such as today's date.
  form.setConfig('validate', undefined)
  const fields: { getFieldState(name: PropertyKey): { error?: unknown } | undefined } = form
  const wrong = findInput(getInputs(places), (name) => Boolean(fields.getFieldState(name)?.error))
  void form.submit()
  return wrong
}
