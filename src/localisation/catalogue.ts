import type { en } from './catalogues/en'

/** A text that depends on a number: `one` for exactly 1, `other` for all else, 0 included. */
export type Plural = { readonly one: string; readonly other: string }

type Texts<T> = { readonly [K in keyof T]: T[K] extends string ? string : Texts<T[K]> }

/** The English tree with any text at its leaves: a missing or a surplus text in another language does not compile. */
export type Catalogue = Texts<typeof en>

/** Only the texts that differ from English. */
export type PartialCatalogue<T = Catalogue> = {
  readonly [K in keyof T]?: T[K] extends string | Plural ? T[K] : PartialCatalogue<T[K]>
}

type Keys<T> = {
  [K in keyof T & string]: T[K] extends string | Plural ? K : `${K}.${Keys<T[K]>}`
}[keyof T & string]

/** The dotted path to a text or a plural: "alert.delete_deal", "navigator.button.save", or a language code by itself. */
export type TranslationKey = Keys<typeof en>
