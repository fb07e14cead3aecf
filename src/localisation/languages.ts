import type { Catalogue, PartialCatalogue } from './catalogue'
import { en } from './catalogues/en'

type Texts = Catalogue | PartialCatalogue

/** English is always there. The others come when somebody needs them: in the browser each is a file of its own. */
const catalogues = {
  en: async () => en,
  fr: async () => (await import('./catalogues/fr')).fr,
  nl: async () => (await import('./catalogues/nl')).nl,
  it: async () => (await import('./catalogues/it')).it,
  es: async () => (await import('./catalogues/es')).es,
  de: async () => (await import('./catalogues/de')).de,
  /** English in older words. */
  kl: async () => (await import('./catalogues/kl')).kl,
} satisfies Record<string, () => Promise<Texts>>

export type Language = keyof typeof catalogues

export const isLanguage = (text: string): text is Language => Object.hasOwn(catalogues, text)

const loaded = new Map<string, Texts>()

/** The texts of a language, once they have been loaded; English ones until then, and for languages without any. */
export const getTexts = (language: string): Texts => loaded.get(language) ?? en

/** Never fails: texts that can't be had now are in English, and are asked for again the next time. */
export async function loadTexts(language: string): Promise<void> {
  if (!isLanguage(language) || loaded.has(language)) return
  try {
    loaded.set(language, await catalogues[language]())
  } catch {
    // The browser is offline.
  }
}
