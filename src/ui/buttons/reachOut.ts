import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'

/** What a thumb needs, in both directions. */
const TOUCH_SIZE = 44

const isPaint = ([name]: [string, unknown]) => /^(background|border)/.test(name)
const points = (length: unknown) => (typeof length === 'number' ? length : 0)
const reachFrom = (length: unknown) => (typeof length === 'number' ? Math.max(0, TOUCH_SIZE - length) / 2 : 0)

/**
 * Parts a button's style in two: its `area`, which grows to a thumb's size and takes no more room for that, and the
 * `face` for a first child, which looks as the style says. Browsers know no `hitSlop`.
 */
export function reachOut(style: StyleProp<ViewStyle>): { area: ViewStyle; face: ViewStyle } {
  const all = StyleSheet.flatten(style) ?? {}
  const entries = Object.entries(all)
  const [x, y] = [reachFrom(all.width), reachFrom(all.height ?? all.minHeight)]
  return {
    area: {
      ...Object.fromEntries(entries.filter((entry) => !isPaint(entry))),
      // A browser's focus ring follows the corners.
      borderRadius: all.borderRadius,
      ...(x > 0 && {
        minWidth: TOUCH_SIZE,
        marginLeft: points(all.marginLeft ?? all.marginHorizontal) - x,
        marginRight: points(all.marginRight ?? all.marginHorizontal) - x,
      }),
      ...(y > 0 && {
        minHeight: TOUCH_SIZE,
        paddingVertical: points(all.paddingVertical) + y,
        marginTop: points(all.marginTop ?? all.marginVertical) - y,
        marginBottom: points(all.marginBottom ?? all.marginVertical) - y,
      }),
    },
    face: {
      ...Object.fromEntries(entries.filter(isPaint)),
      position: 'absolute',
      top: y,
      right: x,
      bottom: y,
      left: x,
    },
  }
}
