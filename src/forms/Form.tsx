import { createForm, type Decorator, type FormApi } from 'final-form'
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react'
import { FormContext, StoredContext } from './kit/formContext'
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
  /** Those of the record that the form changes, as the service holds them: what is wrong in them is let pass. */
  stored?: Values
  onSubmit: (values: Values) => void
  /** Rules that tie values together. The first ones hold for the form's life. */
  decorators?: readonly Decorator<Values>[]
  children?: ReactNode
  ref?: Ref<FormHandle>
}

/**
 * Holds the values of the fields in it. It listens to none of them, so that a key draws only the field that it was
 * typed in. A screen with "Cancel" and "Save" is a `FormScreen`.
 *
 * final-form is used without its React package, whose version 7.0 puts the initial value back whenever a field appears.
 */
export function Form<Values extends object>(props: FormProps<Values>) {
  const { initialValues, stored, onSubmit, decorators, children, ref } = props
  const [places] = useState<Places>(() => new Set())
  const [rules] = useState(decorators ?? [])
  const [form] = useState(() => {
    const created = createForm<Values>({ initialValues, onSubmit: () => {} })
    // Every field that comes or goes has all others checked: not while all of them do.
    created.pauseValidation()
    return created
  })

  useLayoutEffect(() => {
    form.resumeValidation()
    return () => form.pauseValidation()
  }, [form])
  useEffect(() => {
    const stops = rules.map((decorate) => decorate(form))
    return () => stops.forEach((stop) => stop())
  }, [form, rules])
  const latestStored = useRef(stored)
  useLayoutEffect(() => {
    latestStored.current = stored
    renewValues(form, initialValues)
  }, [form, initialValues, stored])

  useImperativeHandle(ref, () => ({
    submit: () => submit(form, places, onSubmit),
    findSection: (section) => [...places].find(({ name }) => name === section),
  }))
  return (
    <FormContext value={form}>
      <StoredContext value={latestStored}>
        <PlacesContext value={places}>{children}</PlacesContext>
      </StoredContext>
    </FormContext>
  )
}

function submit<Values>(form: FormApi<Values>, places: Places, onSubmit: FormProps<Values>['onSubmit']) {
  flushLateReports()
  // Runs the checks again: one may depend on more than the values, such as today's date.
  form.setConfig('validate', undefined)
  const fields: { getFieldState(name: PropertyKey): { error?: unknown } | undefined } = form
  const wrong = findInput(getInputs(places), (name) => Boolean(fields.getFieldState(name)?.error))
  form.setConfig('onSubmit', (values: Values) => onSubmit(values))
  void form.submit()
  return wrong
}
