import type { Locale } from 'date-fns'

/**
 * Month names, weekday names and layouts for a locale of the app.
 * Undefined is the date library's own American English, which serves every English but the British.
 */
export function getDateLocale(locale: string): Locale | undefined {
  // Required where needed: each of these is a dozen modules that most users never see.
  if (locale === 'en-GB') return (require('date-fns/locale/en-GB') as typeof import('date-fns/locale/en-GB')).enGB
  switch (locale.slice(0, 2)) {
    case 'nl':
      return (require('date-fns/locale/nl') as typeof import('date-fns/locale/nl')).nl
    case 'de':
      return (require('date-fns/locale/de') as typeof import('date-fns/locale/de')).de
    case 'es':
      return (require('date-fns/locale/es') as typeof import('date-fns/locale/es')).es
    case 'it':
      return (require('date-fns/locale/it') as typeof import('date-fns/locale/it')).it
    case 'fr':
      return (require('date-fns/locale/fr') as typeof import('date-fns/locale/fr')).fr
    default:
      return undefined
  }
}
