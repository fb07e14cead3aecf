/** Without the dust of binary arithmetic, in which 0.07 * 100 is 7.000000000000001. */
const tidy = (number: number) => Number(number.toPrecision(15))

export const toPercent = (fraction: number) => tidy(fraction * 100)

export const toFraction = (percent: number) => tidy(percent / 100)
