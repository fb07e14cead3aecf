import { createForm, type Decorator, type FormApi } from 'final-form'
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useLayoutEffect, useState } from 'react'
import { EditContext, FormContext } from './kit/formContext'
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
  /** They are those of a stored record: what is wrong in them, and was so before, stops no change of something else. */
  isEdit?: boolean
  /** Also gets the values that the form started from, or has taken over since: what differs is the user's doing. */
  onSubmit: (values: Values, before: Values) => void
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
  const { initialValues, isEdit = false, onSubmit, decorators, children, ref } = props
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
  useEffect(() => renewValues(form, initialValues), [form, initialValues])

  useImperativeHandle(ref, () => ({
    submit: () => submit(form, places, onSubmit),
    findSection: (section) => [...places].find(({ name }) => name === section),
  }))
  return (
    <FormContext value={form}>
      <EditContext value={isEdit}>
        <PlacesContext value={places}>{children}</PlacesContext>
      </EditContext>
    </FormContext>
  )
}

function submit<Values>(form: FormApi<Values>, places: Places, onSubmit: FormProps<Values>['onSubmit']) {
  flushLateReports()
  // Runs the checks again: one may depend on more than the values, such as today's date.
  form.setConfig('validate', undefined)
  const fields: { getFieldState(name: PropertyKey): { error?: unknown } | undefined } = form
  const wrong = findInput(getInputs(places), (name) => Boolean(fields.getFieldState(name)?.error))
  form.setConfig('onSubmit', (values: Values) => {
    onSubmit(values, form.getState().initialValues as Values)
  })
  void form.submit()
  return wrong
}
