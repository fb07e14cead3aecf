import { translate } from '@/localisation/translate'

/** How a call of the service fails: no `status` means that no answer came. */
export interface ServiceError {
  readonly status?: number
  readonly body?: { readonly errors?: readonly { readonly title?: string; readonly status?: number }[] }
}

/**
 * What a person reads about an error: the titles that the service gave. A refusal, a lost connection and anything else
 * have one text in common.
 */
export function errorLines(error: unknown): readonly string[] {
  const errors = (error as ServiceError | null | undefined)?.body?.errors
  const items = Array.isArray(errors) ? errors : []
  const titles = items.flatMap(({ title }) => (typeof title === 'string' && title.trim() ? [title] : []))
  const isRefusal = (error as ServiceError | null)?.status === 403 || items.some(({ status }) => Number(status) === 403)
  return isRefusal || titles.length === 0 ? [translate('alert.error')] : [...new Set(titles)]
}
