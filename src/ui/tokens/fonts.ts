import { Platform, StyleSheet, type TextStyle } from 'react-native'

/** The names under which the app's three font faces are registered. */
export const fontFamily = {
  BOLD: 'InterUI-Bold',
  REGULAR: 'InterUI-Regular',
  MEDIUM: 'InterUI-Medium',
}

/**
 * A bold weight for one of these faces. Android would look for a second file to it, find none and draw the text in the
 * system's font; there the face alone makes it bold.
 */
export const boldWeight = (weight: 'bold' | '900'): TextStyle['fontWeight'] =>
  Platform.OS === 'android' ? 'normal' : weight

/** Face, size, weight and line height of the app's texts. None of them sets a colour. */
export const FontStyles = StyleSheet.create({
  largeTitle: { fontFamily: fontFamily.MEDIUM, fontSize: 24, fontWeight: '500', lineHeight: 30 },
  title: { fontFamily: fontFamily.MEDIUM, fontSize: 16, fontWeight: '500', lineHeight: 21 },
  sectionTitle: {
    fontFamily: fontFamily.BOLD,
    fontSize: 12,
    fontWeight: boldWeight('900'),
    lineHeight: 18,
    letterSpacing: 0.3,
  },
  body: { fontFamily: fontFamily.REGULAR, fontSize: 16, fontWeight: '400', lineHeight: 21 },
  small: { fontFamily: fontFamily.REGULAR, fontSize: 14, fontWeight: '400', lineHeight: 18 },
  smallBold: { fontFamily: fontFamily.MEDIUM, fontSize: 14, fontWeight: '500', lineHeight: 18 },
  xtraSmall: { fontFamily: fontFamily.REGULAR, fontSize: 12, fontWeight: '400', lineHeight: 18 },
  xtraSmallBold: { fontFamily: fontFamily.MEDIUM, fontSize: 12, fontWeight: '500', lineHeight: 18 },
  /** For capitals: "EDIT" at the end of a header. */
  capitals: {
    fontFamily: fontFamily.BOLD,
    fontSize: 12,
    fontWeight: boldWeight('bold'),
    lineHeight: 18,
    letterSpacing: 0.6,
    textTransform: 'uppercase',
  },
  /** For a text of any size. */
  bold: { fontFamily: fontFamily.BOLD, fontWeight: boldWeight('bold') },
  xxtraSmall: { fontFamily: fontFamily.MEDIUM, fontSize: 12, fontWeight: '500', lineHeight: 18 },
})
