import { getIn } from 'final-form'
import { use, useCallback, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react'
import type { View } from 'react-native'
import { isSame } from '@/core/kit/byValue'
import { withCompanions } from '@/records/kit/together'
import { useIsLocked } from '@/ui/frame/Lockable'
import { useLatest } from '@/ui/kit/useLatest'
import { StoredContext, useForm } from './formContext'
import { focusAfter, type Place, PlacesContext } from './places'
import type { Input } from './types'

/** When a field's message shows: once it was left, once it was changed, or as long as it is wrong. Always after "Save". */
export type ShowError = 'touched' | 'changed' | 'always'

interface Rules {
  validate: (value: unknown, values: object) => string | undefined
  afterChange: (value: unknown, previous: unknown) => void
  showError: ShowError
}

interface State {
  value?: unknown
  error?: string
  touched?: boolean
  modified?: boolean
}

const SUBSCRIPTION = { value: true, error: true, touched: true, modified: true }

/** Ties one value of the surrounding form to a field. The value is the form's: it outlives a field that is hidden. */
export function useBinding(name: string, rules: Rules) {
  const form = useForm()
  const stored = use(StoredContext)
  const places = use(PlacesContext)
  const latest = useLatest({ ...rules, isLocked: useIsLocked() })
  const view = useRef<View>(null)
  const input = useRef<Input>(null)
  const place = useMemo((): Place => ({ name, view, input }), [name])
  const [state, setState] = useState<State>(() => ({ value: getIn(form.getState().values, name) }))

  const refusal = useRef<string>(undefined)
  const refuse = useCallback(
    (message: string | undefined) => {
      refusal.current = message
      // Runs the checks again.
      form.setConfig('validate', undefined)
    },
    [form],
  )

  useLayoutEffect(() => {
    // What is wrong in the stored record stops no change of something else.
    const isAsStored = (values: object, before: object) =>
      [...withCompanions([name])].every((other) => isSame(getIn(values, other), getIn(before, other)))
    function validate(value: unknown, values: object) {
      if (refusal.current) return refusal.current
      const error = latest.current.validate(value, values)
      return error && stored.current && isAsStored(values, stored.current) ? undefined : error
    }
    return form.registerField(name, setState, SUBSCRIPTION, { getValidator: () => validate })
  }, [form, latest, name, stored])
  usePlace(place)

  const callbacks = useMemo(
    () => ({
      onChange: (value: unknown) => {
        if (latest.current.isLocked) return
        form.batch(() => {
          const previous: unknown = getIn(form.getState().values, name)
          form.change(name, value)
          latest.current.afterChange(value, previous)
        })
      },
      onFocus: () => form.focus(name),
      onBlur: () => form.blur(name),
      onNext: () => {
        if (places) focusAfter(places, place)
      },
      passRef: (element: Input | null) => void (input.current = element),
    }),
    [form, name, latest, places, place],
  )

  const { showError } = rules
  const isShown = state.touched || showError === 'always' || (showError === 'changed' && state.modified)
  return { view, refuse, binding: { ...callbacks, value: state.value, error: isShown ? state.error : undefined } }
}

/** Lets the form find a field or a section for as long as it is drawn. */
export function usePlace(place: Place | undefined) {
  const places = use(PlacesContext)
  useEffect(() => {
    if (!place) return
    places?.add(place)
    return () => void places?.delete(place)
  }, [places, place])
}
