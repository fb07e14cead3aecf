import { isTranslationKey, translate } from '@/localisation/translate'

/** The service's own codes, in the order to show. Some are those of countries: "al", "gr", "jp". */
export const LANGUAGE_CODES =
  'af al ag ar br bs bg ca ch cs da nl en fi fr de gh gr hu ir iq it jp ko no pl pt ro ru sk so es sv tr uk'.split(' ')

/** The catalogue holds the names of languages under their codes. */
export const languageName = (code: string) => (isTranslationKey(code) ? translate(code) : code)
