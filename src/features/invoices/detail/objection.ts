import type { TranslationKey } from '@/localisation/catalogue'
import { translate } from '@/localisation/translate'

/** Why the app itself sends nothing, in the form in which the service gives its reasons. */
export const objection = (...lines: TranslationKey[]) => ({
  body: { errors: lines.map((line) => ({ title: translate(line) })) },
})
