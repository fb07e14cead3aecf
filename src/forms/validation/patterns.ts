export const PHONE_REGEX =
  /^\+?(\d{0,3})? ?((?=\()(\(\d{1,3}\) ?((\d{3,5})[. -]?(\d{4})|(\d{2}[. -]?){4}))|([. -]?(\d{1,3}[. -]*)?((\d{3,5})[. -]?(\d{4})|(\d{2}[. -]?){4})))$/

export const EMAIL_REGEX =
  /^(([^<>()[\]\\.,;:\s@"]+(\.[^<>()[\]\\.,;:\s@"]+)*)|(".+"))@((\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}])|(([a-zA-Z\-0-9]+\.)+[a-zA-Z]{2,}))$/

/** What people put between the digits of a VAT number; brackets too. */
export const TAB_DASH_DOT_SPACE_REGEX = /[()\-.\s]/g

/** What follows a VAT number's prefix, without its separators. Greece is "EL". */
export const VAT_REGEX_PER_COUNTRY: { readonly [prefix: string]: RegExp } = {
  AT: /^U\d{8}$/,
  BE: /^0?\d{9}$/,
  BG: /^\d{9,10}$/,
  CY: /^\d{8}[A-Za-z]$/,
  CZ: /^\d{8,10}$/,
  DE: /^\d{9}$/,
  DK: /^\d{8}$/,
  EE: /^\d{9}$/,
  EL: /^\d{9}$/,
  ES: /^[A-Za-z0-9]\d{7}[A-Za-z0-9]$/,
  FI: /^\d{8}$/,
  FR: /^[A-Za-z0-9]{2}\d{9}$/,
  GB: /^(\d{9}|\d{12}|GD\d{3}|HA\d{3})$/,
  HR: /^\d{11}$/,
  HU: /^\d{8}$/,
  IE: /^\d[A-Za-z0-9]\d{5}[A-Za-z]{1,2}$/,
  IT: /^\d{11}$/,
  LT: /^(\d{9}|\d{12})$/,
  LU: /^\d{8}$/,
  LV: /^\d{11}$/,
  MT: /^\d{8}$/,
  NL: /^\d{9}B\d{2}$/,
  PL: /^\d{10}$/,
  PT: /^\d{9}$/,
  RO: /^\d{2,10}$/,
  SE: /^\d{12}$/,
  SI: /^\d{8}$/,
  SK: /^\d{10}$/,
}
