/** All of a number's digits, with a point: `String` alone writes 0.0000001 as "1e-7", which no number field takes. */
export function numberToText(number: number): string {
  const text = String(number)
  const [, sign, first, rest = '', exponent] = /^(-?)(\d)(?:\.(\d+))?e(.+)$/.exec(text) ?? []
  if (!exponent) return text
  const [digits, power] = [first + rest, Number(exponent)]
  return sign + (power < 0 ? `0.${'0'.repeat(-power - 1)}${digits}` : digits.padEnd(power + 1, '0'))
}

/** Of a typed number. "1,250" and "1.250" are more than a thousand to some people, and little more than one to others. */
export const hasThousandsMark = (typed: string) => /^-?[1-9]\d{0,2}[.,'\s]\d{3}([.,'\s][\d.,'\s]*)?$/.test(typed.trim())
