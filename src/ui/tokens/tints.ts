import Color from 'color'

type ColorInput = string | { r: number; g: number; b: number }

interface ColorOptions {
  /** Replaces the colour's own opacity, so a translucent colour comes back opaque unless this is given. */
  alpha?: number
  lighten?: number
  darken?: number
  fade?: number
}

/** An adjusted colour, as text that a style takes. */
export function colorString(color?: ColorInput, options: ColorOptions = {}): string {
  const { alpha = 1, lighten = 0, darken = 0, fade = 0 } = options
  // Most calls only make one of the tints below translucent. The first screen then does without the colour library.
  const channels = !lighten && !darken && typeof color === 'string' && /^rgb\((\d+, \d+, \d+)\)$/.exec(color)?.[1]
  if (channels) return alpha === 1 && !fade ? `rgb(${channels})` : `rgba(${channels}, ${alpha * (1 - fade)})`
  let adjusted = Color(color ?? 'black').alpha(alpha)
  if (lighten || darken) {
    const lightness = adjusted.lightness() * (1 + lighten) * (1 - darken)
    adjusted = lightness >= 100 ? Color('white').alpha(adjusted.alpha()) : adjusted.lightness(lightness)
  }
  return adjusted.fade(fade).rgb().round().string()
}

/** What pressed controls show: their tint a tenth darker or lighter. */
export const PressedTints = {
  mint: 'rgb(0, 160, 160)',
  teal: 'rgb(112, 132, 155)',
}

export const GeneralTints = {
  black: 'rgb(34, 34, 34)',
  trueBlack: 'rgb(0, 0, 0)',
  white: 'rgb(255, 255, 255)',
  transparent: 'rgba(0, 0, 0, 0)',
}

export const PrimaryTints = {
  tealLightest: 'rgb(225, 236, 250)',
  tealLight: 'rgb(193, 206, 222)',
  teal: 'rgb(100, 120, 143)',
  tealDark: 'rgb(52, 75, 99)',
  tealDarkest: 'rgb(42, 59, 77)',
  mintLightest: 'rgb(211, 242, 242)',
  mintLight: 'rgb(87, 211, 210)',
  mint: 'rgb(0, 178, 178)',
  mintDark: 'rgb(0, 138, 140)',
  mintDarkest: 'rgb(0, 75, 76)',
  neutralLightest: 'rgb(255, 255, 255)',
  neutralLight: 'rgb(247, 247, 250)',
  neutral: 'rgb(228, 228, 230)',
  neutralDark: 'rgb(192, 192, 196)',
  neutralDarkest: 'rgb(130, 130, 140)',
}

export const SecondaryTints = {
  violetLightest: 'rgb(240, 240, 255)',
  violetLight: 'rgb(211, 209, 254)',
  violet: 'rgb(146, 140, 255)',
  violetDark: 'rgb(105, 97, 255)',
  violetDarkest: 'rgb(19, 10, 191)',
  rubyLightest: 'rgb(255, 226, 217)',
  rubyLight: 'rgb(255, 188, 166)',
  ruby: 'rgb(255, 112, 64)',
  rubyDark: 'rgb(232, 75, 23)',
  rubyDarkest: 'rgb(153, 38, 0)',
  goldLightest: 'rgb(255, 238, 204)',
  goldLight: 'rgb(255, 218, 143)',
  gold: 'rgb(255, 204, 102)',
  goldDark: 'rgb(237, 158, 0)',
  goldDarkest: 'rgb(143, 60, 0)',
  aquaLightest: 'rgb(230, 242, 255)',
  aquaLight: 'rgb(204, 228, 255)',
  aqua: 'rgb(153, 201, 255)',
  aquaDark: 'rgb(0, 113, 242)',
  aquaDarkest: 'rgb(0, 77, 166)',
}

export const StateTints = {
  success: 'rgb(83, 194, 120)',
  error: 'rgb(255, 107, 97)',
}

export const Tints = { ...GeneralTints, ...PrimaryTints, ...SecondaryTints, ...StateTints }
