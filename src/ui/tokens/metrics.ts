import { Dimensions, PixelRatio, Platform, StyleSheet } from 'react-native'

const { width, height } = Dimensions.get('window')

// In a browser the style sheet's hairline is a whole point, however fine the screen.
const isFineBrowser = Platform.OS === 'web' && PixelRatio.get() > 1

/** Sizes in density-independent points. */
export const Metrics = {
  gridSize: 8,
  iconSize: { xxsmall: 6, xsmall: 8, small: 14, medium: 18, large: 24, xlarge: 30 },
  /** Of the lines between rows and around sections: two hairlines. */
  lineWidth: isFineBrowser ? 1 : 2 * StyleSheet.hairlineWidth,
  cellHeight: 72,
  cardWidth: 280,
  cardHeight: 172,
  fakeNavbarSize: 44,
  inputFieldHeight: 36,
  inputBoxHeight: 216,
  /** The window as it was at start. What has to follow a turn of the device uses `withDimensionInfo`. */
  window: { width, height },
  smallerDeviceWidth: 320,
  /** Content grows no wider than this; a wider window gets the extras of the tablet layout. */
  contentMaxWidth: 920,
  tabBarMaxWidth: 575,
  feedCardMaxWidth: 532,
}
