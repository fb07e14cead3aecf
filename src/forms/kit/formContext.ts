import type { FormApi } from 'final-form'
import { createContext, use } from 'react'

export const FormContext = createContext<unknown>(null)

/** Whether the surrounding form changes a stored record. */
export const EditContext = createContext(false)

/** What "Save" of the surrounding `FormScreen` does, for a button among its fields. */
export const SaveContext = createContext<() => void>(() => {})

/** The surrounding form. One context serves all forms: which values it holds is the caller's word (see `formOf`). */
export function useForm<Values = Record<string, unknown>>() {
  const form = use(FormContext)
  if (!form) throw new Error('A field must stand inside a form')
  return form as FormApi<Values>
}
