import type { ApiError } from '@/core/api/error'
import type { TranslationKey } from '@/localisation/catalogue'
import { translate } from '@/localisation/translate'

/**
 * What a person reads about an error: the titles that the service gave. A lost connection and whatever else has none
 * have one text in common: by default the one for what couldn't be saved.
 */
export function errorLines(error: unknown, inGeneral: TranslationKey = 'alert.error'): readonly string[] {
  const titles = serviceTitles(error)
  return titles.length > 0 ? titles : [translate(inGeneral)]
}

/** The service's own reasons alone, for whoever has a text of their own. */
export const serviceTitles = (error: unknown): readonly string[] => [
  ...new Set(itemsOf(error).flatMap(({ title }) => (typeof title === 'string' && title.trim() ? [title] : []))),
]

function itemsOf(error: unknown) {
  const { body } = (error ?? {}) as Partial<ApiError>
  // A page of something in between may hold anything.
  return Array.isArray(body?.errors) ? body.errors.filter(Boolean) : []
}

/** The same error without the service's words for a missing right. */
export const hideRefusals = (error: unknown) => ({
  body: {
    errors: itemsOf(error).map((item) => (item.status === 403 ? { title: translate('alert.error') } : item)),
  },
})

/** An error that starts with a line of the app's own. */
export const withLine = (line: string, error: unknown) => ({
  body: { errors: [line, ...errorLines(error)].map((title) => ({ title })) },
})

/** Why the app itself sends nothing, in the form in which the service gives its reasons. */
export const objection = (...lines: TranslationKey[]) => ({
  body: { errors: lines.map((line) => ({ title: translate(line) })) },
})
