import type { FormApi } from 'final-form'
import { createContext, type RefObject, use } from 'react'

export const FormContext = createContext<unknown>(null)

/** The values that are stored of the record that the surrounding form changes; a new one has none. */
export const StoredContext = createContext<RefObject<object | undefined>>({ current: undefined })

/** What "Save" of the surrounding `FormScreen` does, for a button among its fields. */
export const SaveContext = createContext<() => void>(() => {})

/** The surrounding form. One context serves all forms: which values it holds is the caller's word (see `formOf`). */
export function useForm<Values = Record<string, unknown>>() {
  const form = use(FormContext)
  if (!form) throw new Error('A field must stand inside a form')
  return form as FormApi<Values>
}
